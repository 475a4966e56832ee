import { stillOf } from '../../../../components/media/video-site';
import { pictureAddress } from '../../../../services/site-files';

/** The picture of a story, or the preview picture of its video. */
export function pictureOf(image: string | undefined): string | undefined {
  return image && (stillOf(image) ?? pictureAddress(image));
}
