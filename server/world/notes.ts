import { HOUR, MINUTE } from '../../src/app/core/dates/spans.ts';
import { NoteDisplay } from '../../src/app/experts/notes/note-types.ts';
import type { Article } from './articles.ts';
import type { Expert } from './experts.ts';
import { Random } from './random.ts';
import { noteText, replyText } from './tip-texts.ts';
import type { Tip } from './tips.ts';
import type { User } from './users.ts';
import type { World } from './world.ts';

const INBOX_DAYS = 4;
const FIRST_ID = 500_000;

/** What a reader wrote below a tip or an interpretation. */
export interface Note {
  id: number;
  memberId: number;
  nickName: string;
  icon: string;
  publisherLevel: number;
  time: number;
  /** As it was typed. */
  content: string;
  /** Of an interpretation: who sees it is for its expert to say. */
  display: number;
  article?: Article;
  /** Some come later: `replyTo` tells what is there. */
  reply?: Reply;
}

interface Reply {
  /** Markup. */
  text: string;
  time: number;
}

interface Text {
  id: number;
  expert: Expert;
  publishTime: number;
  kickOff: number;
  result: 0 | 1 | 2;
}

/** Notes and their answers. They stand below the text, in the inbox of its expert and among the messages of who wrote them. */
export class Notes {
  readonly #world: World;
  readonly #start: number;
  readonly #on = new Map<number, { notes: Note[]; expert: Expert; afterMatch: boolean }>();
  readonly #by = new Map<User, Note[]>();
  #lastId = FIRST_ID;

  constructor(world: World) {
    this.#world = world;
    this.#start = world.clock.now();
  }

  /** The newest first. */
  onTip(tip: Tip): Note[] {
    return this.#shown(this.#of({ ...tip, id: tip.planNo, result: this.#world.tips.resultOf(tip) }));
  }

  on(article: Article): Note[] {
    // What sample users wrote before the start is known once they are.
    for (const [user, { planNo }] of this.#world.articles.looks.known) if (planNo === article.id) this.by(user);
    return this.#shown(this.#ofArticle(article));
  }

  /** What its expert lets a reader see. */
  seenBy(reader: User | undefined, article: Article): Note[] {
    const mayRead = this.#world.articles.mayRead(reader, article);
    return this.on(article).filter(
      ({ display, memberId }) =>
        display === NoteDisplay.everyone ||
        (display !== NoteDisplay.hidden && (memberId === reader?.memberId || (display === NoteDisplay.buyers && mayRead))),
    );
  }

  /** On what an expert has published lately. */
  to(user: User): Note[] {
    const expert = user.level > 0 ? this.#world.experts.byId(user.memberId) : undefined;
    const articles = expert ? this.#world.articles.by(expert, INBOX_DAYS) : [];
    return articles.flatMap(article => this.on(article)).sort((one, other) => other.time - one.time);
  }

  /** Of interpretations; half of those that a sample user had read by the start have one. */
  by(user: User): Note[] {
    let notes = this.#by.get(user);
    if (notes) return notes;
    this.#by.set(user, (notes = []));
    for (const { planNo, time } of this.#world.articles.looksOf(user)) {
      const article = time < this.#start ? this.#world.articles.byId(planNo) : undefined;
      const random = new Random(`note of ${user.memberId} ${planNo}`);
      if (!article || random.chance(0.5)) continue;
      const note = this.#write(user, article, noteText(random), time + 5 * MINUTE);
      if (random.chance(0.8)) note.reply = { text: replyText(random), time: note.time + random.int(1, 4) * HOUR };
    }
    return notes;
  }

  /** Below a tip or an interpretation that someone has opened. */
  byId(id: unknown): { note: Note; expert: Expert } | undefined {
    for (const { notes, expert } of this.#on.values()) {
      const note = notes.find(one => String(one.id) === String(id));
      if (note) return { note, expert };
    }
    return undefined;
  }

  replyTo({ reply }: Note): Reply | undefined {
    return reply && reply.time <= this.#world.clock.now() ? reply : undefined;
  }

  add(user: User, text: Tip | Article, content: string): void {
    const now = this.#world.clock.now();
    if ('id' in text) this.by(user);
    if ('id' in text) this.#write(user, text, content, now);
    else this.#of({ ...text, id: text.planNo, result: 0 }).unshift(this.#note(user, content, now));
  }

  #write(user: User, article: Article, content: string, time: number): Note {
    const note = { ...this.#note(user, content, time), article };
    this.#ofArticle(article).unshift(note);
    this.#by.get(user)?.unshift(note);
    return note;
  }

  #note({ memberId, nickName, account, icon, level }: User, content: string, time: number): Note {
    const writer = { memberId, nickName: nickName || account, icon, publisherLevel: level };
    return { ...writer, id: ++this.#lastId, content, time, display: NoteDisplay.buyers };
  }

  #shown(notes: Note[]): Note[] {
    return notes.filter(({ time }) => time <= this.#world.clock.now()).sort((one, other) => other.time - one.time);
  }

  #ofArticle(article: Article): Note[] {
    return this.#of({ ...article, result: this.#world.articles.resultOf(article) }, article);
  }

  /** Those of readers without an account: some before the match, some when it is settled. */
  #of(text: Text, article?: Article): Note[] {
    let known = this.#on.get(text.id);
    if (!known) this.#on.set(text.id, (known = { notes: this.#readers(text, 'before', article), expert: text.expert, afterMatch: false }));
    if (text.result > 0 && !known.afterMatch) {
      known.afterMatch = true;
      known.notes.push(...this.#readers(text, 'after', article));
    }
    return known.notes;
  }

  #readers({ id, expert, publishTime, kickOff, result }: Text, when: 'before' | 'after', article?: Article): Note[] {
    const random = new Random(`notes ${when} ${id}`);
    const [from, to] = when === 'before' ? [publishTime, kickOff] : [kickOff + 2 * HOUR, kickOff + 8 * HOUR];
    return Array.from({ length: random.int(0, when === 'before' ? 10 : 4) }, (): Note => {
      const { level: publisherLevel, ...writer } = this.#world.experts.noteWriter(random);
      const time = from + (to - from) * random.next();
      const content = noteText(random, when === 'after' ? result : 0);
      const reply = random.chance(0.35) ? { text: replyText(random), time: time + random.int(10, 90) * MINUTE } : undefined;
      // Users who are experts answer themselves.
      const isOwn = !!this.#world.users.byId(expert.id) && time > this.#start - 6 * HOUR;
      return {
        ...{ ...writer, publisherLevel, time, content, article },
        id: ++this.#lastId,
        display: NoteDisplay.buyers,
        reply: isOwn ? undefined : reply,
      };
    });
  }
}
