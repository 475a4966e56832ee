import { PHONE_APPS } from './phone-apps';

/** Set by the build: `ng build` makes one league's own app, `ng build -c production,general` the general one. */
declare const GENERAL_APP: boolean;

const SITE = globalThis.location.origin;
/** In the app on a phone, pages come from these addresses on the phone itself. */
const ON_PHONE = ['https://localhost', 'capacitor://localhost'].includes(SITE);

/**
 * The address of the web service. Phones need the full one; in a browser it is the site of the app, unless another one
 * is entered here.
 */
const SERVICE = ON_PHONE ? 'https://service.velmora.example' : SITE;

/** Everything that differs from one league's app to the next. */
export const SETTINGS = {
  isCustomApp: !GENERAL_APP,
  customAppClubId: 8936,
  /** The club under which the international scores are found. */
  internationalClubId: 11707,
  apiVersion: '4.0.335',

  baseUrl: `${SERVICE}/league`,
  sportApiUrl: `${SERVICE}/sport/`,
  resourceUrl: `${SERVICE}/resource`,
  academyUrl: `${SERVICE}/academy`,
  paymentUrl: `${SERVICE}/payment`,
  geolocationUrl: `${SERVICE}/geolocation`,
  /** The service that sends codes to phones, to check phone numbers. */
  verificationUrl: `${SERVICE}/verification`,
  videoSiteUrl: 'https://www.youtube.com',
  /** Other addresses of the same video player, which editors may copy. */
  videoPlayerUrls: ['https://youtube.com', 'https://m.youtube.com', 'https://www.youtube-nocookie.com'],
  /** The start of the short links that the video site's "Share" makes. */
  videoShareUrl: 'https://youtu.be',
  /** Where the video site has the preview pictures of its videos. */
  videoStillsUrl: 'https://img.youtube.com',
  consumerKey: 'consumer1',
  apiKey: 'apikey001',

  /** The payer's data while payments are only a test. */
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
