import { HOUR, MINUTE, SECOND } from '../../src/app/core/dates/spans.ts';
import type { MsgExtra, MsgInfo } from '../../src/app/messages/msg-types.ts';
import { pictureUrl } from '../pictures/pictures.ts';
import type { Article, Articles } from './articles.ts';
import type { Clock } from './clock.ts';
import type { Expert } from './experts.ts';
import { Random } from './random.ts';
import { noteText, readerAt } from './tip-texts.ts';
import type { Tips } from './tips.ts';
import type { User } from './users.ts';

/** Messages of each kind that lie there already. */
const HISTORY = 23;
/** When further ones arrive after the user's first look: what comes after the first count is new. */
const ARRIVALS = [20 * SECOND, 90 * SECOND, 6 * MINUTE, 20 * MINUTE, HOUR];

export type Message = MsgInfo & { kind: number; extra?: MsgExtra };
type Draft = Omit<Message, 'id' | 'kind' | 'createTime' | 'timeForShow'>;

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
  readonly #clock: Clock;
  readonly #articles: Articles;
  readonly #tips: Tips;
  readonly #written = new Map<number, Message[]>();
  readonly #off = new Set<string>();

  constructor(clock: Clock, articles: Articles, tips: Tips) {
    this.#clock = clock;
    this.#articles = articles;
    this.#tips = tips;
  }

  /** The newest first. */
  of(user: User, kind: number): Message[] {
    return this.#all(user).filter(message => message.kind === kind && message.createTime <= this.#clock.now());
  }

  countSince(user: User, kind: number, time: number): number {
    return this.of(user, kind).filter(({ createTime }) => createTime >= time).length;
  }

  remove(user: User, ids: readonly number[]): void {
    this.#keep(user, ({ id }) => !ids.includes(id));
  }

  clear(user: User, kinds: readonly number[]): void {
    this.#keep(user, ({ kind, createTime }) => !kinds.includes(kind) || createTime > this.#clock.now());
  }

  switches({ memberId }: User): { bizType: number; title: string; status: 0 | 1 }[] {
    return SWITCHES.map(([bizType, title]) => ({ bizType, title, status: this.#off.has(`${memberId} ${bizType}`) ? 0 : 1 }));
  }

  turn({ memberId }: User, bizType: number, on: boolean): void {
    if (on) this.#off.delete(`${memberId} ${bizType}`);
    else this.#off.add(`${memberId} ${bizType}`);
  }

  #keep(user: User, stays: (message: Message) => boolean): void {
    this.#written.set(user.memberId, this.#all(user).filter(stays));
  }

  #all(user: User): Message[] {
    let messages = this.#written.get(user.memberId);
    if (!messages) this.#written.set(user.memberId, (messages = this.#write(user)));
    return messages;
  }

  #write({ memberId, registeredAt: createTime }: User): Message[] {
    const now = this.#clock.now();
    // Whoever has only just come finds a greeting.
    if (createTime) return [{ ...WELCOME, id: memberId * 10_000, kind: 8, createTime, timeForShow: timeText(createTime) }];
    const articles = this.#articles.recent(1, 5);
    const tips = this.#tips.recent(1, 3);
    const times = [...ARRIVALS.toReversed(), ...Array.from({ length: HISTORY }, (_, place) => -(place * 7 + 1) * HOUR)];
    const write = ([kind, draft]: [string, (place: number, random: Random) => Draft]): Message[] =>
      times.map((after, place) => {
        const random = new Random(`message ${memberId} ${kind} ${place}`);
        const createTime = now + after;
        const message = draft(place, random);
        const extra = message.extra && { ...message.extra, replyTime: createTime, timeForShow: timeText(createTime) };
        const id = memberId * 10_000 + Number(kind) * 100 + place;
        return { ...message, extra, id, kind: Number(kind), createTime, timeForShow: timeText(createTime) };
      });

    const article = (place: number): Article | undefined => articles[place % Math.max(1, articles.length)];
    const drafts: Record<number, (place: number, random: Random) => Draft> = {
      3: place => OFFERS[place % OFFERS.length] as Draft,
      4: place => {
        const tip = tips[place % Math.max(1, tips.length)];
        const about = article(place);
        if (place % 4 === 3) return plain('本周推荐汇总', '您关注的专家本周共发布推荐和解读36篇，命中率67%。', 1, '36');
        return place % 2 && about
          ? plain(`${about.expert.nickName}发布了新解读`, about.title, 8, String(about.id))
          : plain(`${tip?.expert.nickName ?? '专家'}发布了新推荐`, tip?.reason ?? '', 3, String(tip?.planNo ?? ''));
      },
      5: place => {
        const match = article(place * 2)?.picks[0]?.match;
        const words = match ? `${match.league.name}${match.home.name}对阵${match.away.name}` : '今晚的重点比赛';
        return plain(`今日精选：${words}`, `官方为您挑选了${3 + (place % 5)}场比赛的推荐，包括${words}，开赛前均可查看。`, 1, '1');
      },
      6: place => NOTICES[place % NOTICES.length] as Draft,
      7: (place, random) => communityDraft(place, random, article(place)?.expert),
      8: place => OFFICIAL[place % OFFICIAL.length] as Draft,
      14: (place, random) => {
        const about = article(place);
        const title = `${about?.expert.nickName ?? '专家'}回复了您的留言（${place + 1}）`;
        // One whose note is gone.
        if (place === ARRIVALS.length + 3) return plain(title, '原留言已删除', 0, '');
        const extra: MsgExtra = {
          reply: place % 6 === 5 ? 0 : 1,
          replyMessage: random.pick(REPLIES),
          expertNickName: about?.expert.nickName,
          content: noteText(random),
          interpretationTitle: about?.title,
          interpretationId: about?.id,
        };
        return { ...plain(title, '', 8, String(about?.id ?? '')), extra };
      },
      15: place => {
        const about = article(place);
        const [bizType, content, type] = PUSHES[place % PUSHES.length] as (typeof PUSHES)[number];
        const title = bizType === 52 ? `您订阅的包月私推即将到期（${place + 1}）` : `私推通知（${place + 1}）`;
        const target = type === SENT ? about?.id : about?.expert.id;
        return { ...plain(title, content, type, String(target ?? '')), bizType, extra: { nickName: about?.expert.nickName } };
      },
      16: place => COUPONS[place % COUPONS.length] as Draft,
      17: place => LETTERS[place % LETTERS.length] as Draft,
    };
    return Object.entries(drafts).flatMap(write);
  }
}

