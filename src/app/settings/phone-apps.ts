/** Id and name of the league's own app and of the general one, on a phone and in its store. */
export const PHONE_APPS = {
  league: { id: 'example.velmora.larkmoor', name: 'Larkmoor' },
  general: { id: 'example.velmora', name: 'Velmora' },
};
