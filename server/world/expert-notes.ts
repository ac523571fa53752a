/*
 * Keeps the notes that readers send to experts, both an invented backlog and those written while
 * the program runs. The backlog is made at the first request for a user and then kept, and later
 * notes are put in front of it. A written note is also filed under the item shown below the
 * article, so that a change to its display or reply takes effect there too.
 */
import { HOUR } from '../../src/app/core/dates/spans.ts';
import { NoteDisplay, type TjInterNote } from '../../src/app/experts/notes/note-types.ts';
import type { InterNoteItem } from '../../src/app/interpretations/jiedu-info.ts';
import type { Article, Articles } from './articles.ts';
import type { Clock } from './clock.ts';
import type { Experts } from './experts.ts';
import { Random } from './random.ts';
import { noteText } from './tip-texts.ts';
import type { User } from './users.ts';

const COUNT = 26;
const ANSWER = '谢谢支持 <img width="20px" height="20px" src=assets/img/sns/zenqo_emoji_01.png>';

export type Note = TjInterNote & { time: number; replyTime?: number };

/** What readers wrote to the experts among the users, the newest first. */
export class ExpertNotes {
  readonly #clock: Clock;
  readonly #articles: Articles;
  readonly #experts: Experts;
  readonly #notes = new Map<number, Note[]>();
  /** Those that were written here, by how they stand below the article. */
  readonly #written = new Map<InterNoteItem, Note>();

  constructor(clock: Clock, articles: Articles, experts: Experts) {
    this.#experts = experts;
    this.#clock = clock;
    this.#articles = articles;
  }

  /**
   * Hands out the stored array itself, not a copy; receive relies on this when it adds to the
   * front.
   */
  of(user: User): Note[] {
    let notes = this.#notes.get(user.memberId);
    if (!notes) this.#notes.set(user.memberId, (notes = this.#write(user)));
    return notes;
  }

  /** A reader's note on an article reaches its expert, who decides who sees it. */
  receive(expert: User, { id, title }: Article, item: InterNoteItem, text: string): void {
    const time = this.#clock.now();
    const { memberId, nickName, icon, publisherLevel } = item;
    const note: Note = {
      ...{ id: 600_000 + this.#written.size, memberId, nickName, icon, publisherLevel, content: text },
      ...{ time, createTimeStr: timeText(time), interpretationId: id, interpretationTitle: title, display: NoteDisplay.buyers },
    };
    // Asking through of makes the backlog first, so the new note lands on top of it.
    this.of(expert).unshift(note);
    this.#written.set(item, note);
  }

  /**
   * Items are found by identity, so a copy, such as the one withReply returns, counts as unknown
   * and is shown. A hidden note is kept even from its writer; one for buyers is seen by its writer
   * and by whoever may read the article.
   */
  isShown(item: InterNoteItem, reader: User | undefined, mayRead: boolean): boolean {
    const note = this.#written.get(item);
    if (!note || note.display === NoteDisplay.everyone) return true;
    return note.display !== NoteDisplay.hidden && (note.memberId === reader?.memberId || (note.display === NoteDisplay.buyers && mayRead));
  }

  /** With the expert's answer. */
  withReply(item: InterNoteItem): InterNoteItem {
    const { reply, replyTime, replyMessage } = this.#written.get(item) ?? {};
    return reply ? { ...item, reply, replyTime, replyMessage } : item;
  }

  #write({ memberId, level }: User): Note[] {
    // Members of level 0 start without a backlog, though receive can still add to their list.
    if (level === 0) return [];
    const random = new Random(`notes to ${memberId}`);
    const expert = this.#experts.byId(memberId);
    const written = (expert ? this.#articles.by(expert, 14) : []).sort((a, b) => b.publishTime - a.publishTime);
    return Array.from({ length: COUNT }, (_, place): Note => {
      // From 12 minutes ago for place 0 back to 125.2 hours ago for place 25.
      const time = this.#clock.now() - (place * 5 + 0.2) * HOUR;
      // The newest article that was already out when the note was written; without one the id is 0
      // and the title stays undefined.
      const about = written.find(({ publishTime }) => publishTime < time);
      // Place 0 is left out because its answer, dated an hour after the note, would lie 48 minutes
      // in the future.
      const isAnswered = place > 0 && place % 3 === 0;
      const { level: publisherLevel, ...writer } = this.#experts.noteWriter(random);
      return {
        ...writer,
        id: 500_000 + place,
        publisherLevel,
        createTimeStr: timeText(time),
        content: place === 4 ? `${noteText(random)}${'另外想请教一下，您平时是怎么看待盘口临场变化的？'.repeat(3)}` : noteText(random),
        interpretationId: about?.id ?? 0,
        interpretationTitle: about?.title,
        display: place % 5 === 2 ? 0 : 3,
        time,
        ...(isAnswered && { reply: 1, replyMessage: ANSWER, replyTimeStr: timeText(time + HOUR) }),
      };
    });
  }
}

function timeText(time: number): string {
  const date = new Date(time);
  const two = (part: number): string => String(part).padStart(2, '0');
  return `${two(date.getMonth() + 1)}-${two(date.getDate())} ${two(date.getHours())}:${two(date.getMinutes())}`;
}
