import type {
  ConfirmedCodeReply,
  LeagueRegistrationRecord,
  LocationRecord,
  PaymentTransactionRecord,
  PracticeLeagueRegistrationRecord,
  SentCodeReply,
} from '../../records/registration';
import type { LeagueStatusReply } from '../../records/replies';
import { SETTINGS } from '../../settings/settings';
import { request } from '../request';
import { type SharedKeys, sportHeaders } from '../web-service';

export const registrationRequests = ({ alert }: SharedKeys) => {
  const register = (endpoint: string, club: object) =>
    request<LeagueStatusReply>(`${SETTINGS.baseUrl}/${endpoint}.do`, {
      method: 'POST',
      body: JSON.stringify(club),
    }).deliver(
      (reply) => (reply?.MESSAGE === 'LEAGUE_REGISTERED' ? reply : alert(reason(reply?.MESSAGE), false)()),
      alert(undefined, false),
    );

  return {
    setRegisterData: (league: LeagueRegistrationRecord) => register('saveClubInfo', league),
    setRegisterDataPractice: (league: PracticeLeagueRegistrationRecord) => register('savePracticeClubInfo', league),

    savePaymentDetails: (details: PaymentTransactionRecord) =>
      request<Record<string, unknown>>(`${SETTINGS.paymentUrl}/payments/createTransaction`, {
        method: 'POST',
        headers: sportHeaders(),
        body: JSON.stringify(details),
      }).reply('error'),

    /** Sends a text message with a code to the phone. */
    sendPhoneCode: (phone: string) => verify<SentCodeReply>('send', { phone }),
    /** Whether this is the code that was sent to the phone. */
    confirmPhoneCode: (verificationId: string, code: string) =>
      verify<ConfirmedCodeReply>('confirm', { verificationId, code }),

    /** Where the device is, by its network address. */
    getCurrentLocation: () => request<LocationRecord>(`${SETTINGS.geolocationUrl}/json/`).record(),
  };
};

const verify = <Reply>(step: string, body: object) =>
  request<Reply>(`${SETTINGS.verificationUrl}/${step}`, {
    method: 'POST',
    body: JSON.stringify(body),
    patience: 60_000,
  }).record();

const reason = (message?: string) =>
  message === 'LEAGUE_NAME_EXISTS' ? 'The league name exists, please go back and change the league name.' : message;
