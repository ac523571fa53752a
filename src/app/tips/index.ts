// Tips: lists, detail, purchase and publishing. What other areas may use of it.
export { listedOdds } from './data/odds-text';
export { hasMore, type PlanInfo, type PlanPlay, type PlanRace } from './data/plan-info';
export { PlanService } from './data/plan-service';
export { expertTab, PLAY_NAMES, PlayTypeCode } from './data/play-types';
export { PlanListComponent } from './plan-list/plan-list';
export { PublishPlanEntryDirective } from './publish/publish-plan-entry';
export { RaceCard } from './detail/race-card';
