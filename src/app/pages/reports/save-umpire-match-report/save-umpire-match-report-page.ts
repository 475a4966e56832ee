import { Component, computed, inject, input, type OnInit, signal } from '@angular/core';
import { form, FormField, required } from '@angular/forms/signals';
import { IonContent } from '@ionic/angular/ion-content';
import { CollapsibleCard } from '../../../components/collapsible-card';
import { type Fact, Facts } from '../../../components/facts';
import { ChoiceField } from '../../../components/form/choice-field';
import { FormDraft } from '../../../components/form/form-draft';
import { fillUntouched } from '../../../components/form/late-answers';
import { SaveBar } from '../../../components/form/save-bar';
import { SwitchRow } from '../../../components/form/switch-row';
import { TextField } from '../../../components/form/text-field';
import { TimeField } from '../../../components/form/time-field';
import { StatusCard } from '../../../components/loading/status-card';
import { PageHeader } from '../../../components/page-header';
import { getMatchType } from '../../../cricket/series';
import { Messages } from '../../../navigation/messages';
import { Pages } from '../../../navigation/pages';
import { pickerTime } from '../../../records/dates';
import { failed, given, isOffline } from '../../../records/given';
import { readReply } from '../../../records/reading';
import type { UmpireMatchReportRecord } from '../../../records/reports';
import { AuthProvider } from '../../../services/auth-provider';
import { Changes } from '../../../services/changes';
import { MatchProvider } from '../../../services/match-provider';
import { Load, OFFLINE } from '../../../state/load';
import { soon } from '../../../state/patience';
import { isUnknown } from '../unknown-report';
import { readAnswers, rescued, type UmpireAnswers, writeAnswers } from './umpire-answers';

const TITLE = 'Umpire Match Report';

const REPORTS = [
  'Report - Delayed Start (Captain)',
  'Report - Over Rate Offence (Captain)',
  'Report - Code of Conduct Violations',
  'Report - Clothing & Equipment Violations',
  'Report - Suspect Bowling Action',
];

type CaptainName = 'teamOneCaptain' | 'teamTwoCaptain';

/** "1" is the best rating. */
const ratings = (...labels: string[]) => labels.map((label, i) => ({ label, value: `${i + 1}` }));
const TEAM_RATINGS = ratings(
  'Well Above Expectations',
  'Above Expectations',
  'Met Expectations',
  'Below Expectations',
  'Well Below Expectations',
);
const GROUND_RATINGS = ratings('Very Satisfied', 'Satisfied', 'Somewhat Satisfied', 'Not Satisfied');

/** An umpire's report about a match: times, incidents, and ratings of the teams and the ground. */
@Component({
  selector: 'app-save-umpire-match-report-page',
  imports: [
    ChoiceField,
    CollapsibleCard,
    Facts,
    FormField,
    IonContent,
    PageHeader,
    SaveBar,
    StatusCard,
    SwitchRow,
    TextField,
    TimeField,
  ],
  templateUrl: './save-umpire-match-report-page.html',
  styleUrl: './save-umpire-match-report-page.css',
})
export class SaveUmpireMatchReportPage implements OnInit {
  /** Unset when the report is opened from the fixture: its match may not exist yet. */
  readonly matchIdDetails = input<number>();
  /** A report that is opened from the match has this id too: the draft is found in both places. */
  readonly fixtureIdDetails = input<number>();

  private readonly auth = inject(AuthProvider);
  private readonly match = inject(MatchProvider);
  private readonly changes = inject(Changes);
  private readonly messages = inject(Messages);
  private readonly pages = inject(Pages);

  protected readonly teamRatings = TEAM_RATINGS;
  protected readonly groundRatings = GROUND_RATINGS;

