// Score lists with live scores. What other areas may use of it.
export * from './data/match-records';
export { MatchDetailService } from './data/match-detail-service';
export { MatchListUtilsService } from './data/match-list-utils-service';
export { MatchScoreService } from './data/match-score-service';
