import { SETTINGS } from '../settings/settings';
import { openLink } from './links';
import { platform } from './platform';

const { iosStoreUrl, iosStoreId, androidStoreUrl, androidPackageId } = SETTINGS;

/** A league without an app in one of the stores leaves its address empty. */
function reviews(): string | undefined {
  if (platform() === 'android' && androidStoreUrl)
    return `${androidStoreUrl}/store/apps/details?id=${androidPackageId}&reviewId=0`;
  if (platform() === 'ios' && iosStoreUrl)
    return `itms-apps://${new URL(iosStoreUrl).host}/WebObjects/MZStore.woa/wa/viewContentsUserReviews?type=Purple+Software&id=${iosStoreId}`;
  return undefined;
}

/** Only a phone has a store in which the app can be rated. */
export const canRateApp = () => !!reviews();

export function rateApp() {
  const address = reviews();
  if (address) openLink(address);
}
