/*
 * Lets a captain, or an admin, rate the umpires of a match and comment on scorer, venue and other
 * matters. The match comes in as an input and decides which umpires can be rated, which marks are
 * required and whose details are shown. A stored report is read on opening and fills the untouched
 * fields, and saving waits for that read. `record` then joins the answers with the data of the
 * match, and the page closes after a successful save.
 */
import { Component, computed, DestroyRef, inject, input, signal } from '@angular/core';
import { form, FormField, required } from '@angular/forms/signals';
import { IonContent } from '@ionic/angular/ion-content';
import { CollapsibleCard } from '../../../components/collapsible-card';
import { type Fact, Facts } from '../../../components/facts';
import { ChoiceField } from '../../../components/form/choice-field';
import { FormDraft } from '../../../components/form/form-draft';
import { fillUntouched, isRead } from '../../../components/form/late-answers';
import { SaveBar } from '../../../components/form/save-bar';
import { Segments } from '../../../components/form/segments';
import { TextField } from '../../../components/form/text-field';
import { PageHeader } from '../../../components/page-header';
import { getMatchType, getSeriesType } from '../../../cricket/series';
import { Pages } from '../../../navigation/pages';
import { failed, given } from '../../../records/given';
import { sameId } from '../../../records/ids';
import { nameOf } from '../../../records/players';
import type { CaptainMatchReportRecord } from '../../../records/reports';
import type { MatchInfo } from '../../../records/scorecard';
import { AuthProvider } from '../../../services/auth-provider';
import { Changes } from '../../../services/changes';
import { MatchProvider } from '../../../services/match-provider';
import { GlobalProvider } from '../../../state/global-provider';
import { Load } from '../../../state/load';
import { isUnknown } from '../unknown-report';

/**
 * The first value is the end of a field's name: `''` stands for `u1Asses` and `'3'` for
 * `u1Asses3`. The rules of the form and the list of umpires both build the names from it, so the
 * keys must match those in `NO_ANSWERS`.
 */
const CRITERIA = [
  ['', 'Knowledge of Laws'],
  ['1', 'Communication Skills'],
  ['2', 'Time Management'],
  ['3', 'Descision Making'],
] as const;

/** The captain's answers; the other fields of the record belong to the match. */
const NO_ANSWERS = {
  u1Asses: '',
  u1Asses1: '',
  u1Asses2: '',
  u1Asses3: '',
  u1FeedBack: '',
  u2Asses: '',
  u2Asses1: '',
  u2Asses2: '',
  u2Asses3: '',
  u2FeedBack: '',
  rating: '',
  scorerFeedBack: '',
  venueFeedBack: '',
  otherFeedBacks: '',
};
/**
 * Takes the types from the record but makes each answer present, because a form needs a value for
 * every field.
 */
type Answers = Required<Pick<CaptainMatchReportRecord, keyof typeof NO_ANSWERS>>;

/** A captain rates the two umpires of his match. */
@Component({
  selector: 'app-save-captain-match-report-page',
  imports: [ChoiceField, CollapsibleCard, Facts, FormField, IonContent, PageHeader, SaveBar, Segments, TextField],
  templateUrl: './save-captain-match-report-page.html',
  styles: `
    h3 {
      font-size: var(--normal);
    }
    p {
      margin: 4px 0 0;
      color: var(--quiet);
    }
  `,
})
export class SaveCaptainMatchReportPage {
  readonly matchIdDetails = input.required<MatchInfo>();

  private readonly match = inject(MatchProvider);
  private readonly changes = inject(Changes);
  private readonly auth = inject(AuthProvider);
  private readonly global = inject(GlobalProvider);
  private readonly pages = inject(Pages);
  private readonly destroyRef = inject(DestroyRef);

  protected readonly marks = ['1', '2', '3', '4', '5'].map((mark) => ({ value: mark, label: mark }));
  protected readonly ratings = [
    { value: '1', label: 'Both Umpires Equal' },
    { value: '2', label: 'Umpire 1 - Slightly Better' },
    { value: '3', label: 'Umpire 1 - Much Better' },
    { value: '4', label: 'Umpire 2 - Slightly Better' },
    { value: '5', label: 'Umpire 2 - Much Better' },
  ];

  private readonly report = signal<Answers>(NO_ANSWERS);
  protected readonly form = form(this.report, (report) => {
    for (const umpire of ['u1', 'u2'] as const) {
      // A function, because a required input can't be read yet while the fields of the class are
      // set up. It also makes the rule follow a change of the match.
      const when = () => !!umpireNames(this.matchIdDetails())[`${umpire}Name`];
      // With only the first umpire known, the four `u1` marks are required and none of the `u2`
      // marks. Feedback and the overall rating are optional.
      for (const [criterion] of CRITERIA) required(report[`${umpire}Asses${criterion}`], { when });
    }
  });

  /**
   * The key contains the match, so drafts for different matches don't mix: match 12 gives
   * `captain-report-12`. It is a function for the same reason as the condition above.
   */
  protected readonly draft = new FormDraft(this.form, () => `captain-report-${this.matchIdDetails().matchID}`);

