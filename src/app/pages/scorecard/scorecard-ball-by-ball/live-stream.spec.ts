/*
 * Checks which typed links become an address for the player; for the others the result must be
 * exactly empty, even when no link is given.
 */
import { expect, it } from 'vitest';
import { liveStreamLink } from './live-stream';

it.each([
  ['https://video.example/watch?v=a-B_9', /^https:.*\/embed\/a-B_9$/],
  ['video.example/watch?x=1&v=ID&t=30', /\/embed\/ID$/],
  ['https://video.example/embed/ID?start=5', /^https:\/\/video.example\/embed\/ID\?start=5$/],
  ['javascript:alert(1)//embed', /^$/],
  ['https://video.example/live', /^$/],
  [undefined, /^$/],
])('plays the stream of %s', (link, address) => {
  expect(liveStreamLink(link)).toMatch(address);
});
