import { SETTINGS } from '../shell/settings';
import { openLink } from './links';
import { platform } from './platform';

const { iosStoreUrl, iosStoreId, androidStoreUrl, androidPackageId } = SETTINGS;

const REVIEWS = {
  ios: `itms-apps://${new URL(iosStoreUrl).host}/WebObjects/MZStore.woa/wa/viewContentsUserReviews?type=Purple+Software&id=${iosStoreId}`,
  android: `${androidStoreUrl}/store/apps/details?id=${androidPackageId}&reviewId=0`,
  web: undefined,
};

/** Only a phone has a store in which the app can be rated. */
export const canRateApp = () => !!REVIEWS[platform()];

export function rateApp() {
  const reviews = REVIEWS[platform()];
  if (reviews) openLink(reviews);
}
