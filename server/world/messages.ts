import { DAY, HOUR, MINUTE, SECOND } from '../../src/app/core/dates/spans.ts';
import type { MsgExtra, MsgInfo } from '../../src/app/messages/msg-types.ts';
import { escaped } from '../escaped.ts';
import { pictureUrl } from '../pictures/pictures.ts';
import type { Article } from './articles.ts';
import { FREE, TOP_UP_GIFT, UNUSED } from './coupons.ts';
import { monthAndTime } from './days.ts';
import type { Expert } from './experts.ts';
import { Random } from './random.ts';
import { readerAt } from './tip-texts.ts';
import type { User } from './users.ts';
import type { World } from './world.ts';

/** Messages of each kind that lie there already. */
const HISTORY = 23;
/** When further ones arrive after the user's first look: what comes after the first count is new. */
const ARRIVALS = [20 * SECOND, 90 * SECOND, 6 * MINUTE, 20 * MINUTE, HOUR];

/** Where a message leads: a tip, an interpretation, a new monthly order; and the app's own number of the coupons. */
const TIP = 3;
const ARTICLE = 8;
const ORDER_ANEW = 43;
const COUPONS = '110';
/** So many signs of a tip's reason are told to everyone. */
const LEAD = 30;

export type Message = MsgInfo & { kind: number; extra?: MsgExtra };
type Draft = Omit<Message, 'id' | 'kind' | 'createTime' | 'timeForShow' | 'extra'>;

const SWITCHES: [bizType: number, title: string][] = [
  [18, '点赞消息'],
  [13, '打赏消息'],
  [66, '专家私推通知'],
  [52, '包月到期提醒'],
  [81, '会员到期提醒'],
  [99, ''],
];

/** What the service, the experts and the community have written to the users. */
export class Messages {
  readonly #world: World;
  readonly #written = new Map<number, Message[]>();
  readonly #removed = new Set<string>();
  /** Since when a user wants none of a sort, and until when he wanted none before. */
  readonly #quiet = new Map<string, { from: number; to: number }[]>();

  constructor(world: World) {
    this.#world = world;
  }

