/*
 * Reads and changes a club's news, articles, photos, videos and adverts, through both `sportApi`
 * and `leagueApi`. Three local helpers hold the endpoints that several methods share; the returned
 * methods differ in the keys they add for a player, a team or a match. The keys of the club and
 * the token are fetched anew for each request, so a returned object keeps working when those
 * values change.
 */
import type { Id } from '../../records/ids';
import type {
  AdvertsReply,
  ArticleRecord,
  NewsRecord,
  PhotoAlbumRecord,
  PhotoAlbumReply,
  PhotoRecord,
  PictureUploadRecord,
} from '../../records/media';
import { type QueryKeys, unlessRefused } from '../request';
import { leagueApi, type SharedKeys, sportApi } from '../web-service';

export const mediaRequests = ({ club, token, telling }: SharedKeys) => {
  // `keys` is spread after `club()`, so a `clubId` in it wins. With 5 as the current club,
  // `getPlayerPictures(7, 9)` asks for club 9, while `getTeamPictures(7)` stays with club 5.
  const imagesOf = (keys: QueryKeys) =>
    sportApi.get('app/media/getImages', { ...club(), ...keys }).read<PhotoRecord[]>();

  const saveImage = (keys: QueryKeys, picture: PictureUploadRecord) =>
    sportApi.post('app/media/saveImage', { ...club(), ...token('token'), ...keys }, picture).change<string>();

  const saveProfilePhoto = (playerId: Id, photo: string) =>
    leagueApi.post('savePlayerProfilePhoto', { playerId, ...club(), ...token() }, photo).change<string>();

  return {
    /** All news of the club, or the one with `newsId`. */
    getNews: (newsId?: Id) =>
      sportApi.get('app/media/getNews', { ...club(), ...(Number(newsId) && { newsId }) }).read<NewsRecord[]>(),

    // `Number(articleId)` is NaN for undefined and 0 for 0 or an empty text; spreading either adds
    // no key, so the request isn't narrowed to one article. For '12' the key `articleId` is added
    // with its value unchanged. `getNews` works the same way.
    getArticles: (articleId?: Id) =>
      sportApi
        .get('app/media/getArticles', { ...club(), ...(Number(articleId) && { articleId }) })
        .read<ArticleRecord[]>(),

    getPhotosInfo: (league: Id) => leagueApi.get('getPhotoAlbums', { ...club(), league }).read<PhotoAlbumRecord[]>(),

    getPhotoGallery: (albumId: Id) =>
      leagueApi
        .get('getPhotoAlbum', { ...club(), albumId })
        .read<PhotoAlbumReply>()
        .then(telling('we are unable to load Photo Gallery, please try again')),

    getPlayerPictures: (playerId: Id, clubId: Id) => imagesOf({ clubId, playerId }),
    getTeamPictures: (teamId: Id) => imagesOf({ teamId }),

    savePlayerPictures: (playerId: Id, picture: PictureUploadRecord) => saveImage({ playerId }, picture),
    saveTeamPictures: (teamId: Id, picture: PictureUploadRecord) => saveImage({ teamId }, picture),
    saveMatchPictures: (matchId: Id, picture: PictureUploadRecord, teamId: Id, ballNum: Id, overNum: Id) =>
      saveImage({ matchId, teamId, ballNum, overNum }, picture),

    // Goes through `upload` instead of `saveImage`, and asks `token` for 'auth_token' where the
    // image endpoints ask for 'token'; the two aren't interchangeable.
    saveMatchVideo: (matchId: Id, video: File, teamId: Id, ballNum: Id, overNum: Id) => {
      const place = { teamId, matchId, ballNum, overNum };
      return sportApi
        .upload('app/media/saveVideo', { ...club(), ...token('auth_token'), ...place, videoExtension: 'mp4' }, video)
        .deliver(unlessRefused);
    },

    deletePhotoOrVideo: (imageId: Id) =>
      sportApi.get('app/media/deleteImage', { ...club(), imageId, ...token('token') }).change(),

    /** Not used by any page. */
    saveVideo: (file: unknown) =>
      sportApi
        .post(
          'app/media/saveVideo',
          { ...club(), ...token('auth_token'), videoExtension: 'mp4' },
          { file },
          { 'Content-Type': 'false', mimeType: 'multipart/form-data' },
        )
        .change(),

    /** Takes the picture as a data URL. */
    saveUpdateProfileImage: saveProfilePhoto,
    /** Not used by any page. */
    updatePlayerPhotos: (playerId: Id, photos: unknown) => saveProfilePhoto(playerId, JSON.stringify(photos)),

    getAdsData: () => leagueApi.get('getAdForMobileByClub', club()).read<AdvertsReply>(),
  };
};
