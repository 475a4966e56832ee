import { isAddress } from '../device/links';
import { SETTINGS } from '../settings/settings';

/** Removes slashes at the start of the path, so that the address can't lead to another site. */
const fileOn = (site: string) => (path: string | null | undefined) =>
  path ? `${site}/${path.replace(/^\/+/, '')}` : '';

/** The address of a file on the resource site; empty without a path. */
export const resourceFile = fileOn(SETTINGS.resourceUrl);

/** The address of a file on the academy site: pictures of coaches, events, facilities, programs and their players. */
export const academyFile = fileOn(SETTINGS.academyUrl);

/** The address of a private document or picture. `ngsw-bypass` keeps the browser's service worker from storing it. */
export const documentFile = (path?: string) => (path ? `${resourceFile(path)}?ngsw-bypass` : '');

/** The address of a picture whose path may be a full address. An iPhone loads such a picture only with https. */
export function pictureAddress(path: string): string {
  if (!isAddress(path)) return resourceFile(path);
  return location.protocol === 'http:' ? path : path.replace(/^http:/, 'https:');
}
