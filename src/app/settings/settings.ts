import { PHONE_APPS } from './phone-apps';

/** Set by the build: `ng build` makes one league's own app, `ng build -c production,general` the general one. */
declare const GENERAL_APP: boolean;

const SITE = globalThis.location.origin;
/** A phone app's files lie on the phone, under these names. */
const ON_PHONE = ['https://localhost', 'capacitor://localhost'].includes(SITE);

/** Where the web service answers: for phones here, else on the app's own site, unless a full address is put there. */
const SERVICE = ON_PHONE ? 'https://service.velmora.example' : SITE;

/** Everything that differs from one league's app to the next. */
export const SETTINGS = {
  isCustomApp: !GENERAL_APP,
  customAppClubId: 8936,
  /** The club that holds the international scores. */
  internationalClubId: 11707,
  apiVersion: '4.0.335',

  baseUrl: `${SERVICE}/league`,
  sportApiUrl: `${SERVICE}/sport/`,
  resourceUrl: `${SERVICE}/resource`,
  academyUrl: `${SERVICE}/academy`,
  paymentUrl: `${SERVICE}/payment`,
  geolocationUrl: `${SERVICE}/geolocation`,
  /** Sends codes to phones, which prove whose they are. */
  verificationUrl: `${SERVICE}/verification`,
  videoSiteUrl: 'https://www.youtube.com',
  /** Where its player answers as well: editors copy either address. */
  videoPlayerUrls: ['https://youtube.com', 'https://m.youtube.com', 'https://www.youtube-nocookie.com'],
  /** Begins the short links that its "Share" gives. */
  videoShareUrl: 'https://youtu.be',
  /** Where the video site keeps the stills of its videos. */
  videoStillsUrl: 'https://img.youtube.com',
  consumerKey: 'consumer1',
  apiKey: 'apikey001',

  /** Who pays, as long as payments are only tried. */
  testPayer: { email: 'payer@velmora.example', mobile: '5550100400', ip: '192.0.2.1' },

  supportPhone: '+15550100200',
  supportEmail: 'support@velmora.example',
  academyChatNumber: '+15550100300',
  chatUrl: 'https://chat.velmora.example',
  androidStoreUrl: 'https://play.velmora.example',
  androidPackageId: (GENERAL_APP ? PHONE_APPS.general : PHONE_APPS.league).id,
  iosStoreUrl: 'https://apps.velmora.example/larkmoor',
  iosStoreId: '100000001',
};
