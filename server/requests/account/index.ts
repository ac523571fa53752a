/*
 * Answers the requests about a user's account, from the puzzle before a login to the user's own
 * record. The state lives in `server.world`; the handlers read a request, ask the world and shape
 * the answer. A code goes out through `sendCode` under a phone and a kind, and a later request has
 * it checked by `users.codes.refuse` under the same two. A login that passes ends in
 * `loginAnswer`, whose token lets `visitor` or `loggedIn` find the user again. Some failures are
 * thrown as `Refusal`, others return as ordinary answers.
 */
import { randomUUID } from 'node:crypto';

import { DAY } from '../../../src/app/core/dates/spans.ts';
import type { UserCenterAnswer } from '../../../src/app/core/root/user-info.ts';
import { decrypt } from '../../decrypt.ts';
import { type Ask, Refusal, type StandIn } from '../../answering.ts';
import { CodeKind } from '../../world/sms-codes.ts';
import type { Article } from '../../world/articles.ts';
import type { Look } from '../../world/looks.ts';
import type { Tip } from '../../world/tips.ts';
import type { User } from '../../world/users.ts';
import { loggedIn, visitor } from '../shared/logged-in.ts';
import { zenqoIdOf } from '../../world/second-ids.ts';

export function account(server: StandIn): void {
  visits(server);
  logins(server);
  registration(server);
  codes(server);
  ownRecord(server);
}

type Users = StandIn['world']['users'];

/** The puzzle before a login, and who is logged in. */
function visits(server: StandIn): void {
  const { users } = server.world;
  // A client that sends a `validatecode` header gets the same value back; a missing or empty one
  // is replaced by a new UUID.
  server.post('/api/ajaxAddLoginCode', ask => ({ isSuccess: true, code: ask.headers.validatecode || randomUUID() }));
  server.get('/api/validate/init', () => users.puzzles.next());
  server.post('/api/validate/check', ({ body }) => {
    // The decrypted text has the form `distance|token|Y`, as the tests build it. A miss leaves the
    // puzzle open for another try until it is reported as used up.
    const outcome = users.puzzles.check(decrypt(body.result));
    if (outcome === 'missed') throw new Refusal('check_error', '拼图没有对齐，请再试一次');
    if (outcome === 'used up') throw new Refusal('need_refresh', '验证失败次数过多');
    return { isSuccess: true, msg: '验证成功' };
  });
  server.post('/api/validate/send', () => ({}));

  server.get('/api/login/check', ask => ({ isSuccess: !!visitor(server, ask) }));
  server.get('/api/login/img', () => server.world.ads.login);
  server.get('/api/user/loginOut', ask => {
    const user = visitor(server, ask);
    if (user) users.lapse(user);
    return { isSuccess: true };
  });
}

/**
 * The rest pattern copies own properties only, so `post` must be one of them and not a method on a
 * prototype; it is then called on the copy.
 */
function logins({ world: { users, coupons }, ...server }: StandIn): void {
  // Meant for a number that has passed its check. It has to look for the user before registering,
  // as only a new one gets the welcome coupons.
  const memberWith = (phone: string): User => {
    const known = users.byPhone(phone);
    const user = known ?? users.register({ phone });
    if (!known) coupons.welcome(user);
    return user;
  };

  server.post('/api/h5/login/', ({ body }) => {
    const user = users.byAccount(text(body.account));
    // An unknown account counts as a wrong password, so both end in the same refusal below.
    const outcome = user ? users.checkPassword(user, decrypt(body.password)) : 'wrong';
    // One of the refusals that arrive as an ordinary answer.
    if (outcome === 'locked') return { isSuccess: false, errorCode: 'locked', errorMsg: '密码错误次数过多，请10分钟后再试' };
    if (!user || outcome === 'wrong') throw new Refusal('pwd_error', '帐号或密码错误');
    return loginAnswer(users, user);
  });
  server.post('/api/phone/login/', ({ body, raw }) => {
    const phone = text(body.phone);
    const reason = users.codes.refuse(phone, CodeKind.login, text(body.code));
    if (reason) {
      // Read after `refuse`, so the miss just made is counted: the first wrong code gives 1 and
      // false, the second gives 2 and true.
      const needCheck = users.codes.wrongTries(phone, CodeKind.login) >= 2;
      return raw.json({ errorCode: 'code_error', errorMsg: 'auth code refused', msg: reason, needCheck }, 400);
    }
    return loginAnswer(users, memberWith(phone));
  });
  server.post('/api/ali/phoneLogin', ({ body }) => {
    if (!text(body.token)) throw new Refusal('token_error', '一键登录已失效');
    // The number of the SIM card, as the carrier would tell it.
    return loginAnswer(users, memberWith('13800000001'));
  });
  const social = (path: string, service: string, field: string): void =>
    server.post(path, ({ body }) => {
      const identity = text(body[field]);
      if (!identity) throw new Refusal('auth_error', '授权已失效');
      return loginAnswer(users, users.bySocial(service, identity));
    });
  social('/api/wx/app/login/', '微信', 'code');
  social('/api/qq/app/login/', 'QQ', 'openId');
  social('/api/wb/app/login/', '微博', 'openId');
}

