// Expert profiles, rankings, follows and subscriptions. What other areas may use of it.
export { CommentScoreComponent } from './comment-score';
export type { ExpertInfo } from './home/expert-info';
export { ExpertService } from './home/expert-service';
export { LevelIcon } from './level-icon';
export { ExpertNoteService } from './notes/expert-note-service';
export { ReaderNote } from './notes/reader-note';
export { ExpertPushService } from './push/expert-push-service';
export { StrengthIconComponent } from './strength-icon';
