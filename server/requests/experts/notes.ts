/*
 * Serves the notes readers leave for an expert, with his replies. Reading goes from the logged-in
 * user's notes through row to the client; replying and hiding write onto the note object that
 * noteOf finds. The check of a single note reuses row, so both views agree.
 */
import type { NoteCheck, TjInterNote } from '../../../src/app/experts/notes/note-types.ts';
import { type Ask, Refusal, type StandIn } from '../../answering.ts';
import type { Note } from '../../world/notes.ts';
import { monthAndTime } from '../../world/days.ts';
import { loggedIn } from '../shared/logged-in.ts';
import { pageOf } from '../tips/index.ts';

/**
 * The alt text may hold no quote or angle bracket, so a match cannot run on into a further tag.
 * The g flag makes replace take out each emoji, not just the first.
 */
const EMOJI = /<img width="20px" height="20px" src="?assets\/img\/sns\/zenqo_emoji_\d\d\.png"?( alt="[^"<>]*")?>/g;

/** An expert's inbox. */
export function inbox(server: StandIn): void {
  const { clock, notes } = server.world;
  const noteOf = (ask: Ask, id: unknown): Note => {
    // The search stays within the user's own notes, so another's id is refused like one that does
    // not exist. Ids come from a path or a body, hence the comparison as text.
    const note = notes.to(loggedIn(server, ask)).find(one => String(one.id) === String(id));
    if (!note) throw new Refusal('no_note', '该留言不存在或已删除');
    return note;
  };
  const row = (note: Note): TjInterNote => {
    const { id, memberId, nickName, icon, publisherLevel, content, display, time, article } = note;
    const reply = notes.replyTo(note);
    return {
      ...{ id, memberId, nickName, icon, publisherLevel, content, display, createTimeStr: monthAndTime(time) },
      ...{ interpretationId: article?.id ?? 0, interpretationTitle: article?.title },
      ...(reply && { reply: 1, replyMessage: reply.text, replyTimeStr: monthAndTime(reply.time) }),
    };
  };

  server.get('/api/expert/noteList/:page', ask => pageOf(notes.to(loggedIn(server, ask)), ask, row));
  server.get('/api/expert/queryNewExpertNoteCount', ask => {
    // Without beginTime the count is 0. The comparison is strict: a note of exactly that time is
    // not counted.
    const { beginTime } = ask.query;
    const count = notes.to(loggedIn(server, ask)).filter(({ time }) => beginTime && time > Number(beginTime)).length;
    return { isSuccess: true, count, expertMsgCount: count };
  });
  server.get('/api/expert/checkTjInterNote/:id', (ask): NoteCheck => {
    const { nickName, display, reply = 0, replyMessage } = row(noteOf(ask, ask.path.id));
    return { isSuccess: true, author: nickName, display, reply, replyMessage };
  });
  // A <br> passes as well. The text is checked before the note is looked up, so a refused reply
  // changes nothing.
  server.post('/api/expert/replyTjInterNote', ask => {
    const { noteId, content, display } = ask.body;
    // Others read it as markup: emoji are all that may stand in it.
    if (/<(?!br>)/.test(String(content).replace(EMOJI, ''))) return { isSuccess: false };
    // The text is stored as sent, emoji included; the stripped copy served the check alone. A new
    // reply takes the place of the one before.
    Object.assign(noteOf(ask, noteId), { display, reply: { text: String(content), time: clock.now() } });
    return { isSuccess: true };
  });
  server.post('/api/expert/changeTjInterNoteDisplay', ask => {
    Object.assign(noteOf(ask, ask.body.noteId), { display: ask.body.display });
    return { isSuccess: true };
  });
}
