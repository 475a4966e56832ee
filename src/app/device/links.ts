const OUTSIDE = ['https:', 'http:', 'mailto:', 'tel:', 'itms-apps:'];

/**
 * Opens an address outside the app: a web page in the browser, a number or a mail address in the phone's own app.
 * An address that would run or read something here, `javascript:` for one, opens nothing.
 */
export function openLink(address: string) {
  const link = document.createElement('a');
  link.href = URL.canParse(address) ? address : `https://${address}`;
  if (!OUTSIDE.includes(link.protocol)) return;
  link.rel = 'noopener noreferrer';
  if (link.protocol.startsWith('http')) link.target = '_blank';
  link.click();
}
