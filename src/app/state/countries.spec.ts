import { COUNTRIES } from './countries';

it('names every country once, with codes that the service takes', () => {
  expect(COUNTRIES).toHaveLength(242);
  expect(new Set(COUNTRIES.map(({ name }) => name)).size).toBe(242);
  expect(new Set(COUNTRIES.map(({ code }) => code)).size).toBe(242);
  expect(COUNTRIES.filter(({ code, dial_code }) => !/^[A-Z]{3}\+\d+$/.test(code + dial_code))).toEqual([]);
});
