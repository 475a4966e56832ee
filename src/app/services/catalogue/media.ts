import type {
  AdvertsReply,
  ArticleRecord,
  NewsRecord,
  PhotoAlbumRecord,
  PhotoAlbumReply,
  PhotoRecord,
  PictureUploadRecord,
  ProfilePhotoReply,
} from '../../records/media';
import type { Id, LeagueStatusReply } from '../../records/replies';
import type { QueryKeys } from '../request';
import { leagueApi, type SharedKeys, sportApi } from '../web-service';

export const mediaRequests = ({ club, token, alert }: SharedKeys) => {
  const imagesOf = (keys: QueryKeys) => sportApi.read<PhotoRecord[]>('app/media/getImages', { ...club(), ...keys });

  const saveImage = (keys: QueryKeys, picture: PictureUploadRecord) =>
    sportApi.write<string>('app/media/saveImage', { ...club(), ...token('token'), ...keys }, picture);

  const saveProfilePhoto = (playerId: Id, photo: string) =>
    leagueApi
      .post<ProfilePhotoReply>('savePlayerProfilePhoto', { playerId, ...club(), ...token() }, photo)
      .deliver(asSavedPhoto, {});

  return {
    /** All news of the club, or the one with `newsId`. */
    getNews: (newsId?: Id) =>
      sportApi.read<NewsRecord[]>('app/media/getNews', { ...club(), ...(Number(newsId) && { newsId }) }),

    getArticles: (articleId?: Id) =>
      sportApi.read<ArticleRecord[]>('app/media/getArticles', { ...club(), ...(Number(articleId) && { articleId }) }),

    getPhotosInfo: (league: Id) =>
      leagueApi.get<PhotoAlbumRecord[]>('getPhotoAlbums', { ...club(), league }).list(false),

    getPhotoGallery: (albumId: Id) =>
      leagueApi
        .get<PhotoAlbumReply>('getPhotoAlbum', { ...club(), albumId })
        .record(alert('we are unable to load Photo Gallery, please try again')),

    getPlayerPictures: (playerId: Id, clubId: Id) => imagesOf({ clubId, playerId }),
    getTeamPictures: (teamId: Id) => imagesOf({ teamId }),

    savePlayerPictures: (playerId: Id, picture: PictureUploadRecord) => saveImage({ playerId }, picture),
    saveTeamPictures: (teamId: Id, picture: PictureUploadRecord) => saveImage({ teamId }, picture),
    saveMatchPictures: (matchId: Id, picture: PictureUploadRecord, teamId: Id, ballNum: Id, overNum: Id) =>
      saveImage({ matchId, teamId, ballNum, overNum }, picture),

    saveMatchVideo: (matchId: Id, video: File, teamId: Id, ballNum: Id, overNum: Id) => {
      const place = { teamId, matchId, ballNum, overNum };
      return sportApi.upload(
        'app/media/saveVideo',
        { ...club(), ...token('auth_token'), ...place, videoExtension: 'mp4' },
        video,
      );
    },

    deletePhotoOrVideo: (imageId: Id) =>
      sportApi.read('app/media/deleteImage', { ...club(), imageId, ...token('token') }),

    /** Not used by any page. */
    saveVideo: (file: unknown) =>
      sportApi.write(
        'app/media/saveVideo',
        { ...club(), ...token('auth_token'), videoExtension: 'mp4' },
        { file },
        { 'Content-Type': 'false', mimeType: 'multipart/form-data' },
      ),

    /** Takes the picture as a data URL. */
    saveUpdateProfileImage: saveProfilePhoto,
    /** Not used by any page. */
    updatePlayerPhotos: (playerId: Id, photos: unknown) => saveProfilePhoto(playerId, JSON.stringify(photos)),

    getAdsData: () => leagueApi.get<AdvertsReply>('getAdForMobileByClub', club()).record('error'),
  };
};

/** The path of the saved picture, or the refusal. */
const asSavedPhoto = (reply?: ProfilePhotoReply): LeagueStatusReply<string> =>
  reply?.status === 'success' ? { STATUS: 'SUCCESS', DATA: reply.path } : { ...reply };
