/** The catalogue, by the name that its scorecard's part goes by. */
export { MatchProvider as ScorecardProvider } from './match-provider';
