/*
 * Registers the routes of a user's own account: feedback, counts, profile, identity, settings and
 * live shows. Handlers find the user through `loggedIn`, read body fields through `text`, and
 * mostly change the user object of the server's world directly. The identity routes share one
 * check of SMS codes, which throws a refusal before anything is changed. The live routes share one
 * choice of matches, so a show can be started just for a match that the listing would offer.
 */
import type { AnchorLiveEntry, LiveMatch } from '../../../src/app/core/user-center/records.ts';
import { decrypt } from '../../decrypt.ts';
import { type Ask, Refusal, type StandIn } from '../../answering.ts';
import { mediaOf } from '../../world/media.ts';
import type { Match } from '../../world/match.ts';
import { CodeKind } from '../../world/sms-codes.ts';
import type { User } from '../../world/users.ts';
import { loggedIn } from '../shared/logged-in.ts';
import { memberIdOf } from '../../world/second-ids.ts';

const PAGE_SIZE = 10;
/**
 * In milliseconds, like the kick-off times and the clock it is compared with.
 */
const HALF_AN_HOUR = 30 * 60 * 1000;

export function userCenter(server: StandIn): void {
  counts(server);
  profile(server);
  identity(server);
  settings(server);
  anchors(server);

  const { feedback } = server.world;
  server.get('/api/uc/feedbackRecored/:page', ask => {
    const all = feedback.of(loggedIn(server, ask));
    // Pages count from 1: page 2 ends at 20 and takes entries 10 to 19, and there is a next page
    // from the 21st entry on.
    const end = Number(ask.path.page) * PAGE_SIZE;
    return { feedbackList: all.slice(end - PAGE_SIZE, end), hasNext: end < all.length };
  });
  server.post('/api/uc/feedback/create', ask => {
    feedback.add(loggedIn(server, ask), text(ask.body.content), text(ask.body.picturePath));
    return { isSuccess: true };
  });
}

function counts(server: StandIn): void {
  const { coupons, experts, fans, setMeals } = server.world;
  server.get('/api/query/couponNum', ask => {
    const user = loggedIn(server, ask);
    return { num: coupons.usable(user).length, setMealNum: setMeals.left(user, 1) };
  });
  // Needs no login, since the member comes from the path. Both counts convert the id with
  // `memberIdOf` first.
  server.get('/api/expert/attention/count/:id', ({ path }) => ({
    isSuccess: true,
    countMe: fans.count(memberIdOf(path.id)),
    countOther: experts.followedBy(memberIdOf(path.id)).length,
  }));
}

function profile(server: StandIn): void {
  const { sentPictures, sports } = server.world;
  server.get('/api/uc/my/leagueList', ask => {
    const { level, qiuFlag } = loggedIn(server, ask);
    // At most six popular leagues of the sport the user covers. Level 0 gets an empty string
    // below, whatever is found here.
    const leagues = sports.leagues.filter(({ hot, sport }) => hot && sport === qiuFlag).slice(0, 6);
    return { leagueList: level > 0 ? leagues.map(({ name }) => name).join(',') : '' };
  });
  server.post('/api/uc/modify/describe', ask => {
    const user = loggedIn(server, ask);
    user.describe = text(ask.body.describe);
    return { isSuccess: true, describe: user.describe };
  });
  // The answers here are JSON text and not objects, for refusals as well, so a caller has to parse
  // them.
  server.post('/api/upload/userIcon', async ask => {
    const user = loggedIn(server, ask);
    // The form carries the file and the id of the member it is meant for.
    const { userIcon, memberId } = await ask.raw.req.parseBody();
    // The token says whose picture it is.
    if (memberId !== String(user.memberId)) return JSON.stringify({ success: false, message: '无权修改他人头像' });
    // The name stays undefined when the field holds no file, and a picture that the store doesn't
    // take ends in the same refusal. The user's icon changes after both hurdles.
    const name = userIcon instanceof File ? sentPictures.add(new Uint8Array(await userIcon.arrayBuffer())) : undefined;
    if (!name) return JSON.stringify({ success: false, message: '请选择图片文件' });
    user.icon = `/pictures/sent/${name}`;
    return JSON.stringify({ success: true, userIconUrl: user.icon });
  });
}

