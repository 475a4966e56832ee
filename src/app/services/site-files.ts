import { isAddress } from '../device/links';
import { SETTINGS } from '../settings/settings';

/** Whatever the path begins with, the address stays on the site. */
const fileOn = (site: string) => (path: string | null | undefined) =>
  path ? `${site}/${path.replace(/^\/+/, '')}` : '';

/** Where a file lies that a record names by its path; empty without one. */
export const resourceFile = fileOn(SETTINGS.resourceUrl);

/** The same for coaches, events, facilities, programs and the players of these. */
export const academyFile = fileOn(SETTINGS.academyUrl);

/** A person's own document or picture. The browser's service worker keeps others on the device, but not these. */
export const documentFile = (path?: string) => (path ? `${resourceFile(path)}?ngsw-bypass` : '');

/** Where a picture lies that may name a site of its own. An iPhone loads none from there without https. */
export function pictureAddress(path: string): string {
  if (!isAddress(path)) return resourceFile(path);
  return location.protocol === 'http:' ? path : path.replace(/^http:/, 'https:');
}
