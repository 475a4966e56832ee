/*
 * Lets a player write to the academy's admins from a box that opens on a tap. The typed text is
 * held in one signal, which the field, the request and the guard for unsaved changes share.
 * Sending goes through Changes, whose result decides whether the success message is shown.
 */
import { afterNextRender, Component, inject, Injector, signal, viewChild } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TextField } from '../../components/form/text-field';
import { Messages } from '../../navigation/messages';
import { Unsaved } from '../../navigation/unsaved';
import { Changes } from '../../services/changes';
import { MatchProvider } from '../../services/match-provider';

const SENT = 'Message sent successfully';

/** A form for a message to the academy's admins. */
@Component({
  selector: 'app-contact-admin',
  imports: [IonButton, TextField],
  template: `
    <ion-button fill="outline" expand="block" (click)="showContactbox()">Contact Administrator</ion-button>
    @if (showContact()) {
      <app-field
        label="Message"
        type="multi-line"
        [value]="contactAdminTxt() ?? ''"
        (valueChange)="contactAdminTxt.set($event)"
      />
      <ion-button expand="block" [disabled]="isSending()" (click)="contactAdmin()">Submit</ion-button>
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: 12px;
      margin: var(--gap);
    }
    ion-button {
      margin: 0;
    }
  `,
})
export class ContactAdmin {
  private readonly match = inject(MatchProvider);
  private readonly changes = inject(Changes);
  private readonly messages = inject(Messages);
  private readonly injector = inject(Injector);

  protected readonly showContact = signal(false);
  /** Unset until the user has typed something. */
  protected readonly contactAdminTxt = signal<string | undefined>(undefined);
  protected readonly isSending = signal(false);
  /**
   * Undefined while the box is closed, because the field exists only inside the template's
   * condition.
   */
  private readonly box = viewChild(TextField);

  constructor() {
    inject(Unsaved).guard({
      // Unset and empty text both count as nothing to lose.
      isUnsaved: () => !!this.contactAdminTxt(),
      isSaving: this.isSending,
      // This callback is what empties the field; contactAdmin() doesn't touch the text.
      saved: () => this.contactAdminTxt.set(''),
      draft: () => undefined,
    });
  }

  protected showContactbox() {
    this.showContact.set(true);
    // The field isn't there until the signal above has been rendered, so the focus has to wait. A
    // click runs outside an injection context, hence the explicit injector.
    afterNextRender(() => this.box()?.focus(), { injector: this.injector });
  }

  protected async contactAdmin() {
    // Disables Submit during the request, so that a second tap can't send the message twice.
    this.isSending.set(true);
    const send = () => this.match.academyPlayerProgramContactAdmin(this.contactAdminTxt());
    const isSent = await this.changes.make('Contact Admin', send, { done: SENT });
    this.isSending.set(false);
    if (isSent) void this.messages.tell('Contact Admin', SENT);
  }
}
