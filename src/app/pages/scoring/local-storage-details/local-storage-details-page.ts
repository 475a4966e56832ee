/*
 * Lets a scorer see the unsent balls of one stored match, upload them or share the record as text.
 * On start it asks the service whether it knows the match and which balls it has. An upload goes
 * through checks in a fixed order: a known match, a signed-in user, and balls that may count
 * twice. After that the reply is worked into `record`, which the list is computed from, and the
 * result is kept on the device.
 */
import { Component, computed, inject, input, linkedSignal, type OnInit } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { close, cloudUpload, shareSocial } from 'ionicons/icons';
import { PageHeader } from '../../../components/page-header';
import { getRunsText } from '../../../cricket/runs-text';
import { markSaved, mergeDevice, scoredTwice, type StoredBall, unsavedBalls } from '../../../cricket/saving';
import { ShareSheet } from '../../../device/share-sheet';
import { Messages } from '../../../navigation/messages';
import { Pages } from '../../../navigation/pages';
import { failed, given } from '../../../records/given';
import { AuthProvider } from '../../../services/auth-provider';
import { MatchProvider } from '../../../services/match-provider';
import { BallSender } from '../../../services/scoring/ball-sender';
import { LeftMatches } from '../../../services/scoring/left-matches';
import { COUNT_TWICE } from '../../../services/scoring/other-phones';
import { type LocalMatchRecord, StoredMatches } from '../../../services/scoring/stored-matches';

/** For balls that never reached the service: here the scorer can send them by hand, or share them as a text. */
@Component({
  selector: 'app-local-storage-details-page',
  imports: [IonButton, IonContent, IonIcon, PageHeader],
  templateUrl: './local-storage-details-page.html',
  styleUrl: './local-storage-details-page.css',
})
export class LocalStorageDetailsPage implements OnInit {
  readonly match = input.required<LocalMatchRecord>();

  protected readonly icons = { close, cloudUpload, shareSocial };

  private readonly matches = inject(MatchProvider);
  private readonly sender = inject(BallSender);
  private readonly stored = inject(StoredMatches);
  private readonly left = inject(LeftMatches);
  private readonly auth = inject(AuthProvider);
  private readonly shareSheet = inject(ShareSheet);
  private readonly messages = inject(Messages);
  protected readonly pages = inject(Pages);

  /** The match with the ids that an upload has brought. */
  protected readonly record = linkedSignal(() => this.match());
  /**
   * Computed from `record`, so the list follows an upload without a reload. The place joins over
   * and ball: over 3 and ball 2 give "3.2".
   */
  protected readonly unsaved = computed(() =>
    unsavedBalls(this.record().balls).map((ball) => ({
      clientId: ball.clientId,
      place: `${ball.over}.${ball.ball}`,
      innings: ball.inningsNumber,
      text: ball.comment || ball.ballType,
      runs: getRunsText(ball),
    })),
  );
  /**
   * This is the text of all balls of the match, not only of the unsent ones.
   */
  protected readonly text = computed(() => JSON.stringify(this.record().balls));
  /** False when the match was deleted or set up again: the service refuses its balls. Undefined without an answer. */
  private isKnown?: boolean;
  /**
   * The balls the service had at the last request, for the check on balls scored twice. Empty when
   * the request failed or brought none.
   */
  private serviceBalls: readonly StoredBall[] = [];

  ngOnInit(): void {
    void this.askForMatch();
  }

  private async askForMatch(): Promise<void> {
    const { matchId, clubId } = this.match();
    const hide = this.messages.presentLoading('Loading...');
    const balls = await this.matches.getBallsData(matchId, clubId);
    // The service may know a match, but none of its balls.
    const known = given(balls) && balls.length ? balls : await this.matches.getLiveScoringTeamsData(matchId, clubId);
    // Three results: undefined when the request failed, true for an answer with content and false
    // for an empty one. Only false blocks an upload.
    this.isKnown = failed(known) ? undefined : given(known);
    this.serviceBalls = given(balls) ? balls : [];
    hide();
  }

  protected async upload(): Promise<void> {
    // True alone skips this, so a new press asks again after a failure and also after a match was
    // found to be unknown.
    if (!this.isKnown) await this.askForMatch();
    // The comparison is strict on purpose: without an answer the value is undefined, and the
    // upload is still tried.
    if (this.isKnown === false) {
      const reason = 'No Fixture available with this ID, Fixture might be deleted or re-created with different ID!';
      this.messages.showError('Oops', reason);
      return;
    }
    if (!this.auth.user().token) {
      // The upload ends here even when the sign-in works; the user has to start it again.
      await this.auth.offerSignIn();
      return;
    }
    const { clubId, matchId, balls } = this.record();
    // The same list goes to the sender and later, with the reply, to `markSaved`. It must not be
    // worked out again in between.
    const sent = unsavedBalls(balls);
    // A ball that was undone here isn't another phone's.
    const { deleted } = await this.stored.read(this.record());
    // The balls of the service and of this device are merged first, without the ones deleted here.
    // Of the balls scored twice only the unsent ones matter, since the others aren't part of this
    // upload.
    const twice = unsavedBalls(scoredTwice(mergeDevice(this.serviceBalls, balls, deleted), balls));
    // The question appears only when there are such balls. A refusal ends the upload before
    // anything is sent.
    if (twice.length && !(await this.messages.confirm('Save Local Balls', COUNT_TWICE, 'Upload', 'Cancel'))) return;
    const hide = this.messages.presentLoading('Uploading Match...');
    const reply = await this.sender.save(sent, matchId, 'regularScoring', clubId);
    hide();
    if (failed(reply)) {
      this.messages.showError('Failed', reply.reason || 'Match Data Not Uploaded! Please Try Again!');
      return;
    }
    // This has to come before `keep`, which stores the updated record with the marked balls.
    this.record.update((record) => ({ ...record, balls: markSaved(record.balls, sent, reply) }));
    // A failed write on the device is ignored, because the service has answered by now and the
    // user should still see the result.
    await this.stored.keep(this.record()).catch(() => undefined);
    void this.left.takeBack();
    // Empty entries of the reply aren't counted: [11, 0, 12] gives 2 balls.
    const count = reply.filter(Boolean).length;
    void this.messages.tell('Success', `Match Data Uploaded Successfully. ${count} Ball(s) Saved.`);
  }

  protected share(): void {
    const record = this.record();
    const title = `${record.teamOneName}-${record.teamTwoName}-${record.matchDate}`;
    // The text holds the whole record, with saved balls as well, directly after the title.
    void this.shareSheet.share({ title, text: title + JSON.stringify(record) });
  }
}