/**
 * Calls `users.logIn`, so building this answer is itself the login and must come after the checks.
 */
const loginAnswer = (users: Users, user: User): object => ({ isSuccess: true, token: users.logIn(user), headUrl: user.icon });

/** New accounts and forgotten passwords. */
function registration({ world: { users, coupons }, ...server }: StandIn): void {
  server.post('/api/register/', ({ body }) => {
    const phone = text(body.phone);
    if (users.byPhone(phone)) return { success: 0, errorMsg: '该手机号已经被注册' };
    const reason = users.codes.refuse(phone, CodeKind.register, text(body.code));
    if (reason) return { success: 0, errorMsg: reason };
    const user = users.register({ phone, password: decrypt(body.password) });
    coupons.welcome(user);
    return { ...loginAnswer(users, user), success: 1 };
  });

  server.post('/api/retrieve/validCode/', ({ body }) => {
    // `keep` is true here so that the code lasts for the reset, which sends it again and then uses
    // it up.
    checkRetrieval(users, body, true);
    return { isSuccess: true };
  });
  server.post('/api/retrieve/resetPassword/', ({ body }) => {
    const user = checkRetrieval(users, body, false);
    user.password = decrypt(body.password);
    return { isSuccess: true };
  });
}

/**
 * Finds the user by account and checks the code against the phone on record, not the one in the
 * body: the client was given that number in masked form.
 */
function checkRetrieval(users: Users, body: Ask['body'], keep: boolean): User {
  const user = users.byAccount(text(body.account));
  if (!user) throw new Refusal('no_account', '帐号不存在');
  const reason = users.codes.refuse(user.phone, CodeKind.retrieve, text(body.code), keep);
  if (reason) throw new Refusal('code_error', reason);
  return user;
}

function codes(server: StandIn): void {
  const { users } = server.world;
  server.post('/api/authCode/register/send', ({ body }) => {
    const phone = text(body.phone);
    if (users.byPhone(phone)) return { isSuccess: false, errorCode: 'phone_exist', msg: '该手机号已经被注册' };
    return sendCode(users, phone, CodeKind.register);
  });
  // No test for a known number here: `memberWith` registers an unknown one at its login.
  server.post('/api/authCode/login/send', ({ body }) => sendCode(users, text(body.phone), CodeKind.login));
  // Here `phone` may hold an account name. The number goes back with four digits hidden,
  // 13800000001 as 138****0001.
  server.post('/api/authCode/retrieve/send', ({ body }) => {
    const user = users.byAccount(text(body.phone));
    if (!user?.phone) return { isSuccess: false, errorCode: 'no_account', msg: '帐号不存在' };
    // Whoever types an account name must not learn its phone.
    return { ...sendCode(users, user.phone, CodeKind.retrieve), phone: user.phone.replace(/^(\d{3})\d{4}/, '$1****') };
  });
  server.post('/api/authCode/bind/send', ask => {
    const user = loggedIn(server, ask);
    const phone = text(ask.body.phone);
    const owner = users.byPhone(phone);
    // The user's own number passes; a number of another account is refused before a code goes out.
    if (owner && owner !== user) return { isSuccess: false, errorCode: 'phone_exist', msg: '该手机号已被其他帐号绑定' };
    return sendCode(users, phone, CodeKind.phone);
  });
  server.post('/api/authCode/uc/check/send', ask => {
    const { phone } = loggedIn(server, ask);
    return phone ? sendCode(users, phone, CodeKind.phone) : { isSuccess: false, errorCode: 'not_valid', msg: '请先绑定手机号' };
  });
}

