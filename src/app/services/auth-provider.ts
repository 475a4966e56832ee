import { Injectable, signal } from '@angular/core';
import type { UserRecord } from './records/users';
@Injectable({ providedIn: 'root' })
export class AuthProvider {
  readonly user = signal<UserRecord>({});
  logout() {
    this.user.set({});
  }
  checkLogin() {
    return Promise.resolve();
  }
}
