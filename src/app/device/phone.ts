import { App } from '@capacitor/app';
import { SplashScreen } from '@capacitor/splash-screen';
import { TextZoom } from '@capacitor/text-zoom';
import type { BackStack } from '../navigation/back-stack';

/** Letters larger than this would break the layout of the pages. */
const LARGEST = 2;

/**
 * Connects the app to the phone's back key and letter size, and removes the start picture when the first page is ready.
 */
export async function welcomePhone(backStack: BackStack, firstPage: Promise<unknown>) {
  void App.addListener('backButton', () => backStack.backKey(() => void App.minimizeApp()));
  void App.addListener('resume', () => void followLetters());
  addEventListener('resize', showWhatIsTyped);
  await Promise.allSettled([followLetters(), firstPage]);
  await SplashScreen.hide();
}

/** Android enlarges only the letters. Setting the root's font size enlarges everything that is measured in rem. */
async function followLetters() {
  const { value } = await TextZoom.getPreferred();
  await TextZoom.set({ value: 1 });
  document.documentElement.style.fontSize = `${Math.min(value, LARGEST) * 100}%`;
}

/** The keyboard covers half of the page, so the tapped field is scrolled into view. */
function showWhatIsTyped() {
  if (document.activeElement?.matches('input, textarea')) document.activeElement.scrollIntoView({ block: 'nearest' });
}
