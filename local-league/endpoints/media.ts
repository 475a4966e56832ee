/*
 * Lists, stores and deletes the pictures and videos that belong to a match, a team or a player.
 * Both uploads check the file first and then go through `save`, which ties it to the ids in the
 * request and refuses a place that doesn't exist. `clubOf` serves there as the test of existence,
 * and at deletion it finds the club whose admin may delete.
 */
import { type Call, type Endpoints, Refusal } from '../http/call.ts';
import { pictureFrom, videoFrom } from '../http/uploads.ts';
import { addMedia, type Media } from '../league/gallery.ts';
import { isAdmin } from '../sessions.ts';
import type { StoredFile } from '../store.ts';

export const MEDIA: Endpoints = {
  'app/media/getImages': (call) => mediaOf(call, 'picture'),
  'app/media/getVideos': (call) => mediaOf(call, 'video'),

  'POST app/media/saveImage': (call) => {
    const { userId } = call.signedIn();
    const sent = call.posted();
    const picture = pictureFrom(sent.text('data'));
    if (!picture) throw new Refusal('This is not a picture.');
    const words = { title: sent.text('title').slice(0, 200), description: sent.text('description').slice(0, 2000) };
    save(call, 'picture', picture, { uploadedBy: userId, ...words });
    return 'SUCCESS';
  },

  /** The app looks at this reply's status only. */
  'POST app/media/saveVideo': async (call) => {
    const { user } = call;
    if (!user) throw new Refusal('Please Login', 403);
    const { body, contentType } = call.request;
    // Wrapping the raw body in a `Response` lets the platform parse the multipart form; the
    // content type is needed because it carries the boundary. A malformed body gives undefined and
    // ends in the 415 below.
    const form = await new Response(body, { headers: { 'Content-Type': contentType } })
      .formData()
      .catch(() => undefined);
    // A form field can also be plain text, hence the `instanceof` test before its bytes are read.
    const file = form?.get('file');
    const video = file instanceof File ? videoFrom(new Uint8Array(await file.arrayBuffer())) : undefined;
    if (!video) throw new Refusal('This is not an MP4 video.', 415);
    save(call, 'video', video, { uploadedBy: user.userId, title: '', description: '' });
    return 'SUCCESS';
  },

  'app/media/deleteImage': (call) => {
    const user = call.signedIn();
    const media = collection(call).get(call.id('imageId'));
    if (!media) throw new Refusal('There is no such picture.');
    if (media.uploadedBy !== user.userId && !isAdmin(user, clubOf(call, media) ?? 0)) {
      throw new Refusal('Only its uploader or the league admin can delete it.');
    }
    // The record and the file share one id, and both have to go: a record left behind would still
    // be listed.
    call.store.together(() => {
      collection(call).delete(media.id);
      call.store.removeFile(media.id);
    });
    return 'SUCCESS';
  },
};

function collection(call: Call) {
  return call.store.collection<Media>('media');
}

function mediaOf(call: Call, kind: Media['kind']): Media[] {
  const [matchId, teamId, playerId] = [call.id('matchId'), call.id('teamId'), call.id('playerId')];
  const all = collection(call).all();
  return all.filter((media) => {
    if (media.kind !== kind) return false;
    // The match takes precedence: a picture saved with match 9 and team 4 is listed for match 9,
    // not for team 4.
    if (matchId) return media.matchId === matchId;
    // Both ids have to agree, so a picture of player 12 in team 4 isn't listed for team 4 with
    // another player id.
    return media.matchId === 0 && media.teamId === teamId && media.playerId === playerId;
  });
}

/** The club to whose match, team or player the picture or video belongs. */
function clubOf(call: Call, { matchId, teamId, playerId }: Pick<Media, 'matchId' | 'teamId' | 'playerId'>) {
  // Follows the same precedence as `mediaOf`. The result is undefined if the match, team or player
  // isn't found.
  if (matchId) return call.league.match(matchId)?.series.clubId;
  const { roster } = call.league;
  return (teamId ? roster.team(teamId) : roster.player(playerId))?.clubId;
}

function save(
  call: Call,
  kind: Media['kind'],
  file: StoredFile,
  words: Pick<Media, 'uploadedBy' | 'title' | 'description'>,
): void {
  const [matchId, teamId, playerId] = [call.id('matchId'), call.id('teamId'), call.id('playerId')];
  const place = { matchId, teamId, playerId, overNum: call.id('overNum'), ballNum: call.id('ballNum') };
  // Comes before `addMedia`, so that a refused upload stores nothing.
  if (!clubOf(call, place)) throw new Refusal('There is no such match, team or player.', kind === 'video' ? 404 : 200);
  addMedia(call.store, file, { kind, ...words, ...place });
}
