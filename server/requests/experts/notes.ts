import type { NoteCheck } from '../../../src/app/experts/notes/note-types.ts';
import { type Ask, Refusal, type StandIn } from '../../answering.ts';
import type { Note } from '../../world/expert-notes.ts';
import { loggedIn } from '../shared/logged-in.ts';

const PAGE_SIZE = 10;
const EMOJI = /<img width="20px" height="20px" src="?assets\/img\/sns\/zenqo_emoji_\d\d\.png"?( alt="[^"<>]*")?>/g;

/** An expert's inbox. */
export function notes(server: StandIn): void {
  const { clock, expertNotes } = server.world;
  const noteOf = (ask: Ask, id: unknown): Note => {
    const note = expertNotes.of(loggedIn(server, ask)).find(one => String(one.id) === String(id));
    if (!note) throw new Refusal('no_note', '该留言不存在或已删除');
    return note;
  };

  server.get('/api/expert/noteList/:page', ask => {
    const all = expertNotes.of(loggedIn(server, ask));
    const page = Number(ask.path.page);
    const hasNext = all.length > page * PAGE_SIZE;
    return { dataList: all.slice((page - 1) * PAGE_SIZE, page * PAGE_SIZE), hasNext, nextPage: hasNext ? page + 1 : 1 };
  });
  server.get('/api/expert/queryNewExpertNoteCount', ask => {
    const { beginTime } = ask.query;
    const count = expertNotes.of(loggedIn(server, ask)).filter(({ time }) => beginTime && time > Number(beginTime)).length;
    return { isSuccess: true, count, expertMsgCount: count };
  });
  server.get('/api/expert/checkTjInterNote/:id', (ask): NoteCheck => {
    const { nickName, display, reply = 0, replyMessage } = noteOf(ask, ask.path.id);
    return { isSuccess: true, author: nickName, display, reply, replyMessage };
  });
  server.post('/api/expert/replyTjInterNote', ask => {
    const { noteId, content, display } = ask.body;
    // Others read it as markup: emoji are all that may stand in it.
    if (/<(?!br>)/.test(String(content).replace(EMOJI, ''))) return { isSuccess: false };
    Object.assign(noteOf(ask, noteId), { reply: 1, replyMessage: content, replyTimeStr: '刚刚', replyTime: clock.now(), display });
    return { isSuccess: true };
  });
  server.post('/api/expert/changeTjInterNoteDisplay', ask => {
    Object.assign(noteOf(ask, ask.body.noteId), { display: ask.body.display });
    return { isSuccess: true };
  });
}
