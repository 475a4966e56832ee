/*
 * Lists the ready comments it is given as buttons and answers with the text of the one that is
 * tapped. The comments and the label of their list come in as inputs, so the page looks nothing up
 * itself and works for any region. Both ways out in the template go through `close`: a comment
 * passes its text along, and the button in the header passes nothing.
 */
import { Component, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { close } from 'ionicons/icons';
import { PageHeader } from '../../../components/page-header';
import { answers } from '../../../navigation/pages';
import type { PredefinedComment } from '../scoring-comments/predefined-comments';

@Component({
  selector: 'app-comments-predefined-page',
  imports: [IonContent, IonIcon, PageHeader],
  template: `
    <ion-header class="with-arrow" heading="Select Comment" [hasDot]="false">
      <button type="button" aria-label="Close" (click)="close()">
        <ion-icon [icon]="icons.close" aria-hidden="true" />
      </button>
    </ion-header>
    <ion-content>
      <section class="card" [attr.aria-label]="selectedTitle()">
        @for (comment of data(); track comment.id) {
          <button type="button" (click)="close({ desc: comment.desc })">{{ comment.desc }}</button>
        }
      </section>
    </ion-content>
  `,
  styles: `
    section button {
      width: 100%;
      min-height: 56px;
      padding: 12px;
    }
    section button + button {
      border-top: 1px solid var(--rule);
    }
  `,
})
export class CommentsPredefinedPage {
  protected readonly icons = { close };
  /** The part of the ground for which the comments are. */
  readonly selectedTitle = input.required<string>();
  /**
   * Shown in the order given. The ids must differ within this list, because the template tracks
   * the buttons by them.
   */
  readonly data = input.required<readonly PredefinedComment[]>();
  /**
   * The answer holds `desc` alone, without the id, which has no meaning outside its own list.
   */
  readonly close = answers<Pick<PredefinedComment, 'desc'>>();
}
