import { SETTINGS } from '../settings/settings';

/** Whatever the path begins with, the address stays on the site. */
const fileOn = (site: string) => (path: string | null | undefined) =>
  path ? `${site}/${path.replace(/^\/+/, '')}` : '';

/** Where a file lies that a record names by its path; empty without one. */
export const resourceFile = fileOn(SETTINGS.resourceUrl);

/** The same for coaches, events, facilities, programs and the players of these. */
export const academyFile = fileOn(SETTINGS.academyUrl);

/** A person's own document. The browser's service worker keeps pictures on the device; of this it keeps nothing. */
export const documentFile = (path: string) => `${resourceFile(path)}?ngsw-bypass`;
