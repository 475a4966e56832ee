import { resourceFile } from '../../../../services/site-files';
import { SETTINGS } from '../../../../settings/settings';

/** A story's picture, or the still of its video. */
export function pictureOf(image: string | undefined): string | undefined {
  if (!image) return undefined;
  if (!image.includes('youtube')) return resourceFile(image);
  const id = getYoutubeId(image);
  return id && `${SETTINGS.videoStillsUrl}/vi/${id}/hqdefault.jpg`;
}

function getYoutubeId(address: string): string | undefined {
  return /embed\/([^?&]+)/.exec(address)?.[1];
}
