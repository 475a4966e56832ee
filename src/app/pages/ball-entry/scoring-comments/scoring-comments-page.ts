/*
 * Takes a comment from the scorer, typed or picked from ready ones, and answers with the text and
 * whether it belongs to the match. A button for a part of the ground opens a second dialog with
 * the texts for it, and the text picked there lands in the same field as typed text, where it can
 * still be changed. Only saving checks the text; a failed check shows its message and keeps the
 * page open.
 */
import { Component, inject, input, linkedSignal, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { SaveBar } from '../../../components/form/save-bar';
import { TextField } from '../../../components/form/text-field';
import { PageHeader } from '../../../components/page-header';
import { answers, Pages } from '../../../navigation/pages';
import { predefinedComments, type Region, REGIONS } from './predefined-comments';

export interface CommentResult {
  /** True for a comment on the match, false for one on its last ball. */
  matchLevel: boolean;
  comments: string;
}

/** The service stores no longer comments. */
const LONGEST = 500;

/** Lets the scorer write a comment on the last ball, or on the match. */
@Component({
  selector: 'app-scoring-comments-page',
  imports: [FormsModule, IonContent, PageHeader, SaveBar, TextField],
  template: `
    <ion-header class="with-arrow" heading="Comments" />
    <ion-content>
      @if (data() !== 'superOver' && data() !== 'practiceMatch') {
        <label><input type="checkbox" [(ngModel)]="matchLevel" />Match Level Comments</label>
      }
      <app-field label="Comments :" type="multi-line" [(value)]="comments" />
      <p role="alert">{{ error() }}</p>
      <div role="group" aria-label="Ready comments">
        @for (region of regions; track region.key) {
          <button type="button" (click)="setAutoComment(region.key)">{{ region.label }}</button>
        }
      </div>
    </ion-content>
    <app-save-bar [save]="saveComments" [unsaved]="!!comments()" />
  `,
  styleUrl: './scoring-comments-page.css',
})
export class ScoringCommentsPage {
  /** The kind of match that is being scored. */
  readonly data = input<'regularMatch' | 'superOver' | 'practiceMatch'>();
  readonly batsmanName = input<string>();
  readonly close = answers<CommentResult | false>(() => false);

  private readonly pages = inject(Pages);
  protected readonly regions = REGIONS;
  /**
   * True at first for a super over and false otherwise. The checkbox is hidden for a super over
   * and a practice match, so there the first value stands. A new `data` sets it again.
   */
  protected readonly matchLevel = linkedSignal(() => this.data() === 'superOver');
  protected readonly comments = signal('');
  protected readonly error = signal('');

  protected async setAutoComment(selectedTitle: Region) {
    // An empty name becomes `undefined`, so that the text says "the batsman" instead.
    const data = predefinedComments(selectedTitle, this.batsmanName() || undefined);
    const picked = await this.pages.ask('CommentsPredefinedPage', { selectedTitle, data });
    // Replaces whatever is in the field. Closing the dialog without a choice leaves the field as
    // it was.
    if (picked) this.comments.set(picked.desc);
  }

  /**
   * An arrow function, because the template hands it to the save bar as a value and `this` must
   * still be the page. A text of exactly 500 characters passes, one of 501 doesn't.
   */
  protected readonly saveComments = () => {
    const comments = this.comments();
    if (!comments) this.error.set('Please Enter Comments');
    else if (comments.length > LONGEST) this.error.set('Data is too long, you can add multiple comments');
    else this.close({ matchLevel: this.matchLevel(), comments });
  };
}
