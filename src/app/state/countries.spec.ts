/*
 * Checks the country table for duplicates and malformed codes, and that lookup works with
 * two-letter and three-letter codes.
 */
import { COUNTRIES, countryOf } from './countries';

it('names every country once, with codes that the service takes', () => {
  expect(COUNTRIES).toHaveLength(242);
  expect(new Set(COUNTRIES.map(({ name }) => name)).size).toBe(242);
  expect(new Set(COUNTRIES.map(({ code }) => code)).size).toBe(242);
  // Both codes are joined for one test, so `IND+91` passes; comparing with an empty list makes a
  // failure print the offending rows.
  expect(COUNTRIES.filter(({ code, dial_code }) => !/^[A-Z]{3}\+\d+$/.test(code + dial_code))).toEqual([]);
});

it('finds a country by either of its codes', () => {
  const found = ['IND', 'IN', 'TT', 'LC', 'ZZ', 'nowhere'].map((code) => countryOf(code)?.code);
  expect(found).toEqual(['IND', 'IND', 'TTO', 'LCA', undefined, undefined]);
});
