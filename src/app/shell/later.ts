/** Stands in for a page that is still to come, and says so. */
export const later = () => import('./later-page').then((m) => m.LaterPage);
