import type { IncomingMessage, ServerResponse } from 'node:http';
import { promisify } from 'node:util';
import { brotliCompress, constants, gzip } from 'node:zlib';

export type Encoding = 'br' | 'gzip';

const brotli = (bytes: Uint8Array, quality: number) =>
  promisify(brotliCompress)(bytes, { params: { [constants.BROTLI_PARAM_QUALITY]: quality } });

/** The encodings that the browser accepts, the best first. */
export function acceptedEncodings(request: IncomingMessage): Encoding[] {
  const header = request.headers['accept-encoding'] ?? '';
  return (['br', 'gzip'] as const).filter((encoding) => new RegExp(`\\b${encoding}\\b`).test(header));
}

/** The smallest result, but it takes a second for a large file. */
export function compressWell(bytes: Uint8Array, encoding: Encoding): Promise<Buffer> {
  return encoding === 'br' ? brotli(bytes, constants.BROTLI_MAX_QUALITY) : promisify(gzip)(bytes);
}

/** Compresses and sends a reply that is made anew for each request. */
export async function sendText(request: IncomingMessage, response: ServerResponse, text: Uint8Array): Promise<void> {
  const [encoding] = text.length < 1000 ? [] : acceptedEncodings(request);
  response.setHeader('Vary', 'Accept-Encoding');
  if (encoding) response.setHeader('Content-Encoding', encoding);
  const body =
    encoding === 'br' ? await brotli(text, 4) : encoding === 'gzip' ? await compressWell(text, encoding) : text;
  response.setHeader('Content-Length', body.length);
  response.end(body);
}