  /** The newest first. */
  of(user: User, kind: number): Message[] {
    const now = this.#world.clock.now();
    const messages = [...this.#all(user).filter(message => message.kind === kind), ...this.#news(user, kind)];
    return messages
      .filter(({ id, createTime, bizType }) => {
        const isQuiet = this.#quietOf(user, bizType).some(({ from, to }) => createTime > from && createTime < to);
        return createTime <= now && !isQuiet && !this.#removed.has(`${user.memberId} ${id}`);
      })
      .sort((one, other) => other.createTime - one.createTime);
  }

  countSince(user: User, kind: number, time: number): number {
    return this.of(user, kind).filter(({ createTime }) => createTime >= time).length;
  }

  remove({ memberId }: User, ids: readonly number[]): void {
    for (const id of ids) this.#removed.add(`${memberId} ${id}`);
  }

  clear(user: User, kinds: readonly number[]): void {
    for (const kind of kinds)
      this.remove(
        user,
        this.of(user, kind).map(({ id }) => id),
      );
  }

  switches(user: User): { bizType: number; title: string; status: 0 | 1 }[] {
    return SWITCHES.map(([bizType, title]) => ({ bizType, title, status: this.#quietOf(user, bizType).at(-1)?.to === Infinity ? 0 : 1 }));
  }

  turn(user: User, bizType: number, on: boolean): void {
    const now = this.#world.clock.now();
    const spans = this.#quietOf(user, bizType).map(span => (span.to === Infinity ? { ...span, to: now } : span));
    this.#quiet.set(`${user.memberId} ${bizType}`, on ? spans : [...spans, { from: now, to: Infinity }]);
  }

  #quietOf({ memberId }: User, bizType: number): { from: number; to: number }[] {
    return this.#quiet.get(`${memberId} ${bizType}`) ?? [];
  }

  /** What follows from what the user has: it tells of nothing else. */
  #news(user: User, kind: number): Message[] {
    const news = NEWS[kind]?.(this.#world, user) ?? [];
    return news.map(({ id, time, extra, ...draft }) => {
      const timeForShow = monthAndTime(time);
      return {
        ...draft,
        id: kind * 1e10 + id,
        kind,
        createTime: time,
        timeForShow,
        extra: extra && { ...extra, replyTime: time, timeForShow },
      };
    });
  }

  #all(user: User): Message[] {
    let messages = this.#written.get(user.memberId);
    if (!messages) this.#written.set(user.memberId, (messages = this.#write(user)));
    return messages;
  }

  #write({ memberId, registeredAt: createTime }: User): Message[] {
    const { clock, articles } = this.#world;
    const now = clock.now();
    // Whoever has only just come finds a greeting.
    if (createTime) return [{ ...WELCOME, id: memberId * 10_000, kind: 8, createTime, timeForShow: monthAndTime(createTime) }];
    const recent = articles.recent(1, 5);
    const times = [...ARRIVALS.toReversed(), ...Array.from({ length: HISTORY }, (_, place) => -(place * 7 + 1) * HOUR)];
    const write = ([kind, draft]: [string, (place: number, random: Random) => Draft]): Message[] =>
      times.map((after, place) => {
        const createTime = now + after;
        const id = memberId * 10_000 + Number(kind) * 100 + place;
        const message = draft(place, new Random(`message ${memberId} ${kind} ${place}`));
        return { ...message, id, kind: Number(kind), createTime, timeForShow: monthAndTime(createTime) };
      });

    const article = (place: number): Article | undefined => recent[place % Math.max(1, recent.length)];
    const drafts: Record<number, (place: number, random: Random) => Draft> = {
      3: place => OFFERS[place % OFFERS.length] as Draft,
      5: place => {
        const match = article(place * 2)?.picks[0]?.match;
        const words = match ? `${match.league.name}${match.home.name}对阵${match.away.name}` : '今晚的重点比赛';
        return plain(`今日精选：${words}`, `官方为您挑选了${3 + (place % 5)}场比赛的推荐，包括${words}，开赛前均可查看。`, 1, '1');
      },
      6: place => NOTICES[place % NOTICES.length] as Draft,
      7: (place, random) => communityDraft(place, random, article(place)?.expert),
      8: place => OFFICIAL[place % OFFICIAL.length] as Draft,
      17: place => LETTERS[place % LETTERS.length] as Draft,
    };
    return Object.entries(drafts).flatMap(write);
  }
}

type News = Draft & { id: number; time: number; extra?: MsgExtra };

const NEWS: Record<number, ((world: World, user: User) => News[]) | undefined> = {
  /** Experts whom the user follows have published something. */
  4: ({ tips, articles, experts }, { memberId }) => {
    const isFollowed = ({ expert }: { expert: Expert }): boolean => experts.isFollowed(memberId, expert.id);
    const newTips = tips.recent(1, 1).filter(isFollowed);
    const newArticles = articles.recent(1, 1).filter(isFollowed);
    return [
      ...newTips.map(({ planNo, expert, reason, inAdvance, publishTime }): News => {
        const lead = inAdvance ? '临场推荐，开赛前30分钟公布结果' : `${reason.slice(0, LEAD)}${reason.length > LEAD ? '...' : ''}`;
        return { ...plain(`${expert.nickName}发布了新推荐`, lead, TIP, String(planNo)), id: planNo, time: publishTime };
      }),
      ...newArticles.map(({ id, expert, title, publishTime }): News => ({
        ...plain(`${expert.nickName}发布了新解读`, title, ARTICLE, String(id)),
        ...{ id, time: publishTime },
      })),
    ]
      .sort((one, other) => other.time - one.time)
      .slice(0, HISTORY);
  },
  /** Answers to the user's notes. */
  14: ({ notes }, user) =>
    notes.by(user).flatMap((note): News[] => {
      const { id, article, content } = note;
      const reply = notes.replyTo(note);
      if (!reply || !article) return [];
      const extra = {
        reply: 1,
        replyMessage: reply.text,
        content: escaped(content),
        interpretationTitle: article.title,
        interpretationId: article.id,
      };
      const title = `${article.expert.nickName}回复了您的留言（${id}）`;
      return [
        {
          ...plain(title, '', ARTICLE, String(article.id)),
          id,
          time: reply.time,
          extra: { ...extra, expertNickName: article.expert.nickName },
        },
      ];
    }),
  /** What came of monthly orders, and that they end. */
  15: ({ expertPushes }, user) => [
    ...expertPushes.sentTo(user).map(({ article: { id, title, expert }, time }): News => ({
      ...plain(`私推：${title}`, `${title}。请在开赛前查看。`, ARTICLE, String(id), 66),
      ...{ id, time, extra: { nickName: expert.nickName } },
    })),
    ...expertPushes.of(user).map(({ rssId, expert: { id, nickName }, endTime }): News => ({
      ...plain(`包月私推即将到期（${rssId}）`, `您订阅的${nickName}的包月私推将在3天后到期。`, ORDER_ANEW, String(id), 52),
      ...{ id: rssId, time: endTime - 3 * DAY },
    })),
  ],
  16: ({ coupons }, user) =>
    coupons
      .all(user)
      .flatMap(({ id, couponType, worth = 0, useCondition, useConditionStr = '', createTime = 0, validEndTime, couponStatus }): News[] => {
        const name = couponType === FREE ? '免费券' : couponType === TOP_UP_GIFT ? `充值多送${worth}金币券` : `${worth}金币优惠券`;
        const words = useCondition ? `${name}（${useConditionStr}）` : name;
        const arrived = {
          ...plain('优惠券到账', `您收到一张<b>${words}</b>，可在“优惠券”中查看。`, 1, COUPONS),
          id: id * 2,
          time: createTime,
        };
        const endsSoon = { ...plain('优惠券即将过期', `您的<b>${words}</b>将在24小时内过期，请及时使用。`, 1, COUPONS), id: id * 2 + 1 };
        return couponStatus === UNUSED ? [arrived, { ...endsSoon, time: validEndTime - DAY }] : [arrived];
      }),
  17: ({ memberships, wallet, feedback }, user) => [
    ...memberships.orders(user).map(({ endTime = 0 }, place): News => ({
      ...plain('会员即将到期', '您的会员将在3天后到期，续订后服务不中断。', 1, '103', 81),
      ...{ id: place, time: endTime - 3 * DAY },
    })),
    ...wallet
      .ledger(user, 'coins')
      .filter(({ chargeAmount }) => chargeAmount)
      .slice(0, HISTORY)
      .map(({ happenAmount, createTime }): News => ({
        ...plain('金币到账', `您购买的${happenAmount}金币已到账，可在“金币明细”中查看。`, 0, ''),
        ...{ id: createTime % 1e9, time: createTime },
      })),
    ...feedback.of(user).flatMap(({ memberFeedbackList }, place) =>
      (memberFeedbackList ?? []).map(({ createTime }): News => ({
        ...plain('意见反馈有了回复', '客服回复了您的意见，可在“意见反馈”中查看。', 0, ''),
        ...{ id: 100 + place, time: createTime },
      })),
    ),
  ],
};

const plain = (title: string, content: string, redirectType: number, redirectValue: string, bizType = 0): Draft => ({
  title,
  content,
  redirectType,
  redirectValue,
  bizType,
});

/** Letters to everyone who has been here for a while. */
const LETTERS: Draft[] = [
  plain('新功能上线', '篮球资料库新增球员排行，<a href="/#/data/bk/index">点此了解</a>。', 1, '45'),
  plain('数据模型更新', '泊松模型加入了最近五场的射门数据，今天的预测已经重新计算。', 1, '105'),
  plain('账号安全提醒', '请勿向他人透露密码和短信验证码，工作人员不会向您索要。', 0, ''),
];
const withPicture = (draft: Draft): Draft => ({ ...draft, imageTextType: 2, picUrl: pictureUrl('banner', draft.title) });
const OFFERS: Draft[] = [
  withPicture(plain('周末充值有礼', '本周末充值金币满100送10，多充多送。', 1, '35')),
  withPicture(plain('新人七天会员体验', '完成手机绑定即可领取七天数据会员，所有模型免费查看。', 1, '104')),
  plain('欧战之夜活动结束', '感谢参与，获奖名单已在活动页公布。', 0, ''),
  plain('专家套餐上新', '十篇装专家套餐低至五折，足球篮球通用。', 1, '95'),
  withPicture(plain('进球红包雨', '今晚重点比赛每进一球下一场红包雨，守在直播间别走开。', 1, '14')),
  plain('风向标每日一场', '会员每天可以免费解锁一场专家风向标，今天的还没有用。', 1, '106'),
];
const NOTICES: Draft[] = [
  plain(
    '系统维护公告',
    '为提升服务质量，系统将于本周四凌晨2:00至4:00进行维护，期间比分更新可能延迟，充值和提款暂停办理，敬请谅解。',
    0,
    '',
  ),
  plain('比分服务升级', '足球比分更新频率提高，进球提醒更及时。', 1, '14'),
  plain('资料库新增赛事', '荷甲、葡超、土超和瑞典超的积分、赛程和球员数据已上线。', 1, '18'),
  plain('聊天室文明公约', '请勿在聊天室发布联系方式和代购信息，违规账号将被禁言。', 0, ''),
  plain('提款到账时间调整', '节假日期间提款将在两个工作日内到账。', 0, ''),
  plain('篮球直播画面优化', '篮球动画直播更换了球场和比分牌，欢迎体验。', 1, '44'),
];
const WELCOME = plain('欢迎加入', '很高兴认识您。比分、资料库和专家推荐都在这里，祝您看球愉快。', 0, '');
/** Letters of the editors. */
const OFFICIAL: Draft[] = [
  plain('致每一位球迷', '感谢您一直以来的支持。新赛季我们更新了数据库，欢迎在意见反馈中告诉我们您的想法。', 0, ''),
  plain('本月最受欢迎的专家', '看看这个月谁的解读被读得最多，谁的命中率最高。', 1, '36'),
  plain('理性购彩提醒', '推荐仅供参考，请量力而行，未成年人不得购买彩票。', 0, ''),
  plain('球迷故事征集', '写下您和一支球队的故事，入选作品将刊登在资讯频道。', 0, ''),
];

/** One that can't be read and one of an unknown sort are among them. */
function communityDraft(place: number, random: Random, expert?: Expert): Draft {
  const reader = readerAt(place * 3);
  const { id, nickName, icon, level } = expert && random.chance(0.4) ? expert : { ...reader, id: reader.memberId, level: 0 };
  const member = { likeIcon: icon, likeAccount: nickName, likeLevel: level };
  const topic = { msgEvent: '热门话题', ztTitle: '今晚这场德比，你看好主队还是客队？说说你的理由，赢取社区勋章' };
  const sorts: [title: string, bizType: number, content: object][] = [
    ['收到点赞', 18, { ...member, eventDes: '赞了你的评论' }],
    ['收到打赏', 13, { ...member, ...topic, amount: 10 }],
    ['话题动态', 7, { ...member, ...topic, eventDes: '回复了你的发言' }],
    ['话题入选', 17, { ...member, ...topic, eventDes: '把你的发言选入了精华' }],
  ];
  const [title, bizType, content] = sorts[place % sorts.length] as (typeof sorts)[number];
  const isBroken = place === ARRIVALS.length + 2;
  return plain(title, isBroken ? '你的发言收到了新的回复' : JSON.stringify(content), 4, place % 3 ? String(id) : '', bizType);
}
