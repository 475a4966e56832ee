import { SETTINGS } from '../settings/settings';
import { openLink } from './links';
import { platform } from './platform';

const { iosStoreUrl, iosStoreId, androidStoreUrl, androidPackageId } = SETTINGS;

/** When a league has no app in a store, the address of that store is empty. */
function reviews(): string | undefined {
  if (platform() === 'android' && androidStoreUrl)
    return `${androidStoreUrl}/store/apps/details?id=${androidPackageId}&reviewId=0`;
  if (platform() === 'ios' && iosStoreUrl)
    return `itms-apps://${new URL(iosStoreUrl).host}/WebObjects/MZStore.woa/wa/viewContentsUserReviews?type=Purple+Software&id=${iosStoreId}`;
  return undefined;
}

/** True on phones whose store has this app. */
export const canRateApp = () => !!reviews();

export function rateApp() {
  const address = reviews();
  if (address) openLink(address);
}
