/*
 * Checks the fee shown for ordinary, excessive, negative and unknown amounts.
 */
import { feeOf } from './program-fee';

it.each([
  { price: 100, discountPercent: 30, now: 'USD 70', before: 100 },
  { price: 100, discountPercent: 0, now: 'USD 100' },
  { price: 19.99, discountPercent: 5, now: 'USD 14.99', before: 19.99 },
  { price: 100, discountPercent: 100, now: 'FREE', before: 100 },
  { price: 100, discountPercent: 120, now: 'FREE', before: 100 },
  { price: 0, discountPercent: 0, now: 'FREE' },
  { price: 100, discountPercent: -10, now: 'USD 110' },
  { price: undefined, discountPercent: 5, now: '' },
])('a program for $price less $discountPercent: $now', ({ now, before, ...price }) => {
  // Here toEqual treats an undefined property like a missing one, so rows without "before" expect
  // that no old price is shown.
  expect(feeOf({ ...price, currency: 'USD' })).toEqual({ now, before });
});
