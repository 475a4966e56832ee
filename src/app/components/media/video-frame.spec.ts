/*
 * Pairs addresses with whether a frame takes them: the scheme and the whole host must match, so
 * plain http, a longer host name and a bare path are refused.
 */
import { expect, it } from 'vitest';
import { SETTINGS } from '../../settings/settings';
import { isVideoSite } from './video-frame';

it.each([
  [`${SETTINGS.videoSiteUrl}/embed/1?autoplay=1`, true],
  [`${SETTINGS.videoPlayerUrls[0]}/embed/1`, true],
  [`${SETTINGS.videoSiteUrl.replace('https', 'http')}/embed/1`, false],
  [`${SETTINGS.videoSiteUrl}.example/embed/1`, false],
  ['https://login.example/embed/1', false],
  ['javascript:alert(1)//embed', false],
  ['/embed/1', false],
  ['', false],
])('a frame takes %s: %s', (address, taken) => {
  expect(isVideoSite(address)).toBe(taken);
});
