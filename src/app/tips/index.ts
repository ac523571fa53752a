// Tips: lists, detail, purchase and publishing. What other areas may use of it.
export { formatCt, type PlayOdds, resetSp } from './data/odds-text';
export { hasMore, type LeagueName, type PlanInfo, type PlanPage, type PlanPlay, type PlanRace, type PlanSubInfo } from './data/plan-info';
export { type PlanFilter, PlanService } from './data/plan-service';
export { expertTab, PLAY_NAMES, PlayTypeCode, sportWord } from './data/play-types';
export { PlanListComponent } from './plan-list/plan-list';
export { PublishPlanEntryDirective } from './publish/publish-plan-entry';
export { RaceCard } from './detail/race-card';
