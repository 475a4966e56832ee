import type { PhotoRecord, VideoRecord } from '../../src/app/records/media.ts';
import { squareScene } from '../pictures/scenes.ts';
import type { Store, StoredFile } from '../store.ts';

/** A picture or video that somebody sent, with the ids of its ball, team and player; 0 for none. */
export interface Media extends PhotoRecord, VideoRecord {
  kind: 'picture' | 'video';
  matchId: number;
  playerId: number;
}

export function addMedia(store: Store, file: StoredFile, facts: Omit<Media, 'id' | 'path'>): void {
  store.together(() => {
    const id = store.addFile(file);
    store.collection<Media>('media').set(id, { id, path: `/files/${id}`, ...facts });
  });
}

const SCORER = 2;

/** Pictures that a new league already has of its latest matches. */
export function addFirstPictures(store: Store): void {
  const pictures: [matchId: number, teamId: number, overNum: number, ballNum: number, scene: string, title: string][] =
    [
      [170220, 102, 19, 6, 'scoreboard', 'Twelve to defend, and defended'],
      [170220, 108, 0, 1, 'stumps', 'First ball'],
      [170219, 107, 0, 1, 'pavilion', 'Full house'],
      [170219, 103, 17, 6, 'floodlights', 'Lights on for the finish'],
    ];
  store.together(() => {
    for (const [matchId, teamId, overNum, ballNum, name, title] of pictures) {
      const place = { matchId, teamId, playerId: 0, overNum, ballNum };
      const bytes = Buffer.from(squareScene(name));
      const words = { title, description: '', uploadedBy: SCORER };
      addMedia(store, { type: 'image/svg+xml', bytes }, { kind: 'picture', ...place, ...words });
    }
  });
}
