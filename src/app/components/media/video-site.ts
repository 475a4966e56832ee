import { isAddress } from '../../device/links';
import { SETTINGS } from '../../settings/settings';

const { videoSiteUrl, videoPlayerUrls, videoShareUrl, videoStillsUrl } = SETTINGS;
const SITES = [videoSiteUrl, ...videoPlayerUrls].map((site) => new URL(site).origin);

/**
 * Only addresses of the video site may be shown: people type these links, and another site could ask for a password
 * inside the app.
 */
function isVideoSite(address: string): boolean {
  return isAddress(address) && SITES.includes(new URL(address).origin);
}

/** The id of the video, from any kind of link: to its page, its player, a live stream, a short video, or from "Share". */
function videoId(link: string): string | undefined {
  if (link.startsWith(`${videoShareUrl}/`)) return /[\w-]+/.exec(link.slice(videoShareUrl.length))?.[0];
  return isVideoSite(link) ? /(?:\bv=|\/(?:embed|live|shorts)\/)([\w-]+)/.exec(link)?.[1] : undefined;
}

/** The address of the site's player for this link; empty when the player can't show it. */
export function playerOf(link = ''): string {
  if (isVideoSite(link) && link.includes('embed')) return link;
  const id = videoId(link);
  return id ? `${videoSiteUrl}/embed/${id}` : '';
}

export function stillOf(link: string): string | undefined {
  const id = videoId(link);
  return id && `${videoStillsUrl}/vi/${id}/hqdefault.jpg`;
}

/** The address of the video's own page. */
export function pageOf(link: string): string {
  const id = videoId(link);
  return id ? `${videoSiteUrl}/watch?v=${id}` : link;
}
