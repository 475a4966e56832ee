/*
 * Calls `openLink` with allowed and forbidden addresses and compares the link it clicks, if any.
 */
import { openLink } from './links';

it.each([
  ['https://larkmoor.example/news?id=7', 'https://larkmoor.example/news?id=7'],
  ['www.larkmoor.example', 'https://www.larkmoor.example/'],
  ['tel:+15550100', 'tel:+15550100'],
  ['mailto:help@larkmoor.example', 'mailto:help@larkmoor.example'],
  ['javascript:alert(1)', undefined],
  [' JavaScript:alert(1)', undefined],
  ['data:text/html,<script>alert(1)</script>', undefined],
  ['file:///etc/hosts', undefined],
])('opens %s as %s', (address, opened) => {
  const click = vi.spyOn(HTMLAnchorElement.prototype, 'click').mockImplementation(() => undefined);
  openLink(address);
  // The link is never part of the page, so it is found as the `this` of the click; no click leaves
  // undefined.
  expect((click.mock.contexts[0] as HTMLAnchorElement | undefined)?.href).toBe(opened);
  click.mockRestore();
});
