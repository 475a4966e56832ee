/*
 * Answers requests for pictures and stored files. A path is first resolved to a type and bytes,
 * either from the store or by drawing an SVG on the spot; then the caching and security headers
 * are set, and the body goes out compressed if it is SVG or as a byte range otherwise. A path that
 * resolves to nothing gets a 404.
 */
import { createHash } from 'node:crypto';
import type { IncomingMessage, ServerResponse } from 'node:http';
import type { Services } from '../http/call.ts';
import { sendText } from '../http/compression.ts';
import { COACHES } from '../league/academy-life.ts';
import type { League } from '../league/league.ts';
import { SPONSORS } from '../league/news.ts';
import type { StoredFile } from '../store.ts';
import { countryBadge, sponsorBanner } from './banners.ts';
import { blankCrest, clubLogo, crest } from './crest.ts';
import { portrait } from './portrait.ts';
import { scene } from './scenes.ts';

/** The drawn pictures, by folder and name. */
const DRAWN: Record<string, (name: string, league: League) => string | undefined> = {
  // An unknown team still gets a blank crest, whereas an unknown player, coach, club or sponsor
  // gives undefined and so a 404.
  crests: (id, { roster }) => {
    const team = roster.team(Number(id));
    return team ? crest(team) : blankCrest();
  },
  players: (id, { roster }) => {
    const player = roster.player(Number(id));
    return player && portrait(player, roster.teamOf(player.playerId)?.colours);
  },
  // Coaches borrow the players' portrait, with their own id choosing the face. No colours are
  // passed, so they wear the default ones.
  coaches: (id) => {
    const coach = COACHES.find((candidate) => candidate.id === Number(id));
    return coach && portrait({ playerId: coach.id, woman: coach.fName === 'Farida' });
  },
  clubs: (id, { clubs }) => {
    const club = clubs.get(Number(id));
    return club && clubLogo(club.name);
  },
  // Sponsors are numbered from 1 in the path, so "1" is the first entry. "0" or a word finds no
  // entry.
  sponsors: (number) => {
    const sponsor = SPONSORS[Number(number) - 1];
    return sponsor && sponsorBanner(sponsor);
  },
  countries: countryBadge,
  scenes: scene,
};

/** Sends the pictures that the league draws, and the files that people sent. */
export async function sendPicture(
  services: Services,
  path: string,
  request: IncomingMessage,
  response: ServerResponse,
): Promise<void> {
  const file = findFile(services, path);
  if (!file) {
    response.writeHead(404).end();
    return;
  }
  const drawn = file.type.startsWith('image/svg');
  const keep = drawn ? 'public, max-age=3600' : 'public, max-age=31536000, immutable';
  // The tag is a hash of the content, so it changes exactly when the bytes do. It is weak (W/)
  // because a compressed and a plain body may share it.
  const tag = `W/"${createHash('sha1').update(file.bytes).digest('base64url')}"`;
  response.setHeader('ETag', tag);
  // Documents are private, and several people of a club may share a device: nothing is kept there.
  response.setHeader('Cache-Control', path.startsWith('/documents/') ? 'private, no-store' : keep);
  // Browsers show no PDF inside a sandbox.
  const sandbox = file.type === 'application/pdf' ? '' : '; sandbox';
  response.setHeader('Content-Security-Policy', `default-src 'none'; style-src 'unsafe-inline'${sandbox}`);
  // This comes after the caching headers are set, so that the 304 carries them too.
  if (request.headers['if-none-match'] === tag) {
    response.writeHead(304).end();
    return;
  }
  response.setHeader('Content-Type', file.type);
  if (drawn) await sendText(request, response, file.bytes);
  else sendRange(file, request.headers.range, response);
}

function findFile({ store, league }: Services, path: string): StoredFile | undefined {
  // Only word characters fit, so a name can't hold dots or further slashes. A path that doesn't
  // match leaves the folder empty and finds nothing.
  const [, folder = '', name = ''] = /^\/(\w+)\/(\w+)(\.svg)?$/.exec(path) ?? [];
  const documents = store.collection<number>('document');
  if (folder === 'documents') return store.file(documents.get(name) ?? 0);
  // A document also has a number, which anybody could guess, so the number doesn't open it.
  if (folder === 'files') return documents.all().includes(Number(name)) ? undefined : store.file(Number(name));
  // The own-property check keeps a folder such as "constructor" from reaching what every object
  // inherits.
  const picture = Object.hasOwn(DRAWN, folder) ? DRAWN[folder]!(name, league) : undefined;
  return picture ? { type: 'image/svg+xml; charset=utf-8', bytes: Buffer.from(picture) } : undefined;
}

/** Video players ask for one part of a file at a time. */
function sendRange({ bytes }: StoredFile, range: string | undefined, response: ServerResponse): void {
  // Without a range, or with a form not read here such as "bytes=-500", the whole file is sent
  // with status 200.
  const [, from, to] = /^bytes=(\d+)-(\d*)$/.exec(range ?? '') ?? [];
  const first = Number(from ?? 0);
  // An open or too large end stops at the last byte. For 1000 bytes, "bytes=900-" gives 900 to
  // 999, a length of 100.
  const last = Math.min(to ? Number(to) : Infinity, bytes.length - 1);
  if (first > last) {
    response.writeHead(416, { 'Content-Range': `bytes */${bytes.length}` }).end();
    return;
  }
  response.writeHead(from === undefined ? 200 : 206, {
    'Accept-Ranges': 'bytes',
    'Content-Length': last - first + 1,
    ...(from !== undefined && { 'Content-Range': `bytes ${first}-${last}/${bytes.length}` }),
  });
  // The end of subarray is exclusive, hence the one added to the last byte.
  response.end(bytes.subarray(first, last + 1));
}
