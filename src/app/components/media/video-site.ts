import { isAddress } from '../../device/links';
import { SETTINGS } from '../../settings/settings';

const { videoSiteUrl, videoPlayerUrls, videoShareUrl, videoStillsUrl } = SETTINGS;
const SITES = [videoSiteUrl, ...videoPlayerUrls].map((site) => new URL(site).origin);

/**
 * Only the video site's own addresses may be shown. The links are typed by people, and another site could ask for a
 * password inside the app.
 */
function isVideoSite(address: string): boolean {
  return isAddress(address) && SITES.includes(new URL(address).origin);
}

/** Its id, out of whichever link somebody has copied: the page's, the player's, a live stream's, or that of "Share". */
function videoId(link: string): string | undefined {
  if (link.startsWith(`${videoShareUrl}/`)) return /[\w-]+/.exec(link.slice(videoShareUrl.length))?.[0];
  return isVideoSite(link) ? /(?:\bv=|\/(?:embed|live)\/)([\w-]+)/.exec(link)?.[1] : undefined;
}

/** What the site's player takes for a link; empty when it can't play that. */
export function playerOf(link = ''): string {
  if (isVideoSite(link) && link.includes('embed')) return link;
  const id = videoId(link);
  return id ? `${videoSiteUrl}/embed/${id}` : '';
}

export function stillOf(link: string): string | undefined {
  const id = videoId(link);
  return id && `${videoStillsUrl}/vi/${id}/hqdefault.jpg`;
}

/** Where the site shows the video to everybody. */
export function pageOf(link: string): string {
  const id = videoId(link);
  return id ? `${videoSiteUrl}/watch?v=${id}` : link;
}
