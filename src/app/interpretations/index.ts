// Written and video interpretations and replays. What other areas may use of it.
export { InterpretationListComponent } from './interpretation-list/interpretation-list';
export type { JieduListItem } from './interpretation-list/jiedu-list-item';
export { TjInterpretationService } from './tj-interpretation-service';
export { ReplayListComponent } from './replays/replay-list';
export { ReplayService } from './replays/replay-service';
export type { SnsMsgInfo } from './replays/sns-msg-info';
export { AllVideoJdListComponent } from './videos/all-video-jd-list';
export { VideoCover } from './videos/video-cover';
