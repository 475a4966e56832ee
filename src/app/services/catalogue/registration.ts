/*
 * Covers what can be asked without the shared club and token keys: finding clubs, sending
 * feedback, registering a league, recording a payment, confirming a phone and locating the device.
 * Most methods build full addresses from `SETTINGS` and go through `request`, with `post`,
 * `verify` and `register` below as the shared steps. Those are constants declared after the
 * function, which works because they are first used when a method is called, after the module has
 * loaded.
 */
import { fieldsOf, RequestFailure } from '../../records/given';
import type {
  ConfirmedCodeReply,
  LeagueRegistrationRecord,
  LocationRecord,
  PaymentTransactionRecord,
  PracticeLeagueRegistrationRecord,
  SentCodeReply,
} from '../../records/registration';
import type { LeagueStatusReply } from '../../records/replies';
import type { ClubRecord } from '../../records/users';
import { SETTINGS } from '../../settings/settings';
import { request, unlessRefused, withQuery } from '../request';
import { leagueApi, sportHeaders } from '../web-service';

export const registrationRequests = () => ({
  /** Clubs by a part of their name. This request is sent without the app's version. */
  searchClubs: (searchIndex: string) => {
    const keys = { searchIndex, limitItems: 20 };
    return request(withQuery(`${SETTINGS.baseUrl}/getSearchClubLite.do`, keys)).read<ClubRecord[]>();
  },

  sendFeedback: (feedback: { name: string; email: string; message: string; purpose: string }) =>
    leagueApi.get('getContactUs', feedback).deliver(unlessRefused),

  setRegisterData: (league: LeagueRegistrationRecord) => register('saveClubInfo', league),
  setRegisterDataPractice: (league: PracticeLeagueRegistrationRecord) => register('savePracticeClubInfo', league),

  savePaymentDetails: (details: PaymentTransactionRecord) =>
    post(`${SETTINGS.paymentUrl}/payments/createTransaction`, details, { headers: sportHeaders() }).read(),

  /** Sends a text message with a code to the phone. */
  sendPhoneCode: (phone: string) => verify('send', { phone }).read<SentCodeReply>(),
  /** Whether this is the code that was sent to the phone. */
  confirmPhoneCode: (verificationId: string, code: string) =>
    verify('confirm', { verificationId, code }).read<ConfirmedCodeReply>(),

  /** Where the device is, by its network address. */
  getCurrentLocation: () => request(`${SETTINGS.geolocationUrl}/json/`).read<LocationRecord>(),
});

/**
 * `more` is spread last and may add headers or a patience; without it, `request` applies its own
 * defaults.
 */
const post = (address: string, body: object, more?: { headers?: Record<string, string>; patience?: number }) =>
  request(address, { method: 'POST', body: JSON.stringify(body), ...more });

const verify = (step: string, body: object) => post(`${SETTINGS.verificationUrl}/${step}`, body, { patience: 60_000 });

/**
 * Both kinds of registration end here. The result is true for 'LEAGUE_REGISTERED' and otherwise a
 * `RequestFailure`, returned and not thrown. 'LEAGUE_NAME_EXISTS' gives the text of `NAME_TAKEN`;
 * another `MESSAGE` is passed on as the failure's text, and a reply without one gives a failure
 * without text.
 */
const register = (endpoint: string, club: object) =>
  post(`${SETTINGS.baseUrl}/${endpoint}.do`, club).deliver((reply) => {
    const { MESSAGE } = fieldsOf(reply as LeagueStatusReply | undefined);
    const isTaken = MESSAGE === 'LEAGUE_NAME_EXISTS';
    return MESSAGE === 'LEAGUE_REGISTERED' || new RequestFailure(isTaken ? NAME_TAKEN : MESSAGE);
  });

const NAME_TAKEN = 'The league name exists, please go back and change the league name.';
