import { ErrorHandler, provideBrowserGlobalErrorListeners, provideZonelessChangeDetection } from '@angular/core';
import { bootstrapApplication } from '@angular/platform-browser';
import { iosTransitionAnimation } from '@ionic/core/components';
import { AppRoot, pagesSlide } from './app/shell/app-root';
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
      animated: pagesSlide,
      swipeBackEnabled: true,
      // Off, because the app handles the phone's back key itself.
      hardwareBackButton: false,
      // When a page opens, its heading gets the focus, so that screen readers read it.
      focusManagerPriority: ['heading'],
      // Pages take their parameters as signal inputs.
      useSetInputAPI: true,
    }),
  ],
});
