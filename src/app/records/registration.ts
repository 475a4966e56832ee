/**
 * Holds the shapes of what is exchanged when a league or practice league signs up: its details,
 * the payment, the place, and the replies about a code sent to a phone.
 */
export interface LeagueRegistrationRecord {
  name: string;
  address: string;
  city?: string;
  state: string;
  /**
   * As a text it keeps zeros at its start: "01234" would become 1234 as a number.
   */
  zipcode?: number | string;
  country: string;
  estimatedCount?: number | string;
  phone: string;
  about: string;
  email: string;
}

export interface PracticeLeagueRegistrationRecord {
  name: string;
  country: string;
  city: string;
  state: string;
  phone: string;
  about: string;
  email: string;
  password: string;
}

export interface PaymentTransactionRecord {
  currencyCode: string;
  /**
   * Amounts are texts: convert them before adding, as "10" + "5" gives "105".
   */
  totalAmount: string;
  redirectionUrl: string;
  packageCode: string;
  chargeAmount: string;
  payClubId: string;
  payerId: string;
  payType: string;
  clientRefId: string;
  channel: string;
  channelType: string;
  channelVersion: string;
  ip: string;
  fName: string;
  lName: string;
  email: string;
  teamCount: string;
  mobile: string;
  isAcademy: number;
  paymentRequest: string;
}

export interface LocationRecord {
  countryCode: string;
  city?: string;
  regionName?: string;
}

/** From the service that sends codes to phones. `error` is a text for the user. */
export interface SentCodeReply {
  verificationId?: string;
  error?: string;
}

/**
 * Both fields are optional, so a missing `error` alone doesn't prove that the code was confirmed.
 */
export interface ConfirmedCodeReply {
  confirmed?: boolean;
  error?: string;
}
