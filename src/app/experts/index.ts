// Expert profiles, rankings, follows and subscriptions. What other areas may use of it.
export { CommentScoreComponent } from '@app/ui/experts/comment-score';
export type { ExpertInfo } from '@app/core/experts/expert-info';
export { ExpertService } from '@app/core/experts/expert-service';
export { LevelIcon } from '@app/ui/experts/level-icon';
export { ExpertNoteService } from './notes/expert-note-service';
export { ReaderNote } from '@app/ui/experts/reader-note';
export { ExpertPushService } from '@app/core/experts/expert-push-service';
export { StrengthIconComponent } from '@app/ui/experts/strength-icon';
