import { createHash } from 'node:crypto';
import { readFile, stat } from 'node:fs/promises';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { extname, join, normalize, sep } from 'node:path';
import { acceptedEncodings, compressWell, type Encoding } from './compression.ts';

const TYPES: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json; charset=utf-8',
  '.webmanifest': 'application/manifest+json; charset=utf-8',
  '.svg': 'image/svg+xml; charset=utf-8',
  '.txt': 'text/plain; charset=utf-8',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.webp': 'image/webp',
  '.ico': 'image/x-icon',
  '.woff2': 'font/woff2',
};

/** The names of files that contain a hash of their content. */
const HASHED = /^\/([\w-]+-[\w-]{8}\.(js|css)|media\/.+-\w{8}\.\w+)$/;

interface AppFile {
  type: string;
  bytes: Buffer;
  tag: string;
  /** The build puts a hash of the content into the name, so the content never changes. */
  hashed: boolean;
  changed: number;
  compressed: Partial<Record<Encoding, Buffer>>;
  compressing?: Promise<unknown>;
}

/** Serves the built app. The address of a page has no file and gets the app itself, which opens the page. */
export class AppFiles {
  private readonly folder: string;
  private readonly files = new Map<string, AppFile>();

  constructor(folder: string) {
    this.folder = normalize(folder);
  }

  async send(path: string, request: IncomingMessage, response: ServerResponse): Promise<void> {
    if (request.method !== 'GET' && request.method !== 'HEAD') return void response.writeHead(405).end();
    const isPage = !extname(path);
    const file = await this.find(isPage ? '/index.html' : path);
    if (!file) {
      const text = isPage ? 'The app is not built yet.' : '';
      return void response.writeHead(isPage ? 503 : 404, { 'Content-Type': 'text/plain' }).end(text);
    }

    response.setHeader('ETag', file.tag);
    response.setHeader('Cache-Control', file.hashed ? 'public, max-age=31536000, immutable' : 'no-cache');
    response.setHeader('Vary', 'Accept-Encoding');
    if (file.type.startsWith('text/html')) {
      // The rest of the policy stands in the app's index.html, where it holds on phones and other hosts too.
      response.setHeader('Content-Security-Policy', "frame-ancestors 'none'");
      response.setHeader('Referrer-Policy', 'same-origin');
    }
    if (request.headers['if-none-match'] === file.tag) return void response.writeHead(304).end();

    const encoding = await encodingFor(file, request);
    if (encoding) response.setHeader('Content-Encoding', encoding);
    const bytes = encoding ? file.compressed[encoding]! : file.bytes;
    response.writeHead(200, { 'Content-Type': file.type, 'Content-Length': bytes.length });
    response.end(request.method === 'HEAD' ? undefined : bytes);
  }

  private async find(path: string): Promise<AppFile | undefined> {
    const name = this.nameOf(path);
    const type = TYPES[extname(path)];
    const facts = name && type ? await stat(name).catch(() => undefined) : undefined;
    if (!name || !type || !facts?.isFile()) return undefined;

    const known = this.files.get(name);
    if (known?.changed === facts.mtimeMs) return known;
    const bytes = await readFile(name);
    const tag = `W/"${createHash('sha256').update(bytes).digest('base64url').slice(0, 16)}"`;
    const hashed = HASHED.test(path);
    const file = { type, bytes, tag, hashed, changed: facts.mtimeMs, compressed: {} };
    this.files.set(name, file);
    return file;
  }

  private nameOf(path: string): string | undefined {
    try {
      const name = join(this.folder, decodeURIComponent(path));
      return name.startsWith(this.folder + sep) && !name.includes('\0') ? name : undefined;
    } catch {
      return undefined;
    }
  }
}

/** The best encoding takes a second for the largest file; until it is ready, a quicker one is sent. */
async function encodingFor(file: AppFile, request: IncomingMessage): Promise<Encoding | undefined> {
  const accepted = acceptedEncodings(request);
  if (!accepted.length || file.bytes.length < 1000 || !/^text|json|svg/.test(file.type)) return undefined;
  const compress = async (encoding: Encoding) => {
    file.compressed[encoding] = await compressWell(file.bytes, encoding);
  };
  file.compressing ??= Promise.race([compress('gzip'), compress('br')]);
  await file.compressing;
  return accepted.find((encoding) => file.compressed[encoding]);
}
