import type { LeagueStatusReply } from './replies';
/** Paths belong to the resource site unless a comment says otherwise. */
export interface NewsRecord {
  newsId: number;
  title: string;
  /** Markup. */
  news: string;
  /** A path, or the address of an embedded video; may be empty. */
  image: string;
}

export interface ArticleRecord {
  articleId: number;
  title: string;
  /** Markup. */
  article: string;
  image: string;
}

export interface PhotoAlbumRecord {
  albumId: number;
  name: string;
  date: string;
  coverPhoto?: { imagePath: string };
  noOfPhotos?: number;
}

export interface PhotoAlbumReply {
  photos: { imagePath: string }[];
}

export interface PhotoRecord {
  id: number;
  path: string;
  title: string;
  description: string;
  /** 0 or unset when the picture belongs to no ball. */
  overNum?: number;
  ballNum?: number;
  uploadedBy: number;
}

export interface VideoRecord {
  id: number;
  path: string;
  teamId: number;
  overNum?: number;
  ballNum?: number;
  uploadedBy: number;
}

/** A milestone of which the scorer was asked to take a picture. */
export interface MilestoneRecord {
  /** "Asha Rye 50 Runs" */
  title: string;
  teamId: number;
  /** Counted from 0. */
  over: number;
  ball: number;
}

export interface PictureUploadRecord {
  /** Base64 text of the JPEG. */
  data: string;
  title: string;
  description: string;
}

export interface AdvertsReply {
  MOBILE_APP?: { id: number; imageUrl: string };
}

/** `path` has no slash at its start. */
export type ProfilePhotoReply =
  { status: 'success'; path: string } | ({ status: 'failure' } & LeagueStatusReply<string>);
