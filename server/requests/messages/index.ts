/*
 * Registers the requests for a user's messages, the switches that control them, and news about
 * followers. Handlers find the user with `loggedIn` and then read or change the shared `world`, so
 * a change made by one request shows in the next. Ids and numbers arrive as text or loose JSON and
 * are converted before they reach the world. Nothing is kept in these functions themselves.
 */
import type { FollowerPage, MessageNum } from '../../../src/app/messages/message-service.ts';
import type { MsgPage } from '../../../src/app/messages/msg-types.ts';
import type { Ask, StandIn } from '../../answering.ts';
import { dayText, hourText } from '../../world/days.ts';
import { loggedIn } from '../shared/logged-in.ts';
import { memberIdOf, zenqoIdOf } from '../../world/second-ids.ts';

const PAGE_SIZE = 10;
/** As many new fans are counted. */
const MOST_NEW = 100;
/**
 * The `type` for which the id names a tip; with any other, it is looked up among the articles.
 */
const TIP = 3;

export function messages(server: StandIn): void {
  inbox(server);
  settings(server);
  community(server);
}

function inbox(server: StandIn): void {
  const { world } = server;
  // Each kind is counted from its own timestamp. A body that is no list gives no counts, and so a
  // sum of 0, but the login is still checked.
  const counts = (ask: Ask): { commSubType: number; newMsgCount: number }[] => {
    const user = loggedIn(server, ask);
    return (listIn(ask) as { id: string; timestamp: number }[]).map(({ id, timestamp }) => ({
      commSubType: Number(id),
      newMsgCount: world.messages.countSince(user, Number(id), timestamp),
    }));
  };

  server.post('/api/msg/existNewMsg', ask => ({ count: counts(ask).reduce((sum, { newMsgCount }) => sum + newMsgCount, 0) }));
  server.post('/api/msg/queryMsgCount', ask => ({ list: counts(ask) }));
  server.get('/api/msg/queryMsg/:kind/:page', (ask): MsgPage => {
    const all = world.messages.of(loggedIn(server, ask), Number(ask.path.kind));
    const page = Number(ask.path.page);
    // Pages start at 1: page 2 takes rows 10 to 19. With 20 messages in all, `hasNext` is then
    // false, as 20 is not above 20.
    const rows = all.slice((page - 1) * PAGE_SIZE, page * PAGE_SIZE);
    // `kind` and `extra` are taken out of the rows; `extra` is sent beside them, under the title
    // of its message.
    return {
      pageData: { dataList: rows.map(({ kind: _, extra: __, ...row }) => row), hasNext: all.length > page * PAGE_SIZE, nextPage: page + 1 },
      resHeader: '',
      extrasData: Object.fromEntries(rows.map(({ title, extra }) => [title, extra])),
      lastTime: world.clock.now(),
    };
  });
  server.post('/api/msg/batchDisableMsg', ask => {
    world.messages.remove(loggedIn(server, ask), listIn(ask).map(Number));
    return { isSuccess: true };
  });
  server.post('/api/msg/batchDeleteMsg', ask => {
    world.messages.clear(loggedIn(server, ask), listIn(ask).map(Number));
    return { isSuccess: true };
  });
  server.get('/api/msg/asynchronousAddMsgInfo/:id', () => ({ isSuccess: true }));
  server.get('/api/msg/attention', ask => {
    const { id, type } = ask.query;
    // The id belongs to a tip or an article, not to the expert, who is reached through it and then
    // unfollowed.
    const expert = (Number(type) === TIP ? world.tips.byNo(id) : world.articles.byId(id))?.expert;
    if (expert) world.experts.follow(loggedIn(server, ask).memberId, expert.id, false);
    return expert ? { isSuccess: true } : { isSuccess: false, errorMsg: '该专家不存在' };
  });
}

function settings(server: StandIn): void {
  const { messages } = server.world;
  server.get('/api/msg/queryMsgConfig', ask => ({ list: messages.switches(loggedIn(server, ask)) }));
  server.post('/api/msg/modifyMsgConfig', ask => {
    // Only 1 turns a switch on; any other value turns it off.
    messages.turn(loggedIn(server, ask), Number(ask.body.bizType), Number(ask.body.bizStatus) === 1);
    return { isSuccess: true };
  });
}

function community(server: StandIn): void {
  const { experts, fans } = server.world;

  server.post('/api/sns-new/message/getMessageNum', (ask): MessageNum => {
    const since = Number(ask.body.followTime);
    // Looks through the first hundred fans at most. Without a usable `followTime` the comparison
    // is with NaN, and none count as new.
    const followNum = fans.of(loggedIn(server, ask).memberId, 0, MOST_NEW).filter(({ time }) => time > since).length;
    return { commentNum: 0, likeNum: 0, followNum };
  });
  server.post('/api/sns-new/message/attentionMe', (ask): { attentionMeData: FollowerPage } => {
    const { memberId: userId } = loggedIn(server, ask);
    // Page 3 gives an end of 30, so the rows start at 20, and `hasNext` needs more than 30 fans.
    const end = Number(ask.body.pageNo) * PAGE_SIZE;
    const totalCount = fans.count(userId);
    // The id sent out goes through `zenqoIdOf`, while the follow check uses the plain `memberId`.
    const dataList = fans.of(userId, end - PAGE_SIZE, PAGE_SIZE).map(({ memberId, nickName, icon, level, time }) => ({
      ...{ id: zenqoIdOf(memberId), nickName, icon, expertLevel: level },
      attention: experts.isFollowed(userId, memberId),
      createTimeString: `${dayText(time)} ${hourText(time)}`,
    }));
    return { attentionMeData: { dataList, hasNext: totalCount > end, nextPage: Number(ask.body.pageNo) + 1, totalCount } };
  });
  server.get('/api/sns/isFollow', ask => ({
    isFollow: experts.isFollowed(loggedIn(server, ask).memberId, memberIdOf(ask.query.memberId)),
  }));
  server.get('/api/user/sns/checkSnsMemberStatus', ask => {
    loggedIn(server, ask);
    return { userStatus: { scoreLevel: 1, forbidAtClub: 0, memberStatus: 0 } };
  });
}

/** Some requests send a bare list. */
const listIn = ({ body }: Ask): unknown[] => (Array.isArray(body) ? (body as unknown[]) : []);
