import { DAY } from '../../src/app/core/dates/spans.ts';
import { pictureUrl } from '../pictures/pictures.ts';
import type { Clock } from './clock.ts';
import { Random } from './random.ts';
import { type Reader, readerAt } from './tip-texts.ts';
import type { User } from './users.ts';
import { memberIdIn } from './second-ids.ts';

export type ExpertKind = 'lab' | 'official' | 'vip' | 'video';

/** The member level that the app draws a kind's badge for. Those of level 4 also sell monthly orders. */
const LEVELS: Record<ExpertKind, number> = { lab: 1, official: 2, vip: 4, video: 14 };
/** They write interpretations, the others tips: nobody sells one pick in both forms. */
export const isWriter = ({ kind }: Pick<Expert, 'kind'>): boolean => kind === 'vip' || kind === 'video';

const FOOTBALL = 1;
const BASKETBALL = 2;

export interface Expert {
  /** The member id. */
  id: number;
  nickName: string;
  icon: string;
  kind: ExpertKind;
  level: number;
  /** 1 football, 2 basketball. */
  qiuFlag: number;
  /** Strength grade from 1, the best, to 10. */
  duanType: number;
  /** Empty for those who wrote none. */
  introduction: string;
  /** Up to thirty results of what he published, the newest first: "1" a hit, "0" a miss. */
  readonly record: string;
  /** How often he is right, from 0 to 1; nothing of one who has only just begun. */
  skill?: number;
  followers: number;
  /** As many buy a tip of his, at most. */
  reach: number;
}

const PEOPLE: [nickName: string, kind: ExpertKind, qiuFlag: number, introduction: string][] = [
  ['数据阿岚', 'vip', FOOTBALL, '做了八年数据分析，只相信样本和赔率。'],
  ['北门老周', 'vip', FOOTBALL, '三十年老球迷，主攻英超和西甲。'],
  ['西看台的风', 'lab', BASKETBALL, 'CBA每队每场都看，喜欢算回合数。'],
  ['中场小唐', 'official', FOOTBALL, '青训教练出身，看阵型、看体能、看换人。'],
  ['角旗杆', 'lab', FOOTBALL, '专门研究角球和定位球。'],
  ['每场都看满九十分钟从不提前离场的阿木', 'official', FOOTBALL, '看球不看集锦。'],
  ['三分雨', 'vip', BASKETBALL, '外线热不热，第一节就知道。'],
  ['老雷说球', 'video', FOOTBALL, '电台说球二十年，话多，但单子不多。'],
  ['江边钓鱼人', 'lab', FOOTBALL, ''],
  ['冷门收藏家', 'official', FOOTBALL, '只挑被高估的热门，宁可错过，不凑场次。'],
  ['篮下阿泰', 'vip', BASKETBALL, '前职业中锋，内线对位和篮板是看家本领。'],
  ['半场哨', 'lab', FOOTBALL, '半全场玩法爱好者。'],
  ['梅子黄时', 'vip', FOOTBALL, '意甲、法甲为主，周末场次最多。'],
  ['南风知我意', 'official', BASKETBALL, '背靠背赛程研究者，伤停名单比赔率先看。'],
  ['补时三分钟', 'vip', FOOTBALL, '德甲深度跟踪，擅长大小球。'],
  ['凌晨三点还在看比赛录像的陈师傅', 'lab', FOOTBALL, '白天开车，晚上看球，录像看两遍再写推荐，从来不写没有看过的球队，也不接受催单。'],
  ['阿澈', 'vip', FOOTBALL, '日职、韩职、澳超，早场专家。'],
  ['第四节先生', 'official', BASKETBALL, '分差、节奏、罚球，第四节见分晓。'],
  ['草皮观察员', 'lab', FOOTBALL, '天气和场地也是阵容的一部分。'],
  ['穆姐看盘', 'official', FOOTBALL, '盘口不会说话，但会走路。'],
  ['大鹏展翅八千里不如看懂一场小球', 'lab', FOOTBALL, '小球爱好者，防守就是美。'],
  ['林间小路', 'official', FOOTBALL, ''],
  ['快攻二打一', 'lab', BASKETBALL, '跟踪每队的进攻回合和失误率。'],
  ['海港灯塔', 'vip', FOOTBALL, '中超现场记者，十六支球队都跑过。'],
  ['十二码', 'lab', FOOTBALL, '杯赛淘汰赛专攻。'],
  ['沈默不语', 'vip', BASKETBALL, '每一场都写清楚为什么。'],
  ['小满', 'official', FOOTBALL, '女足和低级别联赛，别人不看的我看。'],
  ['越位线', 'video', FOOTBALL, '用站位图讲清楚每一个进球。'],
  ['木板凳', 'lab', BASKETBALL, '板凳深度决定下半场。'],
  ['北纬四十度', 'vip', FOOTBALL, '荷甲、葡超、北欧联赛，别人睡了我开工。'],
  ['球探阿布', 'vip', FOOTBALL, '十年球探，看年轻球员，也看老帅换人。'],
  ['大小球先生', 'vip', FOOTBALL, '只写进球数，一场一个数字。'],
  ['客场龙', 'vip', FOOTBALL, '专攻客队不败。'],
  ['控卫老秦', 'video', BASKETBALL, '用录像讲挡拆，看完你也会。'],
  ['罚球线上', 'vip', BASKETBALL, '裁判尺度和罚球数是我的第一指标。'],
  ['东区小钟', 'vip', BASKETBALL, 'NBA东部每支球队的轮换都背得下来。'],
  ['早起看NBA的张老师', 'official', BASKETBALL, '上课之前先看两节球。'],
  ['双塔', 'lab', BASKETBALL, '两名大个子同时在场时，我才下判断。'],
  ['Captain K', 'official', FOOTBALL, '新人报到，欧战日不睡觉。'],
];