/** What a code or an identity card proves. */
function identity(server: StandIn): void {
  const { users, coupons } = server.world;
  /** An accepted code stays good for the step that follows. */
  const checkCode = (phone: string, code: unknown, keep = false): void => {
    // A reason means the code was refused; no reason means it was accepted. Throwing here lets
    // callers go on without testing a result.
    const reason = users.codes.refuse(phone, CodeKind.phone, text(code), keep);
    if (reason) throw new Refusal('code_error', reason);
  };
  // Binds a phone number, for a first number as well as for a change. It returns the user or
  // throws, so the routes that turn its result into a boolean answer true whenever they answer.
  const takePhone = (ask: Ask): User => {
    const user = loggedIn(server, ask);
    const phone = text(ask.body.phone);
    const owner = users.byPhone(phone);
    // Entering one's own bound number again is allowed.
    if (owner && owner !== user) throw new Refusal('phone_exist', '该手机号已被其他帐号绑定');
    checkCode(phone, ask.body.code);
    // Must come before the assignment below: once the phone is set, a first binding could no
    // longer be told from a change and the welcome coupons would be lost.
    if (!user.phone) coupons.welcome(user);
    return Object.assign(user, { phone, phoneUnchecked: false });
  };

  server.get('/api/uc/modify/checkComplete', ask => {
    const { realName, certNo, phone } = loggedIn(server, ask);
    return { isSuccess: true, code: realName && certNo ? 3 : 1, realName, certNo, phone };
  });
  server.post('/api/uc/modify/userInfoComplete', ask => {
    const user = loggedIn(server, ask);
    const { realName, idCard, verifyCode } = ask.body;
    // Without one the code went to the number that is bound already.
    const phone = text(ask.body.phone) || user.phone;
    // Checked ahead of the code, so a user who is done already doesn't use up an attempt.
    if (user.certNo) throw new Refusal('complete', '您已完成实名认证');
    checkCode(phone, verifyCode, true);
    // What gets stored is the masked form. A name ABC becomes A*C, and a card number of 18
    // characters keeps its first and last four around ten asterisks.
    const masked = {
      realName: text(realName).replace(/(?<=^.)./, '*'),
      certNo: text(idCard).replace(/(?<=^.{4}).+(?=.{4}$)/, '**********'),
    };
    Object.assign(user, masked, { phone, phoneUnchecked: false });
    return { isSuccess: true };
  });

  server.get('/api/uc/phoneChange/index', ask => ({ isSuccess: true, account: loggedIn(server, ask).account }));
  server.post('/api/uc/phoneChange/checkId', ask => {
    const { realName, certNo } = loggedIn(server, ask);
    const same = (typed: unknown, masked: string): boolean => text(typed)[0] === masked[0] && text(typed).slice(-1) === masked.slice(-1);
    // One of the refusals that arrive as an ordinary answer.
    if (!same(ask.body.realName, realName) || !same(ask.body.idCard, certNo)) return { isSuccess: false, errorMsg: '姓名或身份证号不正确' };
    return { isSuccess: true };
  });
  server.post('/api/uc/phoneChange/commitNewPhone', ask => ({ isSuccess: !!takePhone(ask) }));
  server.post('/api/uc/modify/verifyPhone/verifyCode', ask => ({ isSuccess: !!takePhone(ask) }));

  server.post('/api/uc/modify/changePassword/verifyCode', ask => {
    // Asks to keep the code, because the password step that follows checks the same one again in
    // `setPassword`.
    checkCode(loggedIn(server, ask).phone, ask.body.code, true);
    return { isSuccess: true };
  });
  server.post('/api/uc/regiester/pwdSet', ask => setPassword(loggedIn(server, ask), ask));
  server.post('/api/uc/modify/changePassword', ask => {
    const user = loggedIn(server, ask);
    if (text(ask.body.oldPassword) !== user.password) throw new Refusal('pwd_error', '旧密码错误');
    return setPassword(user, ask);
  });
  // Shared by setting a first password and changing one. The code is checked first, so a refusal
  // leaves the old password in place.
  function setPassword(user: User, { body }: Ask): object {
    checkCode(user.phone, body.code);
    user.password = decrypt(body.password);
    return { isSuccess: true };
  }
}

