/*
 * Checks which links playerOf turns into a player address, and that all others give an empty text.
 */
import { expect, it } from 'vitest';
import { SETTINGS } from '../../settings/settings';
import { playerOf } from './video-site';

const { videoSiteUrl: SITE, videoPlayerUrls, videoShareUrl } = SETTINGS;

// Player links come back unchanged, query included. Other kinds are rebuilt from their id on the
// main site, which drops extras such as "si=x".
it.each([
  [`${SITE}/embed/a-B_9?start=5`, `${SITE}/embed/a-B_9?start=5`],
  [`${videoPlayerUrls[0]}/embed/1`, `${videoPlayerUrls[0]}/embed/1`],
  [`${SITE}/watch?t=30&v=a-B_9`, `${SITE}/embed/a-B_9`],
  [`${videoPlayerUrls[1]}/watch?v=a-B_9`, `${SITE}/embed/a-B_9`],
  [`${SITE}/live/a-B_9?si=x`, `${SITE}/embed/a-B_9`],
  [`${videoPlayerUrls[0]}/shorts/a-B_9?feature=share`, `${SITE}/embed/a-B_9`],
  [`${videoShareUrl}/a-B_9?si=x`, `${SITE}/embed/a-B_9`],
  [`${SITE.replace('https', 'http')}/embed/1`, ''],
  [`${SITE}.example/embed/1`, ''],
  [`${videoShareUrl}.example/1`, ''],
  ['https://login.example/embed/1', ''],
  ['https://login.example/live/1', ''],
  ['javascript:alert(1)//embed', ''],
  ['/files/7?v=2', ''],
  ['', ''],
])('plays %s at "%s"', (link, player) => {
  expect(playerOf(link)).toBe(player);
});
