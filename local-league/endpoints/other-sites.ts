import { randomBytes, randomInt } from 'node:crypto';
import { type Endpoints, Refusal } from '../http/call.ts';

/** A code that was sent to a phone. It is not stored: after a restart people ask for another one. */
interface SentCode {
  code: string;
  goodUntil: number;
  guessesLeft: number;
}

const GOOD_FOR = 5 * 60_000;
const GUESSES = 5;

const sentCodes = new Map<string, SentCode>();

/** Requests that the app sends to other companies' services. Here the local league answers them. */
export const OTHER_SITES: Endpoints = {
  /** Where the device is, by its network address. */
  'geolocation/json/': () => ({ countryCode: 'GBR', city: 'Larkmoor', regionName: 'Pellshire' }),

  /** Answers a payment. These keys belong to no real account. */
  'POST payment/payments/createTransaction': (call) => {
    const payment = call.posted();
    if (!payment.id('totalAmount') || !payment.text('currencyCode')) throw new Refusal('There is nothing to pay.');
    const newKey = () => randomBytes(16).toString('hex');
    return { sKey: newKey(), pKey: newKey() };
  },

  /** No text message is sent: the code appears in the console of the league. */
  'POST verification/send': (call) => {
    const phone = call
      .posted()
      .text('phone')
      .replace(/[\s().-]/g, '');
    if (!/^\+\d{6,15}$/.test(phone)) throw new Refusal('Please enter the phone number with its country code.');
    for (const [id, { goodUntil }] of sentCodes) if (goodUntil < Date.now()) sentCodes.delete(id);
    const verificationId = randomBytes(16).toString('base64url');
    const code = String(randomInt(1_000_000)).padStart(6, '0');
    sentCodes.set(verificationId, { code, goodUntil: Date.now() + GOOD_FOR, guessesLeft: GUESSES });
    console.log(`Text message to ${phone}: your code is ${code}`);
    return { verificationId };
  },

  /** A code can be used once. */
  'POST verification/confirm': (call) => {
    const typed = call.posted();
    const id = typed.text('verificationId');
    const sent = sentCodes.get(id);
    if (!sent || sent.goodUntil < Date.now() || !sent.guessesLeft) {
      throw new Refusal('This code has expired, please ask for another one.');
    }
    sent.guessesLeft--;
    if (typed.text('code').trim() !== sent.code) throw new Refusal('This is not the code that was sent to you.');
    sentCodes.delete(id);
    return { confirmed: true };
  },
};
