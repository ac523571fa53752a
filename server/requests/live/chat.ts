/*
 * Serves what surrounds a match while it is watched: the chat room, checks on speech, members,
 * support for the teams, odds in play and a recommended article. An app asks for the room first,
 * which names the host for the socket, and then talks through that socket. Rooms, bans, votes and
 * reports are held by the chat of the world, which the socket and the plain requests share, so a
 * ban set by one request shows in the next check of speech.
 */
import { type RawData, WebSocketServer } from 'ws';

import type { SportsAnswer } from '../../../src/app/core/http/answers.ts';
import type { RollOddsData } from '../../../src/app/live/chat/data-box/timely-score-data.ts';
import type { RecoRace } from '../../../src/app/live/chat/reco/reco-race.ts';
import type { ChatMessage } from '../../../src/app/live/chat/room/chat-message.ts';
import type { RoomInfo } from '../../../src/app/live/chat/room/room-connection.ts';
import type { SpeechCheck } from '../../../src/app/live/chat/room/chat-sending.ts';
import type { ChatConfig } from '../../../src/app/live/chat/settings/chat-config-service.ts';
import { DAY } from '../../../src/app/core/dates/spans.ts';
import { Refusal, type StandIn } from '../../answering.ts';
import { OVERTIME } from '../../world/basketball-play.ts';
import { ANCHOR_ROOM, type Guest } from '../../world/chat.ts';
import { ballLine } from '../shared/match-rows.ts';
import { loggedIn, visitor } from '../shared/logged-in.ts';

export function chat(server: StandIn): void {
  room(server);
  speech(server);
  members(server);
  support(server);
  oddsInPlay(server);
  recommended(server);
}

function room({ world: { chat }, ...server }: StandIn): void {
  server.sports('getChatroomInfoApi', ({ body, headers }): SportsAnswer & Partial<RoomInfo> => {
    const room = chat.room(String(body.roomType), String(body.roomTypeId));
    // A room without a match is refused, unless it is the room of an anchor, which needs none.
    if (!room.match && Number(body.roomType) !== ANCHOR_ROOM) return { code: '2', msg: '聊天室不存在' };
    return {
      code: '1',
      msg: '',
      status: 1,
      roomId: room.id,
      domain: headers.host,
      online: chat.online(room),
      userInfoList: chat.usersOf(room),
      msgList: body.needNearMsgList ? room.history : [],
    };
  });

  // With noServer it opens no port and waits for upgrades handed to it. A message above 64 KiB
  // makes ws close the connection.
  const sockets = new WebSocketServer({ noServer: true, maxPayload: 64 * 1024 });
  server.socket('/chatroomServer/', (request, socket, head) => {
    sockets.handleUpgrade(request, socket, head, phone => {
      // This one object stands for the connection in enter, receive and leave, so all three must
      // be given the same instance.
      const guest: Guest = { send: frame => phone.send(JSON.stringify(frame)), drop: () => phone.terminate() };
      chat.enter(decodeURIComponent(request.url?.split('/').at(-1) ?? ''), guest);
      phone.on('message', data => {
        const frame = frameIn(data);
        if (frame) chat.receive(guest, frame);
      });
      // An error event without a listener would be thrown and could end the process. Leaving the
      // room is not done here, because ws emits close after an error.
      phone.on('error', error => console.warn(error.message));
      phone.on('close', () => chat.leave(guest));
    });
  });
}

/**
 * Returns undefined for anything that is not a chat frame, and the caller then ignores the message
 * and keeps the connection. The text "null" is valid JSON, hence the optional access. Only ctType
 * and ct are checked, so the other fields may still be missing or of another type.
 */
function frameIn(data: RawData): ChatMessage | undefined {
  try {
    const frame = JSON.parse((data as Buffer).toString()) as ChatMessage | null;
    return typeof frame?.ctType === 'number' && typeof frame.ct === 'string' ? frame : undefined;
  } catch {
    return undefined;
  }
}

