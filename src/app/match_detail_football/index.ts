// The page of one football match. What other areas may use of it.
export { MatchStandingFootballComponent } from './live-events/standing/match-standing-football';
// These tabs take the sport, and serve basketball too.
export { MatchExperts } from './experts/match-experts';
export type { MatchInFocus } from './intelligence/intelligence';
export { MatchInformation } from './intelligence/match-information';
export { EuropeOdds } from './odds/list/europe-odds';
export { LineOdds } from './odds/list/line-odds';