  protected readonly report = new Load(
    async () => {
      const asked = this.read();
      const isReached = await soon(asked.then((reply) => !isOffline(reply)));
      if (!isReached) this.isCutOff.set(true);
      const reply = await asked;
      // The phone may count as online although nothing gets through.
      if (isOffline(reply)) return OFFLINE;
      if (failed(reply) && !isUnknown(reply, this.auth)) return reply;
      const stored = failed(reply) ? undefined : reply;
      if (!stored) {
        const reason = failed(reply) && reply.reason;
        this.messages.showError(TITLE, reason || 'Nothing is stored for this match yet.');
      }
      fillUntouched(this.form, readAnswers(stored));
      return { stored };
    },
    () => this.messages.showError(TITLE, 'we are unable to load the Umpire Match Report, please try again'),
  ).follow();
  /** True when the service could not be reached, or has let the umpire wait. */
  private readonly isCutOff = signal(false);
  /** Without a network the umpire can fill in the form too: the stored report is read again before it is replaced. */
  protected readonly isOpen = computed(() => !!this.report.value() || (this.isCutOff() && this.auth.isAuthenticated()));
  /** For the facts of the match, which may be null. The answers go back as they came, so `report` isn't changed. */
  private readonly stored = computed((): UmpireMatchReportRecord => {
    const copy = structuredClone(this.report.value()?.stored ?? {});
    readReply(copy);
    return copy;
  });

  private readonly answers = signal(readAnswers());
  protected readonly form = form(this.answers, (report) => {
    for (const { values1, values2 } of [report.innings1, report.innings2]) {
      required(values1);
      required(values2);
    }
    const { asses, asses1, asses2, asses3, asses4, asses5, asses6, asses7 } = report;
    for (const rating of [asses, asses2, asses4, asses5, asses6, asses7]) required(rating);
    required(asses1, { when: () => this.hasCaptain('teamOneCaptain') });
    required(asses3, { when: () => this.hasCaptain('teamTwoCaptain') });
  });

  protected readonly draft = new FormDraft(this.form, () =>
    this.isOpen() ? `umpire-report-${this.fixtureIdDetails() ?? `match-${this.matchIdDetails()}`}` : undefined,
  );

  protected readonly innings = computed(() => {
    const { form } = this;
    return ([1, 2] as const).map((number) => ({
      name: number === 1 ? '1st Innings' : '2nd Innings',
      start: () => this.startOf(number),
      times: [
        { heading: '', label: 'Innings', slots: [form[`innings${number}`]] },
        { heading: 'Intervals / Breaks', label: 'Interval', slots: [...form[`interval${number}`]] },
        {
          heading: 'Interruption Times & Reschedule Times',
          label: 'Interrupt',
          slots: [...form[`interrupt${number}`]],
        },
      ],
      allowances: [...form[`Allowances${number}`]],
      // The service lists the incidents of both innings by turns.
      reports: REPORTS.map((label, i) => ({ label, incident: form.incidents[2 * i + number - 1]! })),
    }));
  });

  /** The start of an innings, or its likely start, if known. */
  private startOf(number: 1 | 2): string {
    const { innings1, innings2 } = this.answers();
    const first = innings1.values1 || pickerTime(this.stored().scheduleTime);
    return number === 1 ? first : innings2.values1 || innings1.values2 || first;
  }

  /** Nobody rates a captain whose name the service doesn't know. Until the report is there, both are asked for. */
  private hasCaptain(captain: CaptainName): boolean {
    return !this.report.value()?.stored || !!this.stored()[captain];
  }

  /** The people who are most often named in an incident. */
  protected readonly likely = computed(() => {
    const { team1Name, teamOneCaptain, team2Name, teamTwoCaptain } = this.stored();
    const known = (...names: (string | undefined)[]) => names.filter((name) => name !== undefined);
    return { teams: known(team1Name, team2Name), names: known(teamOneCaptain, teamTwoCaptain) };
  });