const plain = (title: string, content: string, redirectType: number, redirectValue: string, bizType = 0): Draft => ({
  title,
  content,
  redirectType,
  redirectValue,
  bizType,
});

const REPLIES = [
  '谢谢支持，临场首发出来以后我会再更新一次。',
  '客队三天两赛，体能是关键，所以我看小球。<img width="20px" height="20px" src="assets/img/sns/zenqo_emoji_01.png">',
  '盘口在开赛前两小时还会变，建议等一等再决定。这场主队主力中卫停赛，替补上一次首发还是两个月前，防空能力要打问号，其他看法都写在解读里了。',
];
/** Where what was sent is read; 43 orders anew, 4 is the expert's home. */
const SENT = 8;
const PUSHES: [bizType: number, content: string, redirectType: number][] = [
  [66, '今晚重点：主队连续六个主场不败，临场数据已更新。', SENT],
  [80, '昨天三中二，今天休息一天，明天见。', 4],
  [53, '周末两场私推已发出，请在开赛前查看。', SENT],
  [52, '您订阅的包月私推将在3天后到期，续订可享九折。', 43],
  [66, '首发名单出来了，和赛前判断一致，比分方向不变。', SENT],
  [53, '早场比赛已发出，开赛时间比平时早一小时。', SENT],
];
const COUPONS: Draft[] = [
  plain('优惠券到账', '您收到一张<b>满38减10</b>解读优惠券，7天内有效。', 1, '110'),
  plain('优惠券即将过期', '您有<font color="red">2张</font>优惠券将在明天23:59过期，请及时使用。', 1, '110'),
  plain('观赛红包已发放', '您在观赛活动中获得的红包已放入卡券，可用于购买推荐、解读和会员，每笔订单限用一张。', 1, '110'),
  plain('评价奖励', '感谢您对解读的评价，一张<b>满30减5</b>优惠券已放入卡券。', 1, '110'),
  plain('会员专享券', '本月的会员专享券已更新：数据模型满18减6，有效期至月底。', 1, '110'),
  plain('免费券到账', '恭喜您在进球红包雨中获得一张18金币以内免费券。', 1, '110'),
];
const LETTERS: Draft[] = [
  plain('会员即将到期', '您的数据会员将在3天后到期，续订后服务不中断。', 1, '103', 81),
  plain('账号安全提醒', '您的账号在新设备上登录。如非本人操作，请尽快修改密码。', 0, ''),
  plain('新功能上线', '篮球资料库新增球员排行，<a href="/#/data/bk/index">点此了解</a>。', 1, '45'),
  plain('金币到账', '您购买的100金币已到账，可在金币明细中查看。', 0, ''),
  plain('意见反馈有了回复', '您上周提出的“进球提醒声音太小”已在新版本中调整。', 0, ''),
  plain('数据模型更新', '泊松模型加入了最近五场的射门数据，今天的预测已经重新计算。', 1, '105'),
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
  plain('您的观赛月报', '上个月您关注了23场比赛，看到了61个进球，最晚的一场结束在凌晨4点52分。', 0, ''),
  plain('您有优惠券可以使用', '卡券里的优惠券适用于推荐、解读和会员，别让它们过期。', 1, '110'),
  plain('理性购彩提醒', '推荐仅供参考，请量力而行，未成年人不得购买彩票。', 0, ''),
  plain('球迷故事征集', '写下您和一支球队的故事，入选作品将刊登在资讯频道。', 0, ''),
];

/** One that can't be read and one of an unknown sort are among them. */
function communityDraft(place: number, random: Random, expert?: Expert): Draft {
  const { nickName, icon, level } = expert && random.chance(0.4) ? expert : { ...readerAt(place * 3), level: 0 };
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
  return plain(title, isBroken ? '你的发言收到了新的回复' : JSON.stringify(content), 4, place % 3 ? '800101' : '', bizType);
}

function timeText(time: number): string {
  const date = new Date(time);
  const two = (part: number): string => String(part).padStart(2, '0');
  return `${two(date.getMonth() + 1)}-${two(date.getDate())} ${two(date.getHours())}:${two(date.getMinutes())}`;
}
