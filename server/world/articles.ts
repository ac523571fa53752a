import { HOUR } from '../../src/app/core/dates/spans.ts';
import type { JieduEvaluation } from '../../src/app/interpretations/jiedu-info.ts';
import { articleText, lotteryTitle } from './article-texts.ts';
import type { Clock } from './clock.ts';
import { dayNumber, dayOfNumber } from './days.ts';
import { isWriter, type Expert, type Experts } from './experts.ts';
import { issueOf, matchesOfIssue, type LotteryPick } from './fourteen.ts';
import { type Look, Looks } from './looks.ts';
import { Random } from './random.ts';
import type { Match } from './match.ts';
import type { Sports } from './sports.ts';
import type { Pick } from './tip-plays.ts';
import { FREE_FOR, type Settled, type Tip, type Tips } from './tips.ts';
import type { User } from './users.ts';

const LOTTERY_WRITERS = 3;
const NINE = 9;
/** How lists of what was read call one that came with another. */
const GIFT = 10;

/** What an expert writes about one or two matches, or about the fourteen of the lottery. */
export interface Article {
  id: number;
  expert: Expert;
  /** 1 football, 2 basketball, 3 the fourteen matches, 4 any nine of them. */
  raceType: 1 | 2 | 3 | 4;
  picks: Pick[];
  issueNo?: string;
  lottery: LotteryPick[];
  title: string;
  /** Markup. */
  summary: string;
  content: string;
  /** In coins; 0 is free. */
  price: number;
  refundGold: boolean;
  /** The expert plays it himself. */
  own: boolean;
  freeType: number;
  /** An activity lowers the price. */
  discount?: { id: number; price: number; tenths: number; words: string };
  publishTime: number;
  kickOff: number;
}

/** A short one for the readers of an article, sold apart. */
export interface PrivateArticle {
  id: number;
  article: Article;
  title: string;
  content: string;
  price: number;
  sellEndTime: number;
}

/** Numbers of private articles lie above all others. */
const PRIVATE = 5_000_000_000;

/** Video experts sell theirs below their videos, not in lists. */
const isListed = ({ expert }: { expert: Expert }): boolean => expert.kind !== 'video';

/** The interpretations of experts who write. */
export class Articles {
  /** Whether an order by the month opens an article: the world's pushes tell. */
  isSentTo: (user: User, article: Article) => boolean = () => false;
  readonly evaluations = new Map<string, JieduEvaluation>();
  readonly looks = new Looks();
  readonly #clock: Clock;
  readonly #sports: Sports;
  readonly #experts: Experts;
  readonly #tips: Tips;
  readonly #known = new Map<number, Article>();
  readonly #issues = new Map<string, Article[]>();

  constructor(clock: Clock, sports: Sports, experts: Experts, tips: Tips) {
    this.#clock = clock;
    this.#sports = sports;
    this.#experts = experts;
    this.#tips = tips;
  }

