const OUTSIDE = ['https:', 'http:', 'mailto:', 'tel:', 'itms-apps:'];

/** Whether the text is a complete address for the browser. `URL.canParse` is missing on an iPhone before iOS 17. */
export function isAddress(text: string): boolean {
  try {
    return !!new URL(text);
  } catch {
    return false;
  }
}

/**
 * Opens an address outside the app: a web page in the browser, a number or a mail address in the phone's own app.
 * Addresses that could run code or read files, like `javascript:`, are ignored.
 */
export function openLink(address: string) {
  const link = document.createElement('a');
  link.href = isAddress(address) ? address : `https://${address}`;
  if (!OUTSIDE.includes(link.protocol)) return;
  link.rel = 'noopener noreferrer';
  if (link.protocol.startsWith('http')) link.target = '_blank';
  link.click();
}
