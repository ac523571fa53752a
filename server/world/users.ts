import { DAY } from '../../src/app/core/dates/spans.ts';
import type { Clock } from './clock.ts';
import { Puzzles } from './puzzles.ts';
import { SmsCodes } from './sms-codes.ts';

export interface Membership {
  /** 4 and above are data memberships, 2 the super membership. */
  vipMemberLevel: number;
  /** 0 in force, 1 on trial, 2 expired. */
  vipStatus: 0 | 1 | 2;
  orderCount: number;
  startTime: number;
  endTime: number;
  vipMemberId: number;
}

export interface User {
  readonly memberId: number;
  readonly account: string;
  phone: string;
  /** The phone was named but never confirmed by a code. */
  phoneUnchecked?: boolean;
  /** How the account came about; those of 1 and 23 have no password. */
  registerType?: number;
  /** Empty until one is set: users who came by SMS code have none. */
  password: string;
  nickName: string;
  describe: string;
  /** The expert grade; 0 for everyone else. */
  level: number;
  /** 1 football, 2 basketball. */
  qiuFlag: 1 | 2;
  realName: string;
  certNo: string;
  bindedWX: string;
  icon: string;
  /** Gold coins, one for a yuan. */
  coins: number;
  /** An expert's earnings: what can be drawn, and all so far. */
  ableBalance: number;
  totalBalance: number;
  vipInfo?: Membership;
  /** Nothing for the sample users, who have been here long. */
  registeredAt?: number;
}

const BLANK = {
  phone: '',
  password: '',
  nickName: '',
  describe: '',
  level: 0,
  qiuFlag: 1 as const,
  realName: '',
  certNo: '',
  bindedWX: '',
  coins: 0,
  ableBalance: 0,
  totalBalance: 0,
};

const MAX_WRONG_PASSWORDS = 5;
const LOCKED_FOR = 10 * 60 * 1000;

/** Everyone with an account. The sample users and their tokens are the same after every restart. */
export class Users {
  readonly codes: SmsCodes;
  readonly puzzles = new Puzzles();
  readonly #clock: Clock;
  readonly #users: User[];
  readonly #lapsed = new Set<string>();
  readonly #wrongPasswords = new Map<number, { count: number; last: number }>();
  readonly #social = new Map<string, User>();

  constructor(clock: Clock, _seed: number) {
    this.#clock = clock;
    this.codes = new SmsCodes(clock);
    this.#users = sampleUsers(clock.now());
  }

  get all(): readonly User[] {
    return this.#users;
  }

  byId(memberId: number): User | undefined {
    return this.#users.find(user => user.memberId === memberId);
  }

  byPhone(phone: string): User | undefined {
    return phone ? this.#users.find(user => user.phone === phone) : undefined;
  }

  /** By phone number or account name, as the login form takes them. */
  byAccount(account: string): User | undefined {
    return this.byPhone(account) ?? this.#users.find(user => user.account === account);
  }

  byToken(token: string | undefined): User | undefined {
    return token && !this.#lapsed.has(token) ? this.#users.find(user => tokenOf(user) === token) : undefined;
  }

  /** Hands out the user's token. */
  logIn(user: User): string {
    const token = tokenOf(user);
    this.#lapsed.delete(token);
    return token;
  }

  /** The user's token stops counting, by a logout or because a test wants a lapsed login. */
  lapse(user: User): void {
    this.#lapsed.add(tokenOf(user));
  }

  /** The account is gone, and its phone is free again. */
  remove(user: User): void {
    this.lapse(user);
    Object.assign(user, { phone: '', account: '', password: '' });
  }

  register(fields: Partial<User>): User {
    const memberId = 100_001 + this.#users.length;
    const user: User = {
      ...BLANK,
      memberId,
      account: `velqo_${memberId}`,
      icon: avatar(memberId),
      registeredAt: this.#clock.now(),
      ...fields,
    };
    this.#users.push(user);
    return user;
  }

  /** The account behind a WeChat, QQ or Weibo identity; the first sign-in makes one. */
  bySocial(service: string, identity: string): User {
    const key = `${service}:${identity}`;
    const user = this.#social.get(key) ?? this.register({ nickName: `${service}用户`, bindedWX: service === '微信' ? identity : '' });
    this.#social.set(key, user);
    return user;
  }

