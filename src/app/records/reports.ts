import type { Id } from './ids';

/** Start and end, or interruption and resumption: "9:05 AM". */
export interface TimeSlot {
  values1: string;
  values2: string;
}

export interface UmpireIncident {
  /** "1" to "10"; empty when the report isn't ticked. */
  incidentType: string;
  name: string;
  team: string;
  time: string;
  over: string;
  offence: string;
  desc: string;
}

/** What the umpire fills in. Ratings are "1", the best, to "5". */
export interface UmpireMatchReportAnswers {
  matchId?: number;
  /** In this order: the home team, its captain, the away team, its captain. */
  asses: string;
  asses1: string;
  asses2: string;
  asses3: string;
  /** In this order: crease marking, outer circle, boundary, sight screens. Marks up to "4". */
  asses4: string;
  asses5: string;
  asses6: string;
  asses7: string;
  otherMatters: string;
  groundCondition: string;
  innings1: TimeSlot;
  innings2: TimeSlot;
  interval1: TimeSlot[];
  interval2: TimeSlot[];
  Allowances1: { values1: string }[];
  Allowances2: { values1: string }[];
  interrupt1: TimeSlot[];
  interrupt2: TimeSlot[];
  incidents: UmpireIncident[];
}

export interface UmpireMatchReportRecord extends Partial<UmpireMatchReportAnswers> {
  division?: string;
  venue?: string;
  team1Name?: string;
  teamOneCaptain?: string;
  team2Name?: string;
  teamTwoCaptain?: string;
  matchDate?: string;
  scheduleTime?: string;
  umpire1Name?: string;
  umpire1Email?: string;
  umpire2Name?: string;
  umpire2Email?: string;
  scorerName?: string;
  scorerEmail?: string;
  tossWon?: string;
  matchType?: string;
  dlsUsed?: string;
  teamOneOvers?: number | string;
  teamOneTotal?: number | string;
  teamOnePoints?: number | string;
  teamTwoOvers?: number | string;
  teamTwoTotal?: number | string;
  teamTwoPoints?: number | string;
  result?: string;
  oversReduced?: number | string;
  revisedTarget?: number | string;
}

/**
 * A captain's view of the two umpires, each rated "1" to "5" on laws, communication, time and decisions. An umpire whose
 * name isn't known has no marks.
 */
export interface CaptainMatchReportRecord {
  matchId: number;
  matchDate?: string;
  matchType?: string;
  seriesName: string;
  matchLocation: string;
  cTeamName: string;
  cName: string;
  cEmail: string;
  cPhone: string;
  u1Name?: string;
  u1FeedBack: string;
  u1Asses?: Id;
  u1Asses1?: Id;
  u1Asses2?: Id;
  u1Asses3?: Id;
  u2Name?: string;
  u2FeedBack: string;
  u2Asses?: Id;
  u2Asses1?: Id;
  u2Asses2?: Id;
  u2Asses3?: Id;
  rating: Id;
  scorerFeedBack: string;
  venueFeedBack: string;
  otherFeedBacks: string;
}