  /** The latest kick-off first. */
  recent(raceType: 1 | 2 | 3 | 4, days = 2): Article[] {
    const found =
      raceType < 3
        ? this.#tips.writings(raceType === 2 ? 2 : 1, days).map(tip => this.of(tip))
        : Array.from({ length: days + 2 }, (_, place) =>
            this.ofIssue(dayOfNumber(dayNumber(this.#sports.today) + 1 - place)).filter(one => one.raceType === raceType),
          ).flat();
    return found.filter(article => isListed(article) && article.publishTime <= this.#clock.now());
  }

  /** Everything that one expert has published. */
  by(expert: Expert, days: number): Article[] {
    const onLottery = ([3, 4] as const).flatMap(raceType => this.recent(raceType, days)).filter(article => article.expert === expert);
    return [...(isWriter(expert) ? this.#tips.by(expert, days) : []).map(tip => this.of(tip)), ...onLottery];
  }

  on(match: Match): Article[] {
    return this.#tips
      .writingsOn(match)
      .filter(isListed)
      .map(tip => this.of(tip));
  }

  byId(id: unknown): Article | undefined {
    const number = Number(id);
    const sport = Math.floor(number / 1000) % 10;
    const day = Math.floor(number / 10_000);
    if (sport === 3 || sport === 4)
      return day > 0 && day < 40_000 ? this.ofIssue(dayOfNumber(day)).find(one => one.id === number) : undefined;
    const tip = this.#tips.writingByNo(number);
    return tip && this.of(tip);
  }

  of(tip: Tip): Article {
    let article = this.#known.get(tip.planNo);
    if (!article) this.#known.set(tip.planNo, (article = this.#write(tip)));
    return article;
  }

  ofIssue(day: string): Article[] {
    let articles = this.#issues.get(day);
    if (!articles) this.#issues.set(day, (articles = this.#writeOnIssue(day)));
    return articles;
  }

  /** 0 not started, 1 in play, 2 finished, 3 put off. */
  stateOf({ picks, lottery }: Article): 0 | 1 | 2 | 3 {
    return this.#sports.stateOfAll([...picks, ...lottery].map(({ match }) => match)) ?? 3;
  }

  /** 2 hit, 1 missed, 0 not settled. */
  resultOf(article: Article): 0 | 1 | 2 {
    const tip = article.picks.length > 0 ? this.#tips.writingByNo(article.id) : undefined;
    return tip ? this.#tips.resultOf(tip) : 0;
  }

  /** How a match of the lottery ended: 3, 1 or 0 for the home side, "*" when it wasn't played. */
  signOf(match: Match): string {
    const state = this.#sports.stateOf(match);
    if (state === undefined) return '*';
    if (state !== 2) return '';
    const [home, away] = this.#sports.board(match).total;
    return home > away ? '3' : home === away ? '1' : '0';
  }

  /** How many of the lottery's matches it names rightly. */
  hitsOf({ lottery }: Article): number {
    return lottery.filter(({ match, values }) => values.includes(this.signOf(match) || '-')).length;
  }

  /** What became of the coins that were paid for it, or for a private one of its readers. */
  settled(article: Article): Settled | undefined {
    const tip = article.picks.length > 0 ? this.#tips.writingByNo(article.id) : undefined;
    if (tip) return this.#tips.settled(tip);
    const ends = article.lottery.map(({ match }) => this.#sports.endOf(match));
    return this.stateOf(article) < 2 ? undefined : { time: Math.max(...ends) };
  }

  /** The latest first. */
  looksOf(user: User): Look[] {
    return this.looks.of(user);
  }

  lookOf(user: User | undefined, id: number): Look | undefined {
    return user && this.looksOf(user).find(({ planNo }) => planNo === id);
  }

  /** With what comes along during the activity. */
  open(user: User, id: number, way = 1, paid = 0): void {
    if (this.lookOf(user, id)) return;
    const article = way === GIFT ? undefined : this.byId(id);
    const gift = article && this.giftOf(article, user)?.id;
    this.looksOf(user).unshift({ planNo: id, time: this.#clock.now(), way, paid, gift });
    if (gift) this.open(user, gift, GIFT);
  }

  /** Who bought it or wrote it, and those for whom it is free. */
  mayRead(user: User | undefined, article: Article): boolean {
    return (
      !!user &&
      (user.memberId === article.expert.id ||
        !!this.lookOf(user, article.id) ||
        this.isFreeFor(user, article) ||
        this.isSentTo(user, article))
    );
  }

  isFreeFor(user: User, { id, price, freeType, expert }: Article): boolean {
    if (price > 0) return false;
    if (freeType === FREE_FOR.followers) return this.#experts.isFollowed(user.memberId, expert.id);
    if (freeType !== FREE_FOR.buyers) return true;
    return this.looksOf(user).some(({ planNo }) => planNo !== id && this.byId(planNo)?.expert === expert);
  }

  /** Bought during the activity, it brings another one of the same expert that the user can't read yet. */
  giftOf(article: Article, user?: User): Article | undefined {
    const { id, price, raceType, expert } = article;
    if (price === 0 || id % 5 !== 0 || raceType > 2) return undefined;
    const isNew = (one: Article): boolean => one !== article && one.price > 0 && this.stateOf(one) === 0 && !this.mayRead(user, one);
    return this.recent(raceType, 1).find(one => one.expert === expert && isNew(one));
  }

  privateOnes(article: Article): PrivateArticle[] {
    const { id, kickOff, price } = article;
    if (price === 0) return [];
    const random = new Random(`private ${id}`);
    return Array.from({ length: random.int(0, 2) }, (_, place) => {
      const { title, content } = articleText(article, `private ${id} ${place}`);
      return {
        id: PRIVATE + id * 10 + place,
        article,
        title: `${['临场补充', '比分参考'][place] ?? ''}：${title}`,
        content,
        price: place === 0 ? 0 : random.pick([18, 28]),
        sellEndTime: kickOff - HOUR / 2,
      };
    });
  }

  privateById(id: unknown): PrivateArticle | undefined {
    const article = Number(id) > PRIVATE ? this.byId(Math.floor((Number(id) - PRIVATE) / 10)) : undefined;
    return article && this.privateOnes(article).find(one => one.id === Number(id));
  }

  #write(tip: Tip): Article {
    const { planNo: id, expert, picks, amount: price, refundGold, own, freeType, publishTime, kickOff } = tip;
    const random = new Random(`article ${id}`);
    const raceType = picks[0]?.match.sport ?? 1;
    const isCheaper = price > 18 && !refundGold && random.chance(0.15);
    const words = articleText({ picks, lottery: [] }, `article ${id}`);
    return {
      ...{ id, expert, picks, price, refundGold, own, freeType, publishTime, kickOff, raceType },
      ...words,
      lottery: [],
      ...(isCheaper && { discount: { id: 600_000 + (id % 1000), price: Math.round(price * 0.8), tenths: 8, words: '限时8折' } }),
    };
  }

  #writeOnIssue(day: string): Article[] {
    const matches = matchesOfIssue(this.#sports.matchesOf(day, 1));
    const writers = this.#experts.all.filter(expert => expert.qiuFlag === 1 && expert.kind === 'vip');
    if (matches.length < 14 || writers.length === 0) return [];
    const issueNo = issueOf(day).slice(2);
    const kickOff = Math.min(...matches.map(match => match.kickOff));
    return ([3, 4] as const).flatMap(raceType =>
      Array.from({ length: LOTTERY_WRITERS }, (_, place): Article => {
        const id = (dayNumber(day) * 10 + raceType) * 1000 + place + 1;
        const random = new Random(`article ${id}`);
        const expert = writers[(dayNumber(day) + place * 2 + raceType) % writers.length] as Expert;
        const chosen = raceType === 3 ? matches : [...matches].sort(() => random.next() - 0.5).slice(0, NINE);
        const lottery = matches.map((match): LotteryPick => {
          if (!chosen.includes(match)) return { match, values: '', shrinkValues: '', handpickValues: '' };
          const values = random.pick(['3', '31', '310', '10', '30', '0', '1']);
          return { match, values, shrinkValues: values.slice(0, 2), handpickValues: values.slice(0, 1) };
        });
        return {
          ...{ id, expert, raceType, issueNo, lottery, kickOff },
          ...articleText({ picks: [], lottery }, `article ${id}`),
          title: lotteryTitle(raceType, issueNo, place),
          picks: [],
          price: random.pick([0, 28, 38, 58]),
          refundGold: false,
          own: place === 0,
          freeType: FREE_FOR.all,
          // Both issues that can be bought have some.
          publishTime: kickOff - random.int(26, 40) * HOUR,
        };
      }),
    );
  }
}
