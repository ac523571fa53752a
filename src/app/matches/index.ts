// Score lists with live scores. What other areas may use of it.
export * from './data/match-records';
export { BkMatchListItemComponent } from './basketball/bk-match-list-item';
export { LiveListService } from './data/live-list-service';
export { MatchDetailService } from './data/match-detail-service';
export { MatchListUtilsService } from './data/match-list-utils-service';
export { MatchScoreService } from './data/match-score-service';
export { checkLiveMatchs } from './list/live-matches';
export { MatchStar } from './data/match-star';
export { FtMatchListItemComponent } from './football/ft-match-list-item';
export { SettingService } from './settings/setting-service';
