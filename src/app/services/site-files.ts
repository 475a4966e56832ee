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
