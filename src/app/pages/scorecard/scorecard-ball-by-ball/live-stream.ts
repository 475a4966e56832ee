import { isVideoSite } from '../../../components/media/video-frame';
import { SETTINGS } from '../../../settings/settings';

/** A match's stream as the video player takes it, out of the link that somebody typed; empty when it can't be played. */
export function liveStreamLink(link = ''): string {
  if (link.includes('embed', 1)) return isVideoSite(link) ? link : '';
  const video = /\bv=([\w-]+)/.exec(link)?.[1];
  return video ? `${SETTINGS.videoSiteUrl}/embed/${video}` : '';
}
