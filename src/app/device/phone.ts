import { App } from '@capacitor/app';
import { SplashScreen } from '@capacitor/splash-screen';
import { TextZoom } from '@capacitor/text-zoom';
import type { BackStack } from '../navigation/back-stack';

/** With larger letters than these the pages would come apart. */
const LARGEST = 2;

/** The phone's back key, its reader's letters, and the start picture, which stays until the first page stands. */
export async function welcomePhone(backStack: BackStack, firstPage: Promise<unknown>) {
  void App.addListener('backButton', () => backStack.backKey(() => void App.minimizeApp()));
  void App.addListener('resume', () => void followLetters());
  addEventListener('resize', showWhatIsTyped);
  await Promise.allSettled([followLetters(), firstPage]);
  await SplashScreen.hide();
}

/** Android enlarges the letters alone. As the root's size they take along all that is measured by them. */
async function followLetters() {
  const { value } = await TextZoom.getPreferred();
  await TextZoom.set({ value: 1 });
  document.documentElement.style.fontSize = `${Math.min(value, LARGEST) * 100}%`;
}

/**
 * The keyboard covers half of the page, perhaps also the field that was tapped: so the field is scrolled into sight.
 */
function showWhatIsTyped() {
  if (document.activeElement?.matches('input, textarea')) document.activeElement.scrollIntoView({ block: 'nearest' });
}
