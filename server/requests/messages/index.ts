import { HOUR } from '../../../src/app/core/dates/spans.ts';
import type { FollowerPage, MessageNum } from '../../../src/app/messages/message-service.ts';
import type { MsgPage } from '../../../src/app/messages/msg-types.ts';
import type { Ask, StandIn } from '../../answering.ts';
import { readerAt } from '../../world/tip-texts.ts';
import type { User } from '../../world/users.ts';
import { loggedIn } from '../shared/logged-in.ts';
import { memberIdOf, zenqoIdOf } from '../../world/second-ids.ts';

const PAGE_SIZE = 10;
const NEW_FANS = 3;
const TIP = 3;

export function messages(server: StandIn): void {
  inbox(server);
  settings(server);
  community(server);
}

function inbox(server: StandIn): void {
  const { world } = server;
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
    const rows = all.slice((page - 1) * PAGE_SIZE, page * PAGE_SIZE);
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
    const expert = (Number(type) === TIP ? world.tips.byNo(id) : world.articles.byId(id))?.expert;
    if (expert) world.experts.follow(loggedIn(server, ask).memberId, expert.id, false);
    return expert ? { isSuccess: true } : { isSuccess: false, errorMsg: '该专家不存在' };
  });
}

function settings(server: StandIn): void {
  const { messages } = server.world;
  server.get('/api/msg/queryMsgConfig', ask => ({ list: messages.switches(loggedIn(server, ask)) }));
  server.post('/api/msg/modifyMsgConfig', ask => {
    messages.turn(loggedIn(server, ask), Number(ask.body.bizType), Number(ask.body.bizStatus) === 1);
    return { isSuccess: true };
  });
}

function community(server: StandIn): void {
  const { clock, experts } = server.world;
  const started = clock.now();
  /** The latest three come while the server runs, the others long before. */
  const followedAt = (place: number): number => started + (place < NEW_FANS ? (NEW_FANS - place) * 10_000 : -place * 5 * HOUR);
  const fansOf = ({ memberId }: User): NonNullable<FollowerPage['dataList']> =>
    Array.from({ length: experts.fansOf(memberId) }, (_, place) => {
      const expert = place % 5 === 1 ? experts.all[place] : undefined;
      const reader = readerAt(place);
      const id = expert?.id ?? reader.memberId;
      const createTimeString = new Date(followedAt(place)).toLocaleString('sv').slice(0, 16);
      return {
        id: zenqoIdOf(id),
        ...pick(expert ?? reader),
        expertLevel: expert?.level ?? 0,
        attention: experts.isFollowed(memberId, id),
        createTimeString,
      };
    }).filter((_, place) => followedAt(place) <= clock.now());

  server.post('/api/sns-new/message/getMessageNum', (ask): MessageNum => {
    const count = experts.fansOf(loggedIn(server, ask).memberId);
    const since = Number(ask.body.followTime);
    const followNum = Array.from({ length: count }, (_, place) => followedAt(place)).filter(
      time => time > since && time <= clock.now(),
    ).length;
    return { commentNum: 0, likeNum: 0, followNum };
  });
  server.post('/api/sns-new/message/attentionMe', (ask): { attentionMeData: FollowerPage } => {
    const fans = fansOf(loggedIn(server, ask));
    const page = Number(ask.body.pageNo);
    const dataList = fans.slice((page - 1) * PAGE_SIZE, page * PAGE_SIZE);
    return { attentionMeData: { dataList, hasNext: fans.length > page * PAGE_SIZE, nextPage: page + 1, totalCount: fans.length } };
  });
  server.get('/api/sns/isFollow', ask => ({
    isFollow: experts.isFollowed(loggedIn(server, ask).memberId, memberIdOf(ask.query.memberId)),
  }));
  server.get('/api/user/sns/checkSnsMemberStatus', ask => {
    loggedIn(server, ask);
    return { userStatus: { scoreLevel: 1, forbidAtClub: 0, memberStatus: 0 } };
  });
}

const pick = ({ nickName, icon }: { nickName: string; icon: string }): { nickName: string; icon: string } => ({ nickName, icon });

/** Some requests send a bare list. */
const listIn = ({ body }: Ask): unknown[] => (Array.isArray(body) ? (body as unknown[]) : []);
