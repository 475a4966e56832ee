import { computed, inject, Injectable } from '@angular/core';
import type { Id } from '../records/ids';
import { GlobalProvider } from '../state/global-provider';
import { AuthProvider } from './auth-provider';

/** Decides who may add pictures and videos, and who may delete them. */
@Injectable({ providedIn: 'root' })
export class MediaRights {
  private readonly global = inject(GlobalProvider);
  private readonly auth = inject(AuthProvider);

  private readonly userId = computed(() => Number(this.auth.isAuthenticated() && this.auth.user().userId));

  readonly mayAdd = computed(() => this.global.userAdmin() || this.userId() > 0);

  /** Admins may delete all, other users only what they have added. */
  mayDelete({ uploadedBy }: { uploadedBy?: Id }): boolean {
    return this.global.userAdmin() || (this.userId() > 0 && Number(uploadedBy) === this.userId());
  }
}
