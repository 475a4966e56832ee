import { playerOf } from '../../../components/media/video-site';
import { SETTINGS } from '../../../settings/settings';

/** A match's stream as the video player takes it, out of the link that somebody typed; empty when it can't be played. */
export function liveStreamLink(link = ''): string {
  // Some leave out "https://".
  const video = /\bv=([\w-]+)/.exec(link)?.[1];
  return playerOf(link) || (video ? `${SETTINGS.videoSiteUrl}/embed/${video}` : '');
}
