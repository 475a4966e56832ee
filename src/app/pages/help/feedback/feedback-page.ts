/*
 * Sends a message from the user to the service, together with facts about the device. Name and
 * email are filled in for a user with an id and can be changed before sending. After a success the
 * text counts as saved and the app goes to the overview; after a failure the page stays as it is,
 * with the text still there for another try.
 */
import { Component, DestroyRef, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { SaveBar } from '../../../components/form/save-bar';
import { TextField } from '../../../components/form/text-field';
import { PageHeader } from '../../../components/page-header';
import { describeDevice } from '../../../device/device-facts';
import { Messages } from '../../../navigation/messages';
import { Pages } from '../../../navigation/pages';
import { Unsaved } from '../../../navigation/unsaved';
import { failed } from '../../../records/given';
import { nameOf } from '../../../records/players';
import { AuthProvider } from '../../../services/auth-provider';
import { MatchProvider } from '../../../services/match-provider';
import { SETTINGS } from '../../../settings/settings';

@Component({
  selector: 'app-feedback-page',
  imports: [IonContent, PageHeader, SaveBar, TextField],
  templateUrl: './feedback-page.html',
})
export class FeedbackPage {
  private readonly match = inject(MatchProvider);
  private readonly messages = inject(Messages);
  private readonly pages = inject(Pages);
  private readonly unsaved = inject(Unsaved);
  /**
   * Read once, when the page is created; a later change of the user doesn't reach the fields.
   */
  private readonly user = inject(AuthProvider).user();
  private readonly destroyRef = inject(DestroyRef);

  protected readonly name = signal(this.user.userId ? nameOf(this.user) : '');
  /**
   * Empty without a user id, and also when the user has no email.
   */
  protected readonly email = signal((this.user.userId && this.user.email) || '');
  protected readonly message = signal('');

  protected readonly contact = async () => {
    // Taken before the first wait, so typing during the sending doesn't change what is sent. The
    // check sees only the user's own text, because the device facts are added later and would hide
    // an empty message.
    const [name, email, message] = [this.name(), this.email(), this.message()];
    if (!name || !email || !message) {
      this.messages.showToast('Please Fill The Details!');
      return;
    }
    const sent = await this.match.sendFeedback({
      name,
      email,
      message: message + (await describeDevice()),
      purpose: `App-Feedback -- Velmora Version : ${SETTINGS.apiVersion}`,
    });
    if (failed(sent)) {
      this.messages.showToast('Something went wrong!');
      return;
    }
    this.messages.showToast('Feedback Sent!');
    // Comes before the move to the overview, because the text is still in its field at that
    // moment.
    this.unsaved.saved();
    // When the user has opened another page meanwhile, it stays open.
    if (!this.destroyRef.destroyed) void this.pages.setRoot('OverviewPage');
  };
}
