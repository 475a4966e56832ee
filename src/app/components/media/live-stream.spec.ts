import { expect, it } from 'vitest';
import { SETTINGS } from '../../settings/settings';
import { liveStreamLink } from './live-stream';

const SITE = SETTINGS.videoSiteUrl;

it.each([
  ['https://video.example/watch?v=a-B_9', `${SITE}/embed/a-B_9`],
  ['video.example/watch?x=1&v=ID&t=30', `${SITE}/embed/ID`],
  [`${SITE}/embed/ID?start=5`, `${SITE}/embed/ID?start=5`],
  [` ${SITE.slice('https://'.length)}/live/ID`, `${SITE}/embed/ID`],
  ['https://login.example/embed/ID', ''],
  ['javascript:alert(1)//embed', ''],
  ['https://video.example/live', ''],
  [undefined, ''],
])('plays the stream of %s', (link, address) => {
  expect(liveStreamLink(link)).toBe(address);
});
