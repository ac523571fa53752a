// Score lists with live scores. What other areas may use of it.
export * from './data/match-records';
export { MatchScoreService } from './data/match-score-service';
export { SettingService } from './settings/setting-service';
