/**
 * Runs while the app itself is still on its way. The home can show nothing before it knows the league's series, so
 * these are asked for at once; the app's own request then takes this reply.
 */
import { SETTINGS } from './app/shell/settings';

const { isCustomApp, baseUrl, apiVersion, customAppClubId } = SETTINGS;

if (isCustomApp && ['/', '/overview'].includes(location.pathname)) {
  const link = document.createElement('link');
  link.rel = 'preload';
  link.as = 'fetch';
  link.crossOrigin = 'anonymous';
  link.href = `${baseUrl}/getSeries.do?v=${apiVersion}&clubId=${customAppClubId}`;
  document.head.append(link);
}