const LAST = PEOPLE.length - 1;

/** The people who publish tips and interpretations. */
export class Experts {
  readonly all: Expert[];
  readonly #byId: Map<number, Expert>;
  readonly #clock: Clock;
  /** Who follows whom, as "user expert", and since when. */
  readonly #follows = new Map<string, number>();
  /** What came of what an expert published: the world's tips tell. */
  recordOf: (expert: Expert) => string = () => '';

  constructor(clock: Clock, seed: number) {
    this.#clock = clock;
    const random = new Random(`experts ${seed}`);
    this.all = PEOPLE.map(([nickName, kind, qiuFlag, introduction], i) => {
      const id = 800101 + i;
      const skill = 0.55 + random.next() * 0.3;
      const followers = Math.round(30 * 10 ** (random.next() * 3.4));
      // The last one has only just begun.
      return this.#make(
        { id, nickName, icon: pictureUrl('avatar', id), kind, qiuFlag, introduction, followers },
        i < LAST ? skill : undefined,
      );
    });
    this.#byId = new Map(this.all.map(expert => [expert.id, expert]));
    for (const { id } of this.all) this.letFollow(id, 0.2);
  }

  /** Someone begins with a share of the experts. */
  letFollow(userId: number, share: number): void {
    const random = new Random(`follows ${userId}`);
    const time = this.#clock.now() - random.int(1, 90) * DAY;
    for (const { id } of this.all) if (id !== userId && random.chance(share)) this.#follows.set(`${userId} ${id}`, time);
  }

  /** Users may be experts too. */
  admit({ memberId: id, nickName, icon, level, qiuFlag, describe }: User): void {
    const kind = (Object.keys(LEVELS) as ExpertKind[]).find(one => LEVELS[one] === level) ?? 'official';
    const expert = this.#make({ id, nickName, icon, kind, qiuFlag, introduction: describe, followers: 128 }, 0.7);
    this.all.push(expert);
    this.#byId.set(id, expert);
  }

  #make(fields: Omit<Expert, 'level' | 'duanType' | 'record' | 'skill' | 'reach'>, skill?: number): Expert {
    const recordOf = (expert: Expert): string => this.recordOf(expert);
    return {
      ...fields,
      skill,
      reach: Math.ceil(fields.followers / 20),
      level: LEVELS[fields.kind],
      duanType: Math.min(10, Math.max(1, Math.round((0.86 - (skill ?? 0.5)) * 32))),
      get record() {
        return recordOf(this);
      },
    };
  }

  follow(userId: number, expertId: number, follows = true): void {
    if (this.isFollowed(userId, expertId) === follows) return;
    if (follows) this.#follows.set(`${userId} ${expertId}`, this.#clock.now());
    else this.#follows.delete(`${userId} ${expertId}`);
    const expert = this.byId(expertId);
    if (expert) expert.followers += follows ? 1 : -1;
  }

  /** Works out everybody's record once. */
  warmUp(): void {
    this.all.forEach(expert => this.recordOf(expert));
  }

  /** Who writes a note: mostly readers, now and then an expert. */
  noteWriter(random: Random): Reader & { level: number } {
    if (random.chance(0.8)) return { ...readerAt(random.int(0, 40)), level: 0 };
    const { id: memberId, nickName, icon, level } = random.pick(this.all);
    return { memberId, nickName, icon, level };
  }

  /** Of those that this world knows by name. */
  followersOf(memberId: number): { id: number; time: number }[] {
    return [...this.#follows].flatMap(([follow, time]) => {
      const [id, followed] = follow.split(' ').map(Number);
      return followed === memberId && id ? [{ id, time }] : [];
    });
  }

  /** The ids of experts and others, in the order in which he came to them. */
  followedBy(userId: number): number[] {
    return [...this.#follows.keys()].flatMap(follow => {
      const [id, followed] = follow.split(' ').map(Number);
      return id === userId && followed ? [followed] : [];
    });
  }

  isFollowed(userId: number, expertId: number): boolean {
    return this.#follows.has(`${userId} ${expertId}`);
  }

  byId(id: unknown): Expert | undefined {
    return this.#byId.get(memberIdIn(id));
  }
}

/** Such as "近10中8". */
export function recentRecord(record: string, last = 10): string {
  const results = record.slice(0, last);
  return `近${results.length}中${hits(results)}`;
}

/** From 0 to 1. */
export function hitRate(record: string): number {
  return record ? hits(record) / record.length : 0;
}

/** What his buyers think of him: 0 to 5, nothing of one who has only just begun. */
export function rating({ record }: Expert): number | undefined {
  return record ? Math.round((3 + hitRate(record) * 2) * 10) / 10 : undefined;
}

/** Hits in a row up to now. */
export function currentStreak(record: string): number {
  return /^1*/.exec(record)?.[0].length ?? 0;
}

function hits(record: string): number {
  return record.split('1').length - 1;
}