function settings(server: StandIn): void {
  const { users } = server.world;
  // Lives as long as the registered routes and holds the latest save of each member.
  const stored = new Map<number, { id: number; settingType: number; settingJson: string }>();

  server.get('/api/user/account/delete', ask => {
    users.remove(loggedIn(server, ask));
    return { isSuccess: true };
  });
  server.get('/api/uc/setting/get/:type', ask => ({ isSuccess: true, userSetting: stored.get(loggedIn(server, ask).memberId) }));
  // Saving and updating are the same operation. The id derives from the member, 700012 for member
  // 12, so it stays the same from one save to the next.
  const save = (ask: Ask): object => {
    const { memberId } = loggedIn(server, ask);
    const userSetting = { id: 700_000 + memberId, settingType: Number(ask.body.settingType), settingJson: text(ask.body.settingJson) };
    stored.set(memberId, userSetting);
    return { isSuccess: true, userSetting };
  };
  server.post('/api/uc/vmoxSetting/save', save);
  server.post('/api/uc/vmoxSetting/update', save);
}

/** Experts of level 3 and above show matches: of each sport the next one to begin. */
function anchors(server: StandIn): void {
  const { clock, sports, anchorsAtWork } = server.world;
  // At most one match per sport, limited to today's matches with a video that isn't external. Both
  // live routes call it, which keeps the listing and the right to start in step.
  const slotsOf = ({ level }: User): Match[] =>
    ([1, 2] as const).flatMap(sport => {
      const next = sports.matchesOf(sports.today, sport).filter(match => mediaOf(match).is_video && !mediaOf(match).is_external);
      // Prefers the first match that has not begun, then falls back to the last of the list.
      // `flatMap` drops the empty array, so a low level or a day without matches adds no slot.
      return level < 3 ? [] : (next.find(match => sports.stateOf(match) === 0) ?? next.at(-1) ?? []);
    });

  server.get('/api/match/live/matchAndCode', ask => {
    const user = loggedIn(server, ask);
    const liveInfo = slotsOf(user).map((match): AnchorLiveEntry => ({
      id: match.matchId,
      category: match.sport,
      categoryObjectId: match.matchId,
      anchorId: user.memberId,
      rtmpPushUrl: `rtmp://push.example.com/live/${user.memberId}-${match.matchId}`,
      halfhourFlag: match.kickOff - clock.now() < HALF_AN_HOUR,
      [match.sport === 1 ? 'leagueMatch' : 'bkLeagueMatch']: slotMatch(match),
    }));
    return { liveInfo };
  });
  server.get('/api/match/live/startLive', ask => {
    const user = loggedIn(server, ask);
    // `liveId` is the match id that the listing gave out. Searching the user's own slots doubles
    // as the check of the right to show it.
    const match = slotsOf(user).find(({ matchId }) => String(matchId) === ask.query.liveId);
    if (!match) return { success: false, error: '没有该场比赛的直播权限' };
    // Mirrors `halfhourFlag` of the listing: 29 minutes ahead is allowed, exactly 30 is still
    // refused, and a match under way passes because the difference is negative.
    if (match.kickOff - clock.now() >= HALF_AN_HOUR) return { success: false, error: '开赛前半小时才可开播' };
    // Copies the set of anchors, or begins an empty one, and adds this member. Starting twice
    // leaves a single entry.
    anchorsAtWork.set(match.matchId, new Set(anchorsAtWork.get(match.matchId)).add(user.memberId));
    return { success: true };
  });

  function slotMatch(match: Match): LiveMatch {
    // A match without a state counts as not begun here.
    const state = sports.stateOf(match) ?? 0;
    // A finished basketball match is reported as -1 while football keeps 2. The description goes
    // by the original state, since -1 would find no entry.
    return {
      matchStatus: state === 2 && match.sport === 2 ? -1 : state,
      statusDesc: ['未开赛', '进行中', '已完场'][state],
      matchTime: match.kickOff,
      leagueInfo: { nameCnShort: match.league.name },
      homeTeamInfo: { nameCnShort: match.home.name },
      awayTeamInfo: { nameCnShort: match.away.name },
    };
  }
}

/**
 * Numbers and strings become strings; a missing field, an object or a boolean becomes an empty
 * string, so handlers never meet undefined. The constant may stand at the end because handlers run
 * after the module has loaded.
 */
const text = (value: unknown): string => (typeof value === 'string' || typeof value === 'number' ? String(value) : '');
