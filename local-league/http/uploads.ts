import type { StoredFile } from '../store.ts';

/** The pictures that a browser may show. The first bytes tell the type; what the sender says doesn't count. */
const PICTURES: [type: string, start: RegExp][] = [
  ['image/jpeg', /^\xff\xd8\xff/],
  ['image/png', /^\x89PNG\r\n/],
  ['image/webp', /^RIFF....WEBP/s],
];

/** An identity document: a PDF or a picture. */
export function documentFrom(bytes: Uint8Array<ArrayBuffer>): StoredFile | undefined {
  const type = startOf(bytes).startsWith('%PDF-') ? 'application/pdf' : pictureType(bytes);
  return type ? { type, bytes } : undefined;
}

/** Reads base64 text, with or without "data:image/jpeg;base64," before it. */
export function pictureFrom(text: string): StoredFile | undefined {
  const bytes = Buffer.from(text.slice(text.indexOf(',') + 1), 'base64');
  const type = pictureType(bytes);
  return type ? { type, bytes } : undefined;
}

export function videoFrom(bytes: Uint8Array<ArrayBuffer>): StoredFile | undefined {
  return /^....ftyp/s.test(startOf(bytes)) ? { type: 'video/mp4', bytes } : undefined;
}

function pictureType(bytes: Uint8Array): string | undefined {
  return PICTURES.find(([, start]) => start.test(startOf(bytes)))?.[0];
}

function startOf(bytes: Uint8Array): string {
  return Buffer.from(bytes.subarray(0, 16)).toString('latin1');
}