/**
 * A number is a 1 and ten more digits. The empty string that `text` makes of a missing phone fails
 * here as well, and nothing is sent.
 */
function sendCode(users: Users, phone: string, kind: number): object {
  if (!/^1\d{10}$/.test(phone)) return { isSuccess: false, errorCode: 'phone_error', msg: '手机号格式错误' };
  users.codes.send(phone, kind);
  return { isSuccess: true };
}

function ownRecord(server: StandIn): void {
  const { users } = server.world;
  server.get('/api/uc/index', ask => {
    const user = loggedIn(server, ask);
    return {
      ...userCenterAnswer(user),
      todayProfit: server.world.settlements.earnedToday(user),
      vipInfo: server.world.memberships.record(user),
      ...newsFor(server.world, user),
      attentionOtherCount: server.world.experts.followedBy(user.memberId).length,
      attentionMeCount: server.world.fans.count(user.memberId),
      showApplyExpert: Number(user.level === 0),
    };
  });
  server.post('/api/uc/modify/nickName', ask => {
    const user = loggedIn(server, ask);
    const nickName = text(ask.body.nickName);
    if (users.all.some(other => other !== user && other.nickName === nickName)) throw new Refusal('nickname_exist', '昵称已被使用');
    user.nickName = nickName;
    return { isSuccess: true, nickName };
  });
}

/** What still runs of all that the user has bought or published. Asked for at every login, so no day of long ago is worked out. */
function newsFor(
  { clock, tips, articles, expertPushes }: StandIn['world'],
  user: User,
): Pick<UserCenterAnswer, 'tjExpertSummary' | 'expertMonthCount'> {
  // A tip or article that can't be found counts as closed, and so does any state from 2 up.
  const isOpen = (tip: Tip | undefined): boolean => !!tip && tips.stateOf(tip) < 2;
  const isToEnd = (article: Article | undefined): boolean => !!article && articles.stateOf(article) < 2;
  const isRecent = ({ time }: Look): boolean => time > clock.now() - 2 * DAY;
  const published = user.level > 0 ? tips.recent(user.qiuFlag, 1).filter(tip => tip.expert.id === user.memberId && isOpen(tip)) : [];
  // The date test comes first, so the state is worked out just for looks of the last two days.
  // `planNo` is a tip's number in one list and an article's id in the other.
  return {
    tjExpertSummary: {
      planCount: published.length,
      lookPlanCount: tips.looksOf(user).filter(look => isRecent(look) && isOpen(tips.byNo(look.planNo))).length,
      lookInterCount: articles.looksOf(user).filter(look => isRecent(look) && isToEnd(articles.byId(look.planNo))).length,
    },
    expertMonthCount: expertPushes.of(user).filter(({ endTime }) => endTime > clock.now()).length,
  };
}

/**
 * Turns anything but a string or number into an empty string, so handlers can treat a missing or
 * nested field like an empty one.
 */
const text = (value: unknown): string => (typeof value === 'string' || typeof value === 'number' ? String(value) : '');

/**
 * Picks the fields by name, so a new field of `User` stays inside until it is added here. The
 * password itself is not answered, just whether one is set; `phoneCheck` needs a phone that is not
 * marked unchecked.
 */
function userCenterAnswer(user: User): UserCenterAnswer {
  const { memberId, account, nickName, describe, level, qiuFlag, phone, icon, certNo, realName, password } = user;
  return {
    userInfo: {
      memberId,
      zenqoId: zenqoIdOf(memberId),
      account,
      nickName,
      describe,
      level,
      qiuFlag,
      phone,
      phoneCheck: !!phone && !user.phoneUnchecked,
      icon,
      certNo,
      realName,
      passwordSet: password ? 1 : 0,
      passwordStrength: password ? 2 : 0,
      registerType: user.registerType ?? 2,
    },
    bindedWX: user.bindedWX,
    ableBalance: user.ableBalance,
    totalBalance: user.totalBalance,
    gildoWallet: { ableBalance: user.coins },
  };
}
