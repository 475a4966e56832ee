/*
 * Takes a picture from the user's choice to the service, for any page that offers this. For the
 * user's own player it also updates the picture of the session. The service is a single instance,
 * so `isSending` is shared by all pages that inject it.
 */
import { inject, Injectable, signal } from '@angular/core';
import { PictureChoice } from '../../components/media/picture-choice';
import type { Id } from '../../records/ids';
import { AuthProvider } from '../../services/auth-provider';
import { Changes } from '../../services/changes';
import { MatchProvider } from '../../services/match-provider';
import { resourceFile } from '../../services/site-files';

/** Lets a player replace his picture. */
@Injectable({ providedIn: 'root' })
export class ProfilePicture {
  private readonly auth = inject(AuthProvider);
  private readonly changes = inject(Changes);
  private readonly match = inject(MatchProvider);
  private readonly pictures = inject(PictureChoice);

  readonly isSending = signal(false);

  /** True when the new picture is stored. `chosen` is called before it is sent. */
  async change(playerId: Id, chosen?: (source: 'camera' | 'library') => void): Promise<boolean> {
    const picture = await this.pictures.choose();
    if (!picture) return false;
    chosen?.(picture.source);
    const photo = `data:image/jpeg;base64,${picture.data}`;
    // A function instead of a started request, so that `make` can send it again when the user
    // retries.
    const save = () => this.match.saveUpdateProfileImage(playerId, photo);
    this.isSending.set(true);
    const path = await this.changes.make('Update Profile Pic', save, { done: 'Photo Uploaded', retry: true });
    this.isSending.set(false);
    const isOwn = Number(this.auth.user().playerId) === Number(playerId);
    // An admin may replace another player's picture, and his own must then stay as it is.
    if (typeof path === 'string' && isOwn) this.auth.showPicture(resourceFile(path));
    return !!path;
  }
}
