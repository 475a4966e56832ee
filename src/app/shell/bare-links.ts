import { ErrorHandler, inject, Injectable, Injector } from '@angular/core';
import { Pages } from '../navigation/pages';

/** Any page can be opened by its address, but some can't do without parameters: these give way to the home. */
@Injectable()
export class BareLinks extends ErrorHandler {
  private readonly injector = inject(Injector);

  override handleError(error: unknown) {
    // The framework's code for a required input that was not given.
    const lacking = error instanceof Error && error.message.startsWith('NG0950');
    if (!lacking || !this.injector.get(Pages).leaveBareLink()) super.handleError(error);
  }
}
