/*
 * Lets the scorer write a text on a page and adds it to the score book, as a comment on a ball or
 * on the match. The changed book is then entered through the live match.
 */
import { inject, Injectable } from '@angular/core';
import { commentBall, commentMatch } from '../../../cricket/comments';
import { Pages } from '../../../navigation/pages';
import { BallSender } from '../../../services/scoring/ball-sender';
import { LiveMatch } from '../../../services/scoring/live-match';
import { ScoredMatch } from './scored-match';

/** Lets the scorer write comments on a ball or on the match. */
@Injectable()
export class Comments {
  private readonly live = inject(LiveMatch);
  private readonly scored = inject(ScoredMatch);
  private readonly sender = inject(BallSender);
  private readonly pages = inject(Pages);

  async add(data: 'regularMatch' | 'superOver' = 'regularMatch'): Promise<void> {
    const batsmanName = this.scored.nameOf(this.scored.book().crease.batsman);
    const comment = await this.pages.ask('ScoringCommentsPage', { data, batsmanName });
    if (!comment) return;
    const write = comment.matchLevel ? commentMatch : commentBall;
    // The book is read here, after the page has closed, so that the comment joins the book as it
    // is now.
    await this.live.enter(write(this.scored.book(), comment.comments, this.sender.newId));
  }
}
