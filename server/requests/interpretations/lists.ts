/*
 * Answers the lists of interpretations: the public one with its filters and order, an expert's
 * own, those a user has opened, and the opened private texts, plus two requests about the issues
 * of the fourteen matches. A list starts from articles or looks in the world, is narrowed by the
 * request's fields and turned into rows for the user who asks; the article lists are also cut into
 * pages. The client's fields are loosely typed, so a missing one usually means no restriction or a
 * default.
 */
import { DAY, HOUR } from '../../../src/app/core/dates/spans.ts';
import type { JieduListItem } from '../../../src/app/interpretations/interpretation-list/jiedu-list-item.ts';
import type { LotteryIssue } from '../../../src/app/interpretations/jiedu-info.ts';
import type { Ask, StandIn } from '../../answering.ts';
import type { Article } from '../../world/articles.ts';
import { dayNumber, dayOfNumber } from '../../world/days.ts';
import { hitRate } from '../../world/experts.ts';
import { issueOf } from '../../world/fourteen.ts';
import { Random } from '../../world/random.ts';
import { loggedIn, visitor } from '../shared/logged-in.ts';
import { pageOf } from '../tips/index.ts';
import { interpretationRow, privateRow } from './records.ts';

const BY_READERS = 2;
/** Written shortly before the match. */
const LATE = 10 * HOUR;
/** The state of an article whose match isn't played, and what the list's filter calls it and all others. */
const PUT_OFF = 3;
const WITHDRAWN = 3;
const PUBLISHED = 1;
const RACE_TYPES = [1, 2, 3, 4] as const;
/**
 * Several games share a race type, as 405 and 407 both give 1. A game that isn't listed gives
 * undefined and so matches no article.
 */
const GAMES: Record<number, number> = { 401: 3, 402: 4, 407: 1, 405: 1, 4065: 2, 4063: 2, 4064: 2 };

type Fields = Record<string, unknown>;

