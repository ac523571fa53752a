// Expert profiles, rankings, follows and subscriptions. What other areas may use of it.
export { CommentScoreComponent } from './comment-score';
export { LevelIcon } from './level-icon';
export { ExpertNoteService } from './notes/expert-note-service';
export { StrengthIconComponent } from './strength-icon';
