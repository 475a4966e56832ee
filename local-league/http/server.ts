import { createServer, type IncomingMessage, type Server, type ServerResponse } from 'node:http';
import { ENDPOINTS } from '../endpoints/catalogue.ts';
import { sitePage } from '../league/site-pages.ts';
import { sendPicture } from '../pictures/pictures.ts';
import type { AppFiles } from './app-files.ts';
import { Call, Refusal, type Services } from './call.ts';
import { sendText } from './compression.ts';

/** In bytes. Visitors send short messages only; the largest thing that a user sends is a video of a match. */
const LARGEST_BODY = { visitor: 64 * 1024, user: 56 * 1024 * 1024 };

/** In milliseconds: long enough for a video over a line of 10 kB a second. */
const LONGEST_UPLOAD = 2 * 60 * 60_000;

interface Api {
  /** Matches the endpoint's address; the group is the endpoint's name. */
  path: RegExp;
  reply: (answer: unknown) => unknown;
  /** Pages look for the reason in different fields, so it stands in each of them. */
  refuse: (reason: string, code?: string) => unknown;
}

const APIS: Api[] = [
  {
    path: /^\/league\/(\w+)\.do$/,
    // A text is sent without quotes.
    reply: (answer) => answer,
    refuse: (reason) => ({ STATUS: 'FAILURE', MESSAGE: reason, ERROR: reason, DATA: reason, errorMessage: reason }),
  },
  {
    path: /^\/sport\/(\w+\/.+)$/,
    reply: (answer) => ({ responseState: 1, data: answer }),
    refuse: (reason, errorCode) => {
      return { responseState: 0, errorCode, errorMessage: reason, MESSAGE: reason, data: reason };
    },
  },
  {
    // Services of other companies.
    path: /^\/((?:geolocation|payment|verification)\/.+)$/,
    reply: (answer) => answer,
    refuse: (reason) => ({ error: reason }),
  },
];

/** The app on a phone comes from an origin of its own. No cookie is used, so any origin may ask. */
const ANY_ORIGIN = {
  'Access-Control-Allow-Origin': '*',
  'Access-Control-Allow-Headers': 'Content-Type, consumerKey, ApiKey, AppVersion, mimeType',
  'Access-Control-Max-Age': '86400',
};

/** Requests that come while the league is still being opened wait for it. */
export function leagueServer(opened: Promise<Services>, files: AppFiles): Server {
  // Visitors' messages are part of the address, where one letter may take nine bytes.
  const limits = { requestTimeout: LONGEST_UPLOAD, maxHeaderSize: 256 * 1024 };
  return createServer(limits, (request, response) => {
    const answered = opened.then((services) => answer(services, files, request, response));
    answered.catch((error: unknown) => {
      const hungUp = error === request.errored;
      if (hungUp) return;
      // Only the path is logged: the query holds passwords and tokens.
      console.error(`${request.method ?? ''} ${pathOf(request)} failed:`, error);
      if (response.headersSent) response.destroy();
      else response.writeHead(500).end();
    });
  });
}

async function answer(
  services: Services,
  files: AppFiles,
  request: IncomingMessage,
  response: ServerResponse,
): Promise<void> {
  const path = pathOf(request);
  response.setHeader('X-Content-Type-Options', 'nosniff');

  const api = APIS.find((candidate) => candidate.path.test(path));
  const picture = /^\/(?:resource|academy)(\/.+)$/.exec(path)?.[1];
  if (api || picture) {
    for (const [name, value] of Object.entries(ANY_ORIGIN)) response.setHeader(name, value);
    if (request.method === 'OPTIONS') return void response.writeHead(204).end();
  }
  if (picture?.endsWith('.do')) {
    const query = new URL(request.url!, 'http://league').searchParams;
    const page = sitePage(services, picture, query);
    return void response.writeHead(page ? 200 : 404, { 'Content-Type': 'text/html; charset=utf-8' }).end(page);
  }
  if (picture) return sendPicture(services, picture, request, response);
  if (api) return answerApi(api, services, path, request, response);
  return files.send(path, request, response);
}

async function answerApi(
  api: Api,
  services: Services,
  path: string,
  request: IncomingMessage,
  response: ServerResponse,
): Promise<void> {
  const name = api.path.exec(path)![1]!;
  const key = request.method === 'GET' ? name : `${request.method} ${name}`;
  const endpoint = new Map<string, (call: Call) => unknown>(Object.entries(ENDPOINTS)).get(key);
  if (!endpoint) {
    console.error(`There is no endpoint "${key}" yet.`);
    return void response.writeHead(404).end();
  }

  const call = new Call(services, {
    query: new URLSearchParams(request.url?.slice(path.length)),
    body: Buffer.alloc(0),
    contentType: request.headers['content-type'] ?? '',
    origin: originOf(request),
    sender: request.socket.remoteAddress ?? '',
  });
  const body = await readBody(request, call.user ? LARGEST_BODY.user : LARGEST_BODY.visitor);
  if (!body && call.user) return void response.writeHead(413).end();
  const reply: unknown = await Promise.resolve(call)
    .then(() => {
      // Only signed-in users send so much, so this session has ended.
      if (!body) throw new Refusal('Please Login');
      call.request.body = body;
      return endpoint(call);
    })
    .then(api.reply)
    .catch((error: unknown) => {
      if (!(error instanceof Refusal)) throw error;
      response.statusCode = error.status;
      return api.refuse(error.message, error.code);
    });
  response.setHeader('Content-Type', 'application/json; charset=utf-8');
  response.setHeader('Cache-Control', 'no-store');
  await sendText(
    request,
    response,
    Buffer.from(typeof reply === 'string' ? reply : JSON.stringify(reply, unsetAsNull)),
  );
}

/** The address of the site that the app asked. Behind a proxy it is the proxy's, which may use https. */
function originOf({ headers }: IncomingMessage): string {
  const { 'x-forwarded-proto': scheme = 'http', 'x-forwarded-host': host = headers.host ?? 'localhost' } = headers;
  return `${String(scheme)}://${String(host)}`;
}

/** The real service sends null for a value that isn't set. */
function unsetAsNull(_: string, value: unknown): unknown {
  return value === undefined ? null : value;
}

/** Undefined for a longer body. It is read to its end, or its sender would not get the answer. */
async function readBody(request: IncomingMessage, largest: number): Promise<Buffer<ArrayBuffer> | undefined> {
  const chunks: Buffer[] = [];
  let size = 0;
  for await (const chunk of request as AsyncIterable<Buffer>) {
    size += chunk.length;
    if (size <= largest) chunks.push(chunk);
  }
  return size > largest ? undefined : Buffer.concat(chunks);
}

function pathOf(request: IncomingMessage): string {
  return (request.url ?? '/').split('?', 1)[0]!;
}