  /** Only umpires whose names are known can be rated. */
  protected readonly umpires = computed(() => {
    const { u1Name, u2Name } = umpireNames(this.matchIdDetails());
    // Gives the fields themselves and not their values, so the template can bind to them directly.
    const assessment = (umpire: 'u1' | 'u2') => ({
      criteria: CRITERIA.map(([key, label]) => ({ label, field: this.form[`${umpire}Asses${key}`] })),
      feedback: this.form[`${umpire}FeedBack`],
    });
    const first = { heading: `Umpires Assessment- ${u1Name}`, name: `Umpire1: ${u1Name}`, ...assessment('u1') };
    const second = { heading: `Umpires Assessment-${u2Name}`, name: `Umpire2: ${u2Name}`, ...assessment('u2') };
    // Leaves none, one or two entries. An unknown first umpire doesn't turn the second into the
    // first: his marks still go to the `u2` fields.
    return [...(u1Name ? [first] : []), ...(u2Name ? [second] : [])];
  });

  /** Unset for an admin, who writes the report without being a captain. */
  private readonly captainId = computed(() => {
    const { playerId } = this.auth.user();
    const { teamOneCaptain, teamTwoCaptain } = this.matchIdDetails();
    // A missing id becomes NaN or 0 and fails the first test, so it is never compared with the ids
    // of the captains.
    const isCaptain = Number(playerId) > 0 && [teamOneCaptain, teamTwoCaptain].some((id) => sameId(id, playerId));
    return isCaptain ? playerId : undefined;
  });
  private readonly captain = new Load(() => {
    const playerId = this.captainId();
    // Without a captain there is no player to ask for, so no request is made.
    return playerId === undefined ? undefined : this.match.getPlayerDetails(playerId, this.global.curClubId());
  }).follow();

  protected readonly facts = computed((): Fact[] => {
    const { seriesType, matchType, matchDate, ...match } = this.matchIdDetails();
    const player = this.captain.value()?.player;
    // The captain may play for several teams, so the team is the one that he leads in this match.
    const team = sameId(match.teamOneCaptain, this.captainId()) ? match.teamOneName : match.teamTwoName;
    // Until the player is loaded these values are undefined. The team waits for him too, although
    // it is already known from the match. For an admin the four rows are left out altogether.
    const captain: Fact[] = [
      ['Reporting Team', player && team],
      ["Captain's Name", player && nameOf(player)],
      ["Captain's Email Id", player?.email],
      ["Captain's Mobile Number", player?.contactNo],
    ];
    return [
      ['Division', getSeriesType(seriesType)],
      ['Match', getMatchType(matchType)],
      ['Date', matchDate],
      ...(this.captainId() === undefined ? [] : captain),
    ];
  });

  private readonly stored = new Load(async () => {
    const reply = await this.match.getCaptainMatchReport(this.matchIdDetails().matchID);
    // Fills the form before the reply is handed on, so whoever waits for `stored` finds the
    // answers in place.
    if (given(reply)) fillUntouched(this.form, answersOf(reply));
    // A failure that only means that there is no report yet becomes undefined, so a first report
    // can be written. Other failures are passed on as such.
    return failed(reply) && isUnknown(reply, this.auth) ? undefined : reply;
  }).follow();

  /**
   * The record carries blank answers too, so it is sent only once the stored report counts as
   * read; otherwise blanks could replace answers that the captain never saw. If the read failed,
   * its status is returned in place of a save.
   */
  protected readonly captainMatchReport = async () => {
    const save = async () =>
      (await isRead(this.stored)) ? this.match.saveCaptainMatchReport(this.record()) : this.stored.status();
    const isSaved = await this.changes.make('Umpire Match Report', save, {
      done: 'Umpire Match Report Updated Successfully',
    });
    // The user may have left the page before the report was saved.
    if (isSaved && !this.destroyRef.destroyed) this.pages.back();
  };

  /**
   * Marks for an umpire without a name are left out, since spreading undefined adds nothing, but
   * his feedback is sent in any case.
   */
  private record(): CaptainMatchReportRecord {
    const match = this.matchIdDetails();
    const { u1Name, u2Name } = umpireNames(match);
    const { u1FeedBack, u1Asses, u1Asses1, u1Asses2, u1Asses3, ...others } = this.report();
    // Takes the fields of both umpires away in two steps. What remains in `feedback` is the rating
    // and the comments on scorer, venue and other matters.
    const { u2FeedBack, u2Asses, u2Asses1, u2Asses2, u2Asses3, ...feedback } = others;
    return {
      matchId: match.matchID,
      matchDate: match.matchDate,
      matchType: getMatchType(match.matchType),
      seriesName: match.seriesType,
      // The service knows the captain from the session.
      matchLocation: '',
      cTeamName: '',
      cName: '',
      cEmail: '',
      cPhone: '',
      u1Name,
      u1FeedBack,
      ...(u1Name && { u1Asses, u1Asses1, u1Asses2, u1Asses3 }),
      u2Name,
      u2FeedBack,
      ...(u2Name && { u2Asses, u2Asses1, u2Asses2, u2Asses3 }),
      ...feedback,
    };
  }
}

/**
 * Falls back to the id when the name is missing or empty: id 57 without a name gives `57`, and
 * that umpire can still be rated. With neither a name nor an id the result is undefined, which the
 * form, the list and the record all take as no umpire.
 */
function umpireNames({ umpire1, umpire1Name, umpire2, umpire2Name }: MatchInfo) {
  const name = (id: MatchInfo['umpire1'], known?: string) => known || (id ? String(id) : undefined);
  return { u1Name: name(umpire1, umpire1Name), u2Name: name(umpire2, umpire2Name) };
}

/**
 * Drops the fields that belong to the match, because the form has no place for them. An answer
 * that the report lacks is absent from the result too, hence `Partial`.
 */
function answersOf(report: CaptainMatchReportRecord): Partial<Answers> {
  return Object.fromEntries(Object.entries(report).filter(([key]) => key in NO_ANSWERS));
}
