// The page of one football match. What other areas may use of it.
export { MatchStandingFootballComponent } from './live-events/standing/match-standing-football';
