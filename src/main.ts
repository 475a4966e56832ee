import {
  ErrorHandler,
  isDevMode,
  provideBrowserGlobalErrorListeners,
  provideZonelessChangeDetection,
} from '@angular/core';
import { bootstrapApplication } from '@angular/platform-browser';
import { provideServiceWorker } from '@angular/service-worker';
import { iosTransitionAnimation } from '@ionic/core/components';
import { platform } from './app/device/platform';
import { AppRoot } from './app/shell/app-root';
import { BareLinks } from './app/shell/bare-links';
import { provideIonic } from './app/shell/ionic';

void bootstrapApplication(AppRoot, {
  providers: [
    provideZonelessChangeDetection(),
    provideBrowserGlobalErrorListeners(),
    { provide: ErrorHandler, useClass: BareLinks },
    provideIonic({
      mode: 'md',
      navAnimation: iosTransitionAnimation,
      animated: !matchMedia('(prefers-reduced-motion: reduce)').matches,
      swipeBackEnabled: true,
      // Screen readers hear of a new page.
      focusManagerPriority: ['heading'],
      // Pages take their parameters as signal inputs.
      useSetInputAPI: true,
    }),
    // In a browser the app itself is kept on the device, too: it starts without a network. Fetching all of it can wait
    // until the first page stands.
    provideServiceWorker('ngsw-worker.js', {
      enabled: !isDevMode() && platform() === 'web',
      registrationStrategy: 'registerWithDelay:5000',
    }),
  ],
});
