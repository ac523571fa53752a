/*
 * Serves comment threads that are generated on request, not stored: author, age, text and picture
 * are drawn from a Random seeded with the comment's id. Only likes and removals are remembered, in
 * two sets that last as long as this registration. A thread is built first, then stripped of
 * removed answers, then given its likes, so changes made by the other routes show up in the next
 * read.
 */
import type { SnsReplyInfo } from '../../../src/app/interpretations/replays/comments/sns-reply-info.ts';
import { pictureUrl } from '../../pictures/pictures.ts';
import { Refusal, type StandIn } from '../../answering.ts';
import { Random } from '../../world/random.ts';
import { noteText } from '../../world/tip-texts.ts';
import { loggedIn, visitor } from '../shared/logged-in.ts';
import { zenqoIdOf } from '../../world/second-ids.ts';

const ANSWERS = 100;

/** Comments of the community. The answers to comment 7 are 701, 702 and so on. */
export function comments(server: StandIn): void {
  const removed = new Set<number>();
  // Each entry is a member's id, a space and a comment's id, so a member counts once per comment
  // however often the like is sent.
  const likes = new Set<string>();
  // The space before the id matters: without it, comment 7 would also count the likes of comment
  // 17.
  const likesOf = (id: number): number =>
    new Random(`comment likes ${id}`).int(0, 60) + [...likes].filter(like => like.endsWith(` ${id}`)).length;

  // The draws share one Random, so their order is part of the result: a new draw put in between
  // changes all that follow it.
  const comment = (id: number, target?: SnsReplyInfo): SnsReplyInfo => {
    const random = new Random(`comment ${id}`);
    const { memberId, nickName, icon, level } = server.world.experts.noteWriter(random);
    return {
      id,
      memberId: zenqoIdOf(memberId),
      author: nickName,
      headUrl: icon,
      vmoxLevel: level,
      famousFlag: memberId % 5 === 0,
      scoreLevel: memberId % 6,
      publishTime: `${random.int(1, 20)}小时前`,
      content: noteText(random),
      mediaOptionList: random.chance(0.2) ? [{ path: pictureUrl('still', id) }] : [],
      ...(target && { replyTargetId: target.memberId, replyTargetName: target.author }),
    };
  };

  server.get('/api/querySnsNoteDetail/:id', ask => {
    const id = Number(ask.path.id);
    // An id of 0 or one that isn't a number is refused like a removed comment.
    if (!id || removed.has(id)) throw new Refusal('no_comment', '该评论不存在或已删除');
    const user = visitor(server, ask);
    const liked = (one: SnsReplyInfo): SnsReplyInfo => ({
      ...one,
      likeCount: likesOf(one.id),
      hasLike: likes.has(`${user?.memberId} ${one.id}`),
    });
    const random = new Random(`thread ${id}`);
    const answers: SnsReplyInfo[] = [];
    // Places count down, so comment 7 with three answers lists 703, 702, 701. An answer can only
    // reply to the one pushed just before it; the first has none to reply to.
    for (let place = random.int(0, 9); place > 0; place--)
      answers.push(comment(id * ANSWERS + place, random.chance(0.3) ? answers.at(-1) : undefined));
    // Removed answers are dropped after the thread is built. Skipping them in the loop would shift
    // the draws and change who replies to whom.
    const subReply = answers.filter(answer => !removed.has(answer.id)).map(liked);
    return { isSuccess: true, snsMsgReplyVoResponse: { reply: liked(comment(id)), subReply, subReplyCount: subReply.length } };
  });
  server.get('/api/user/sns/likeMsg', ask => {
    const id = Number(ask.query.msgId);
    const like = `${loggedIn(server, ask).memberId} ${id}`;
    if (ask.query.likeFlag === 'true') likes.add(like);
    else likes.delete(like);
    return { isSuccess: true, likeCount: likesOf(id) };
  });
  server.get('/api/user/sns/report', ask => ({ isSuccess: !!loggedIn(server, ask) }));
  server.get('/api/sns/queryThemeInfo', ask => ({
    msgInfo: { id: Number(ask.query.msgId) },
    userStatus: visitor(server, ask)?.memberId === server.world.chat.moderatorId ? 2 : 0,
  }));
  for (const step of ['gagUser', 'pullBlack'])
    server.get(`/api/user/sns/${step}`, ask =>
      loggedIn(server, ask).memberId === server.world.chat.moderatorId ? { isSuccess: true } : { isSuccess: false, msg: '您没有权限' },
    );
  server.get('/api/user/sns/cutPosts', ask => {
    const { memberId } = loggedIn(server, ask);
    const id = Number(ask.query.msgId);
    // The comment is generated again to learn its author. It carries the converted id, so the
    // user's own must be converted before the two are compared.
    if (memberId !== server.world.chat.moderatorId && comment(id).memberId !== zenqoIdOf(memberId))
      return { isSuccess: false, msg: '您没有权限删除该评论' };
    removed.add(id);
    return { isSuccess: true };
  });
}