  /** After five wrong passwords in a row even the right one is refused for a while. */
  checkPassword(user: User, password: string): 'right' | 'wrong' | 'locked' {
    const now = this.#clock.now();
    const known = this.#wrongPasswords.get(user.memberId);
    const wrong = known && now - known.last < LOCKED_FOR ? known.count : 0;
    if (wrong >= MAX_WRONG_PASSWORDS) return 'locked';
    if (user.password && user.password === password) {
      this.#wrongPasswords.delete(user.memberId);
      return 'right';
    }
    this.#wrongPasswords.set(user.memberId, { count: wrong + 1, last: now });
    return 'wrong';
  }
}

export const tokenOf = (user: User): string => `sample-token-${user.memberId}`;

const avatar = (memberId: number): string => `/pictures/avatar/${memberId}.svg`;

function sampleUsers(now: number): User[] {
  const samples: Partial<User>[] = [
    {
      account: 'linxiaohai',
      phone: '13800000001',
      password: 'qiumi2026',
      nickName: '看台上的小海',
      coins: 268,
      describe: '周末不看球，等于没过周末',
    },
    {
      account: 'zhoulan',
      phone: '13800000002',
      password: 'qiumi2026',
      nickName: '周岚爱数据',
      coins: 1520,
      vipInfo: { vipMemberLevel: 7, vipStatus: 0, orderCount: 3, startTime: now - 12 * DAY, endTime: now + 18 * DAY, vipMemberId: 9002 },
    },
    {
      account: 'hebinqiang',
      phone: '13800000003',
      password: 'qiumi2026',
      nickName: '老何说球',
      describe: '二十年联赛观察，只说看得懂的比赛',
      level: 4,
      realName: '何*强',
      certNo: '4403**********001X',
      bindedWX: '老何',
      coins: 88,
      ableBalance: 3260.5,
      totalBalance: 6210.5,
    },
    {
      account: 'qiaoyifan',
      phone: '13800000004',
      password: 'qiumi2026',
      nickName: '三分线外乔一帆',
      qiuFlag: 2,
      coins: 12,
      vipInfo: { vipMemberLevel: 7, vipStatus: 2, orderCount: 1, startTime: now - 45 * DAY, endTime: now - 15 * DAY, vipMemberId: 9004 },
    },
    // Came by SMS code: neither password nor nickname, and nothing bought.
    { account: 'velqo_100005', phone: '13800000005' },
    {
      account: 'hongren_lu',
      phone: '13800000006',
      password: 'qiumi2026',
      nickName: '角旗区的陆老师',
      describe: '每单都有理由，输赢都写复盘',
      level: 2,
      realName: '陆*明',
      certNo: '3301**********2217',
      coins: 430,
      ableBalance: 1486.5,
      totalBalance: 5204,
      vipInfo: { vipMemberLevel: 7, vipStatus: 0, orderCount: 1, startTime: now - 20 * DAY, endTime: now + 10 * DAY, vipMemberId: 9006 },
    },
    {
      account: 'shiyanshi_tang',
      phone: '13800000007',
      phoneUnchecked: true,
      password: 'qiumi2026',
      nickName: '唐队看篮球',
      level: 1,
      qiuFlag: 2,
      coins: 6,
      vipInfo: { vipMemberLevel: 7, vipStatus: 2, orderCount: 2, startTime: now - 60 * DAY, endTime: now - 30 * DAY, vipMemberId: 9007 },
    },
    // Came by WeChat: no phone yet.
    { account: 'velqo_100008', nickName: '微信用户', registerType: 23, bindedWX: '夜猫子' },
    {
      account: 'luxiang_wen',
      phone: '13800000009',
      password: 'qiumi2026',
      nickName: '文导放录像',
      describe: '一段录像讲清楚一场比赛',
      level: 14,
      coins: 75,
      ableBalance: 1412,
      totalBalance: 6230,
    },
  ];
  return samples.map((sample, i) => {
    const memberId = 100_001 + i;
    return { ...BLANK, memberId, account: '', icon: avatar(memberId), ...sample };
  });
}
