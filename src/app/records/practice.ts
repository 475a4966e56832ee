/*
 * Describes practice sessions as data: who takes part, what each player did with bat and ball, and
 * figures over several sessions. Names, batting and bowling sit in separate records under the same
 * player id, so that id is what joins them.
 */
import type { PracticeBallType, PracticeBatting, PracticeBowling } from '../cricket/practice-balls';

export interface PracticeSessionRecord {
  sessionId: number;
  programName: string;
  /** Unset for a team's session. */
  coachName?: string;
  scorer?: string;
  createTime?: string;
  sessionTime?: string;
  noOfPlayers?: number;
  createdBy?: string;
}

/** Names by player id: the players of the session, and all others of the program. */
export interface PracticeSessionInfoRecord {
  playerMap?: Record<string, string>;
  nonSessionPlayers?: Record<string, string>;
}

export interface PracticeBattingRecord extends PracticeBatting {
  name: string;
  profilePic: string;
  ballRecors: { ballType: PracticeBallType; runs: number; commentary: string; outMethod?: string }[];
}

export interface PracticeBowlingRecord extends PracticeBowling {
  name: string;
  profilePic: string;
}

/** Batting and bowling by player id. */
export interface PracticeScorecardRecord {
  /**
   * Both records are required, though either may be empty; the session and its balls may be absent
   * altogether.
   */
  playerBattingsInfo: Record<string, PracticeBattingRecord>;
  playerBowlingsInfo: Record<string, PracticeBowlingRecord>;
  sessionInfo?: PracticeSessionRecord;
  ballBeans?: {
    pitchMap?: string;
    direction?: string;
    /**
     * A number here, while the keys above are texts; indexing still works, as 7 is turned into
     * "7".
     */
    striker: number;
    bowler: number;
    ballType: PracticeBallType;
  }[];
}

export interface PracticePerformanceRecord {
  sessionsCount: number;
  battingSessions: number;
  battingTime: string;
  bowlingSessions: number;
  bowlingTime: string;
  /** By player id. */
  battingStats?: Record<string, PracticeBattingRecord>;
  /**
   * Unlike the batting rows, these carry no name or picture, so a player who has only bowled must
   * be named from elsewhere.
   */
  bowlingStats?: Record<
    string,
    {
      balls: number;
      wicket: number;
      dot: number;
      yorkers: number;
      fullLength: number;
      goodLength: number;
      short: number;
      veryshort: number;
      /**
       * May be unset, like `wide`: use 0 before adding, since undefined + 1 is NaN.
       */
      noBall?: number;
      wide?: number;
      ballRecors: { outMethod?: string }[];
    }
  >;
}
