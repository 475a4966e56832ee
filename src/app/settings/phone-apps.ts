/** What the league's own app and the general one are called on a phone, and in its store. */
export const PHONE_APPS = {
  league: { id: 'example.velmora.larkmoor', name: 'Larkmoor' },
  general: { id: 'example.velmora', name: 'Velmora' },
};
