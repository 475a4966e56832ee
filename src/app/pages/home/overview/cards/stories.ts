import { stillOf } from '../../../../components/media/video-site';
import { pictureAddress } from '../../../../services/site-files';

/** A story's picture, or the still of its video. */
export function pictureOf(image: string | undefined): string | undefined {
  return image && (stillOf(image) ?? pictureAddress(image));
}
