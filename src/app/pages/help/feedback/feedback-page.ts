import { Component, DestroyRef, inject, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonInput } from '@ionic/angular/ion-input';
import { IonTextarea } from '@ionic/angular/ion-textarea';
import { chatbubbleOutline } from 'ionicons/icons';
import { PageHeader } from '../../../components/page-header';
import { describeDevice } from '../../../device/device-facts';
import { AuthProvider } from '../../../services/auth-provider';
import type { LeagueStatusReply } from '../../../services/records/replies';
import { request, withQuery } from '../../../services/request';
import { Pages } from '../../../shell/pages';
import { GlobalProvider } from '../../../state/global-provider';

@Component({
  selector: 'app-feedback-page',
  imports: [FormsModule, IonButton, IonContent, IonIcon, IonInput, IonTextarea, PageHeader],
  templateUrl: './feedback-page.html',
  styleUrl: './feedback-page.css',
})
export class FeedbackPage {
  protected readonly icons = { chatbubbleOutline };
  protected readonly global = inject(GlobalProvider);
  private readonly pages = inject(Pages);
  private readonly user = inject(AuthProvider).user();
  private readonly destroyRef = inject(DestroyRef);

  protected readonly name = signal(this.user.userId ? `${this.user.fName ?? ''} ${this.user.lName ?? ''}`.trim() : '');
  protected readonly email = signal((this.user.userId && this.user.email) || '');
  protected readonly message = signal('');

  protected async contact() {
    const [name, email, message] = [this.name(), this.email(), this.message()];
    if (!name || !email || !message) {
      this.global.showToast('Please Fill The Details!');
      return;
    }
    const version = this.global.API_Version;
    const address = withQuery(`${this.global.baseURL}/getContactUs.do`, {
      v: version,
      name,
      email,
      message: message + (await describeDevice()),
      purpose: `App-Feedback -- Velmora Version : ${version}`,
    });
    const reply = await request<LeagueStatusReply>(address).reply('error');
    if (!reply) return;
    if (reply === 'error' || reply.STATUS === 'FAILURE') {
      this.global.showToast('Something went wrong!');
      return;
    }
    this.global.showToast('Feedback Sent!');
    // Who has gone on meanwhile stays there.
    if (!this.destroyRef.destroyed) void this.pages.setRoot('OverviewPage');
  }
}
