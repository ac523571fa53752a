// Written and video interpretations and replays. What other areas may use of it.
export { type OfferData, TjInterpretationService } from './tj-interpretation-service';
export { InterpretationListComponent } from './interpretation-list/interpretation-list';
export type { JieduListItem, JieduRaceItem, JieduSimple } from './interpretation-list/jiedu-list-item';
export { ReplayListComponent } from './replays/replay-list';
export type { SnsMsgInfo } from './replays/sns-msg-info';
export { AllVideoJdListComponent } from './videos/all-video-jd-list';