/** Everybody's articles, those of one expert, and those that the user has opened. */
export function lists(server: StandIn): void {
  const { world } = server;
  const { articles, buyers, clock, sports } = world;
  // Takes the request first and the article second, so that row(ask) can be handed to pageOf as
  // its mapper.
  const row = (ask: Ask) => (article: Article) => interpretationRow(world, article, visitor(server, ask));

  server.post('/api/query/interpretation/list/:page', ask => {
    const { raceType, sortType } = ask.body;
    // A raceType of 5 isn't a type of article: it reads type 1, and fits then keeps those with a
    // single pick. Without a raceType all four types are read.
    const types = RACE_TYPES.filter(type => type === raceType || (raceType === 5 && type === 1) || !raceType);
    const found = types.flatMap(type => articles.recent(type, type > 2 ? 6 : 2)).filter(article => fits(article, ask.body));
    const value = (article: Article): number => (sortType === BY_READERS ? buyers.countOf(article) : hitRate(article.expert.record));
    // Each value is worked out once before sorting, not again in every comparison.
    const values = new Map(found.map(article => [article, value(article)]));
    // Highest value first. Of two articles with equal values, the one with the earlier kick-off
    // comes first.
    found.sort((a, b) => (values.get(b) ?? 0) - (values.get(a) ?? 0) || a.kickOff - b.kickOff);
    const { dataList, hasNext } = pageOf<Article, JieduListItem>(found, ask, row(ask));
    return { data: dataList, hasNext };
  });

  const fits = (
    article: Article,
    { raceStatus, amountMode, notWinRefund, ownBuyAmount, publishType, improvStatus, raceType, issueNoSFC, issueNoR9 }: Fields,
  ): boolean => {
    // Depends on the type asked for, not the article's own. When all types are listed, articles of
    // types 3 and 4 are therefore judged by their state like the others, not by an issue.
    const isLottery = raceType === 3 || raceType === 4;
    const issueNo = raceType === 3 ? issueNoSFC : issueNoR9;
    const state = articles.stateOf(article);
    const isWithdrawn = state === PUT_OFF;
    // Without this filter only published articles are asked for, so those put off stay hidden.
    const states = Array.isArray(improvStatus) ? improvStatus.map(Number) : [PUBLISHED];
    // All conditions must hold. For types 3 and 4 the issue number replaces the state. An article
    // put off passes the first line whatever raceStatus says, and the second only if 3 is among
    // the states asked for. For publishType, a text written 8 hours before kick-off counts as 2,
    // one written exactly 10 hours before as 1.
    return (
      (isLottery ? article.issueNo === String(issueNo) : isWithdrawn || state === Number(raceStatus ?? 0)) &&
      states.includes(isWithdrawn ? WITHDRAWN : PUBLISHED) &&
      (raceType !== 5 || article.picks.length === 1) &&
      (amountMode === 2 ? article.price > 0 : amountMode === 3 ? article.price === 0 : true) &&
      (!notWinRefund || article.refundGold) &&
      (!ownBuyAmount || article.own) &&
      (!publishType || publishType === (article.kickOff - article.publishTime < LATE ? 2 : 1))
    );
  };

  server.get('/api/query/sports/lotteryNums', ({ query }) => {
    // Without an issue today, nothing counts as on sale.
    const today = dayNumber(sports.today);
    // Today's is sold until its first match begins, then tomorrow's.
    const isOnSale = sports.issue()?.matches.every(match => sports.stateOf(match) === 0) ?? false;
    // Places run back from tomorrow: 0 is tomorrow, 1 today, 2 yesterday. While today's is on
    // sale, place 1 is current and place 0 has status 8; afterwards place 0 is current with status
    // 1. A missing or zero batchSize gives seven issues.
    const betGameIssue = Array.from({ length: Number(query.batchSize) || 7 }, (_, place): LotteryIssue => ({
      issueNo: issueOf(dayOfNumber(today + 1 - place)).slice(2),
      current: place === Number(isOnSale),
      status: place === 0 && isOnSale ? 8 : 1,
    }));
    return { isSuccess: true, betGameIssue };
  });
  server.get('/api/query/sports/SFCReturn', ({ query }) => {
    // Seeded with the issue, so the numbers of winners belong to that issue and not to the moment
    // of asking.
    const random = new Random(`awards ${query.issueNo}`);
    const levels = query.playType === '4' ? [1403] : [1401, 1402];
    return { isSuccess: true, sfcReturnData: levels.map(prizeLevel => ({ prizeLevel, winZhushu: random.int(1, 4000) })) };
  });

  const isGame = ({ raceType }: Article, gameType: unknown): boolean => !gameType || GAMES[Number(gameType)] === raceType;
  server.post('/api/uc/interpretation/myPublish/:page', ask => {
    const user = loggedIn(server, ask);
    const { searchIndex, dateIndex, gameType } = ask.body;
    const since = clock.now() - Number(dateIndex ?? 7) * DAY;
    const expert = world.experts.byId(user.memberId);
    // A user who isn't an expert gets an empty list. searchIndex is the state plus one, as 0
    // stands for no filter: 1 finds state 0.
    const found = (expert ? articles.by(expert, Number(dateIndex ?? 7)) : [])
      .filter(({ publishTime }) => publishTime >= since)
      .filter(article => isGame(article, gameType) && (!searchIndex || articles.stateOf(article) === Number(searchIndex) - 1))
      .sort((a, b) => b.publishTime - a.publishTime);
    return { success: true, data: pageOf<Article, JieduListItem>(found, ask, row(ask)) };
  });
  server.post('/api/uc/interpretation/myLook/:page', ask => {
    const user = loggedIn(server, ask);
    const { searchIndex, dateIndex, gameType } = ask.body;
    const since = clock.now() - Number(dateIndex ?? 7) * DAY;
    // The period is measured from when the user opened the article, not from its publication.
    // Looks whose number belongs to no article drop out. Unlike in myPublish, gameType is here a
    // race type itself, with 5 for a single pick.
    const found = articles
      .looksOf(user)
      .filter(({ time }) => time >= since)
      .flatMap(({ planNo }) => articles.byId(planNo) ?? [])
      .filter(({ raceType, picks }) => !gameType || gameType === raceType || (gameType === 5 && picks.length === 1))
      .filter(article => !searchIndex || articles.stateOf(article) === Number(searchIndex) - 1);
    return { success: true, data: pageOf<Article, JieduListItem>(found, ask, row(ask)) };
  });
  // Serves two lists that differ only in whether the expert is of the video kind.
  const lookedTexts = (ask: Ask, isOfVideos: boolean): object => {
    const user = loggedIn(server, ask);
    const since = clock.now() - Number(ask.query.day ?? 7) * DAY;
    // Looks at anything but a private text drop out, as do texts of the other kind. A sellStatus
    // of 2 keeps those whose sale is over, another number those still on sale, and 0 or none keeps
    // both.
    const list = articles
      .looksOf(user)
      .filter(({ time }) => time >= since)
      .flatMap(({ planNo, time, way }) => {
        const one = articles.privateById(planNo);
        if (!one || (one.article.expert.kind === 'video') !== isOfVideos) return [];
        const { nickName, icon, introduction } = one.article.expert;
        return [{ ...privateRow(world, user, one), nickName, icon, description: introduction, lookedTime: time, lookWay: way }];
      })
      .filter(({ sellEnd }) => !Number(ask.query.sellStatus) || !!sellEnd === (ask.query.sellStatus === '2'));
    return { isSuccess: true, list, hasNext: false };
  };
  server.get('/api/query/zx/looked/list', ask => lookedTexts(ask, false));
  server.get('/api/videoJd/query/looked/list', ask => lookedTexts(ask, true));
}
