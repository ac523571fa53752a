// Expert profiles, rankings, follows and subscriptions. What other areas may use of it.
export { ExpertNoteService } from './notes/expert-note-service';
