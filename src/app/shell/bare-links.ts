import { ErrorHandler, inject, Injectable, Injector } from '@angular/core';
import { Pages } from '../navigation/pages';

/** A link can open any page, but some pages need parameters. When these are missing, the home opens. */
@Injectable()
export class BareLinks extends ErrorHandler {
  private readonly injector = inject(Injector);

  override handleError(error: unknown) {
    // Angular's code for a required input that was not given.
    const lacking = error instanceof Error && error.message.startsWith('NG0950');
    if (!lacking || !this.injector.get(Pages).leaveBareLink()) super.handleError(error);
  }
}