function speech({ world: { chat }, ...server }: StandIn): void {
  // The ban is sent as 1 or 0. A banned user still gets isAllowedSpeak 1, so the app has to look
  // at banned.
  server.sports('getChatroomUserContentApi', ({ body }): SportsAnswer & SpeechCheck => ({
    code: '1',
    msg: '',
    banned: Number(chat.banned.has(Number(body.userId))),
    megSet: chat.wrongWords(String(body.ct)),
    allowType: 0,
    isAllowedSpeak: 1,
    description: '',
  }));
  server.get('/api/chat/config/json', (): ChatConfig => ({
    quick: [
      '加油加油！',
      '好球！',
      '这球有了',
      '裁判看不见吗',
      '稳住，我们能赢',
      '换人吧教练',
      '今天手气不错',
      '各位晚上好，刚下班赶来看球',
    ],
    giftConfig: {
      flower: { code: '>=1', text: '人人可送' },
      clap: { code: '>=1', text: '人人可送' },
      horn: { code: '>=5', text: 'Lv.5' },
      whistle: { code: '>=10', text: 'Lv.10' },
      hoop: { code: '>=10', text: 'Lv.10' },
      boot: { code: '>=20', text: 'Lv.20' },
      sneaker: { code: '>=20', text: 'Lv.20' },
      glove: { code: '>=30', text: 'Lv.30' },
      ring: { code: '>=30', text: 'Lv.30' },
      cup: { code: '>=50', text: 'Lv.50' },
      rocket: { code: '>=80', text: 'Lv.80' },
    },
  }));
}

function members(standIn: StandIn): void {
  const { world, ...server } = standIn;
  const { chat, users, clock } = world;
  // The level follows from the member's number and so stays the same: member 12 has 12 % 7 = 5,
  // times 6 = 30. The highest is 36.
  server.get('/api/query/chatroomMemberLevel', ask => ({ isSuccess: true, memberLevel: (loggedIn(standIn, ask).memberId % 7) * 6 }));
  server.get('/api/char/userStatus/:id', ({ path }) => ({ charUser: { status: Number(path.id) === chat.moderatorId ? 2 : 1 } }));
  server.get('/api/query/registerTime', ({ query }) => {
    const id = Number(query.memberId);
    // Written as a negation so that NaN, from a missing or unreadable id, is refused along with
    // zero and negative numbers.
    if (!(id > 0)) throw new Refusal('no_member', '用户不存在');
    // No user is looked up. The date lies 30 to 1029 days before now, 35 days for member 5, and
    // moves along with the clock.
    return { time: clock.now() - ((id % 1000) + 30) * DAY };
  });
  server.post('/api/char/chatOperateForbiddenWords', ask => {
    // Who bans is told by the login, whatever the request says.
    const isModerator = loggedIn(standIn, ask).memberId === chat.moderatorId;
    // Anyone else changes nothing and gets result false, not a refusal. The ban needs only a
    // number, while status 1 also calls lapse, which needs a user that exists.
    if (isModerator) chat.ban(Number(ask.body.userId));
    const banned = users.byId(Number(ask.body.userId));
    if (isModerator && banned && Number(ask.body.status) === 1) users.lapse(banned);
    return { result: isModerator };
  });
  server.post('/api/chat/feedback/create', ask => {
    // Called for its check alone; the report is stored without its sender.
    loggedIn(standIn, ask);
    chat.reports.push(String(ask.body.content));
    return { isSuccess: true };
  });
}

function support(standIn: StandIn): void {
  const { world, ...server } = standIn;
  const { chat, sports } = world;
  server.get('/api/match/chat/support/info', ask => {
    const match = sports.matchById(ask.query.matchId);
    return match ? { isSuccess: true, data: chat.support(match, visitor(standIn, ask)) } : { isSuccess: false, errorMsg: '比赛不存在' };
  });
  server.get('/api/match/chat/team/support', ask => {
    const user = loggedIn(standIn, ask);
    const match = sports.matchById(ask.query.matchId);
    // A vote counts only for one of the two sides of this match. An unknown match leaves both
    // sides undefined, which no number equals.
    const team = [match?.home, match?.away].find(side => side?.id === Number(ask.query.teamId));
    if (!match || !team) return { isSuccess: false, errorMsg: '球队不存在' };
    chat.vote(match, user, team.id);
    // The support is read after the vote, so the answer can already include it.
    return { isSuccess: true, data: chat.support(match, user) };
  });
}