  protected readonly teams = computed(() => {
    const { form } = this;
    const { team1Name, team2Name } = this.stored();
    const captain = (side: string, name: CaptainName, rating: typeof form.asses1) =>
      this.hasCaptain(name) ? [{ label: `${side} Team Captain - ${this.stored()[name] ?? ''}`, rating }] : [];
    return [
      { label: `Home Team- ${team1Name ?? ''}`, rating: form.asses },
      ...captain('Home', 'teamOneCaptain', form.asses1),
      { label: `Away Team - ${team2Name ?? ''}`, rating: form.asses2 },
      ...captain('Away', 'teamTwoCaptain', form.asses3),
    ];
  });
  protected readonly ground = [
    { label: 'Pitch Crease Marking', rating: this.form.asses4 },
    { label: 'Outer Circle (30 yrd) Marking', rating: this.form.asses5 },
    { label: 'Boundary Marking', rating: this.form.asses6 },
    { label: 'Sight Screen Satisfaction', rating: this.form.asses7 },
  ];

  protected readonly facts = computed(() => {
    const match = this.stored();
    return {
      details: [
        ['Division', match.division],
        ['Venue', match.venue],
        ['Home Team', match.team1Name],
        ['Home Team Captain', match.teamOneCaptain],
        ['Scheduled Match Date', match.matchDate],
        ['Scheduled Match Time', match.scheduleTime],
        ['Away Team', match.team2Name],
        ['Away Team Captain', match.teamTwoCaptain],
      ],
      officials: [
        ['Umpire 1', match.umpire1Name],
        ['Umpire 1 Email', match.umpire1Email],
        ['Scorer Name', match.scorerName],
        ['Scorer Email', match.scorerEmail],
        ['Umpire 2', match.umpire2Name],
        ['Umpire 2 Email', match.umpire2Email],
      ],
      summary: [
        ['Toss Won By', match.tossWon],
        ['Match Type', getMatchType(match.matchType)],
        ['DLS Used', match.dlsUsed],
        ['Overs-1st Innings', match.teamOneOvers],
        ['Home Team Total Score', match.teamOneTotal],
        ['Home Team Points', match.teamOnePoints],
        ['Result', match.result],
        ['Overs Reduced', match.oversReduced],
        ['Target Reduced', match.revisedTarget],
        ['Overs-2nd Innings', match.teamTwoOvers],
        ['Away Team Total Score', match.teamTwoTotal],
        ['Away Team Points', match.teamTwoPoints],
      ],
    } satisfies Record<string, Fact[]>;
  });

  ngOnInit(): void {
    if (this.ids().every((id) => id === undefined)) this.pages.leaveBareLink();
  }

  protected readonly updateUmpireMatchReport = async () => {
    const isSaved = await this.changes.make(TITLE, () => this.save(), {
      done: 'Umpire Match Report Updated Successfully',
      failed: 'we are unable to save the Umpire Match Report, please try again',
    });
    // When the user has opened another page meanwhile, it stays open.
    if (isSaved && this.pages.isInFront('SaveUmpireMatchReportPage')) this.pages.back();
  };

  private async save() {
    // The other umpire may have saved his answers meanwhile. They stay, except for those that this umpire has changed
    // too.
    const now = await this.read();
    if (failed(now) && !isUnknown(now, this.auth)) return now;
    const before = failed(now) ? undefined : now;
    fillUntouched(this.form, readAnswers(before));
    const sent = this.answers();
    const isSaved = await this.send(sent, before);
    if (failed(isSaved)) return isSaved;

    // When both save in the same moment, the later report has replaced the earlier one.
    const after = await soon(this.read());
    const report = given(after) && rescued(sent, readAnswers(before), readAnswers(after));
    return report ? this.send(report, after) : isSaved;
  }

  private async read() {
    const ids = this.ids();
    await this.auth.settled();
    return this.match.getUmpireMatchReport(...ids);
  }

  private send(answers: UmpireAnswers, stored: UmpireMatchReportRecord | undefined) {
    const [matchId, fixtureId] = this.ids();
    return this.match.saveUmpireMatchReport({ matchId, ...writeAnswers(answers, stored) }, matchId, fixtureId);
  }

  /** Requests name the match, or its fixture when the report was opened there. */
  private ids() {
    const matchId = this.matchIdDetails();
    return [matchId, matchId === undefined ? this.fixtureIdDetails() : undefined] as const;
  }
}
