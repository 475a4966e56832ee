import { playerOf } from './video-site';
import { SETTINGS } from '../../settings/settings';

/**
 * The address of a match's stream for the video player, from a link that somebody typed; empty when it can't be played.
 */
export function liveStreamLink(link = ''): string {
  // Some links have no "https://".
  const address = link.trim().replace(/^(https?:\/\/)?/i, 'https://');
  const video = /\bv=([\w-]+)/.exec(link)?.[1];
  return playerOf(address) || (video ? `${SETTINGS.videoSiteUrl}/embed/${video}` : '');
}