/** Some matches have none. */
function oddsInPlay({ world: { sports }, ...server }: StandIn): void {
  // Both names share one handler, and the sport is taken from the match, not from the name that
  // was called.
  for (const apiName of ['getRollOdds', 'getBkRollOdds']) {
    server.sports(apiName, ({ body }): SportsAnswer & RollOddsData => {
      const match = sports.matchById(body.matchId);
      const odds = match && sports.oddsNow(match);
      // Having no odds is an ordinary answer with code 1; isShow 0 tells the app to show nothing.
      if (!match || !odds) return { code: '1', msg: '', isShow: 0 };
      const { clock, status } = sports.board(match);
      const minute = match.sport === 1 ? clock : basketballMinute(clock, status, match.league.quarter);
      const kind = Number(body.oddsType);
      const isFootball = match.sport === 1;
      const [first = 0, second = 0, third = 0] = odds.europe;
      const [home, line, away] = odds.handicap;
      const [more, total, fewer] = odds.total;
      // In basketball the sign is turned round: a line of 5.5 is sent as "-5.5".
      const ball = (value: number): string => (isFootball ? ballLine(value) : String(-value));
      // The totals are kind 3 in football but 2 in basketball. Kind 1 means win, draw or loss in
      // football only; whatever else is asked gets the handicap.
      const shown =
        kind === (isFootball ? 3 : 2)
          ? { bigOdds: more.toFixed(2), handicap: isFootball ? ballLine(total) : String(total), smallOdds: fewer.toFixed(2) }
          : isFootball && kind === 1
            ? { homeWin: first.toFixed(2), draw: second.toFixed(2), awayWin: third.toFixed(2) }
            : { homeWin: home.toFixed(2), handicap: ball(line), awayWin: away.toFixed(2) };
      return { code: '1', msg: '', isShow: 1, time: minute, matchStatus: status, ...shown };
    });
  }
}

/** The minute of play, from what is left of the period. */
function basketballMinute(clock: string, status: number, quarter: number): string {
  // Quarters of 12 minutes with "7:30" left in the second give 24 - 7 = 17, since parseInt stops
  // at the colon. Status 5 is the first overtime and adds one OVERTIME to four full quarters. An
  // unreadable clock counts as 0 left, and the result is at least 1.
  const overtimes = Math.max(0, status - 4);
  const end = quarter * Math.min(status, 4) + OVERTIME * overtimes;
  return String(Math.max(1, end - (parseInt(clock) || 0)));
}

/** Every other anchor recommends what he has written on a match to come. */
function recommended({ world: { articles, experts, sports }, ...server }: StandIn): void {
  server.get('/api/match/live/reco/jiedu', ({ query }) => {
    const anchor = experts.all.find(({ id }) => id === Number(query.memberId));
    // Articles without single picks are passed over, because the card is built from the matches of
    // the picks.
    const article = anchor && articles.by(anchor, 1).find(one => one.picks.length > 0 && articles.stateOf(one) === 0);
    // Experts with an odd id recommend nothing. The answer is still a success, with jiedu null.
    if (!article || article.expert.id % 2) return { isSuccess: true, jiedu: null };
    const raceList = article.picks.map(({ match }): RecoRace => ({
      matchTime: match.kickOff,
      matchShortName: match.league.name,
      matchName: match.league.name,
      raceType: match.sport,
      homeTeam: match.home.name,
      guestTeam: match.away.name,
      status: Number(sports.isOn(match)),
      wholeScore: null,
    }));
    const tjInterpretationSimple = { id: article.id, title: article.title };
    return { isSuccess: true, jiedu: { jdType: 1, vmoxMember: { icon: anchor.icon }, tjInterpretationSimple, raceList } };
  });
}
