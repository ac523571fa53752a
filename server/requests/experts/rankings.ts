/*
 * Ranks experts and serves them in pages. The usual path is ranked, which filters and sorts, then
 * page, which cuts out a slice, then row, which shapes each expert for the visitor. The lottery
 * ranking sorts by its own averages but shares page and row, and replaces the record text
 * afterwards.
 */
import type { PageRecord } from '../../../src/app/core/user-center/records.ts';
import type { RankedExpert } from '../../../src/app/experts/rankings/ranked-expert.ts';
import type { Ask, StandIn } from '../../answering.ts';
import { currentStreak, type Expert, hitRate, isWriter, recentRecord } from '../../world/experts.ts';
import { visitor } from '../shared/logged-in.ts';

/**
 * Any type other than these two ranks by followers.
 */
const BY_HITS = 1;
const BY_STREAK = 3;
const FAMOUS_PAGE = 20;
const LOTTERY_DAYS = 14;
const BEST_STREAKS = 3;

/** Writers are the famous experts, those who sell tips the users who tip best. */
export function rankings(server: StandIn): void {
  const { experts } = server.world;
  // Experts without a record are left out. The filter makes a new array, so sorting it does not
  // disturb experts.all.
  const ranked = (writers: boolean, qiuFlag: unknown, type: number): Expert[] => {
    const all = experts.all.filter(expert => isWriter(expert) === writers && String(expert.qiuFlag) === String(qiuFlag) && expert.record);
    // The order rests on the first ten entries of the record, while row shows the rate over the
    // whole of it, so the shown rates need not fall steadily.
    if (type === BY_HITS) return all.sort((a, b) => hitRate(b.record.slice(0, 10)) - hitRate(a.record.slice(0, 10)));
    // A streak of one is no streak: at least two are needed to be listed.
    if (type === BY_STREAK) return all.filter(one => currentStreak(one.record) > 1).sort((a, b) => streak(b) - streak(a));
    return all.sort((a, b) => b.followers - a.followers);
  };
  const row = (ask: Ask, { id, nickName, icon, level, introduction, record }: Expert): RankedExpert => {
    const user = visitor(server, ask);
    return {
      memberId: id,
      nickName,
      icon,
      level,
      describe: introduction,
      attention: !!user && experts.isFollowed(user.memberId, id),
      record: recentRecord(record),
      lhcount: currentStreak(record),
      d30WinRatio: hitRate(record),
    };
  };
  // With 45 found and size 20, page 2 shows positions 20 to 39 and names 3 as next. Page 3 shows
  // the last five, and nextPage falls back to 1.
  const page = (ask: Ask, found: Expert[], pageNo: number, size: number): PageRecord<RankedExpert> & { dataList: RankedExpert[] } => {
    const hasNext = found.length > pageNo * size;
    const dataList = found.slice((pageNo - 1) * size, pageNo * size).map(expert => row(ask, expert));
    return { dataList, hasNext, nextPage: hasNext ? pageNo + 1 : 1 };
  };

  server.get('/api/famous/ranking/:qiuFlag/:type', ask =>
    page(ask, ranked(true, ask.path.qiuFlag, Number(ask.path.type)), Number(ask.query.pageNo), Number(ask.query.pageSize)),
  );
  server.get('/api/famous/sfc/ranking/:qiuFlag/:type', ask => {
    const articles = server.world.articles.recent(3, LOTTERY_DAYS).filter(article => server.world.articles.stateOf(article) === 2);
    // The experts are drawn from the articles themselves, so each has at least one and the average
    // never divides by zero. Two articles with 9 and 11 hits give an average of 10.
    const scores = [...new Set(articles.map(({ expert }) => expert))].map(expert => {
      const own = articles.filter(article => article.expert === expert);
      const hits = own.reduce((sum, article) => sum + server.world.articles.hitsOf(article), 0);
      return { expert, record: `近${own.length}期中${hits}场`, average: hits / own.length };
    });
    scores.sort((one, other) => other.average - one.average);
    const found = page(
      ask,
      scores.map(({ expert }) => expert),
      Number(ask.query.pageNo),
      Number(ask.query.pageSize),
    );
    // row has filled record with the usual recent results; here the lottery summary takes its
    // place, matched by the expert's id.
    const dataList = found.dataList.map(one => ({ ...one, record: scores.find(({ expert }) => expert.id === one.memberId)?.record }));
    return { pageData: { ...found, dataList } };
  });
  server.get('/api/famous/rankByRed/bestScore/:memberId', ({ path }) => {
    const expert = experts.byId(path.memberId);
    return { list: expert ? server.world.tips.bestStreaks(expert).slice(0, BEST_STREAKS) : [] };
  });
  // Type 0 matches neither constant, so this list goes by followers.
  server.get('/api/expert/list/page/:page', ask => page(ask, ranked(false, ask.query.qiuFlag, 0), Number(ask.path.page), FAMOUS_PAGE));
  server.get('/api/formal/type/:type', ask => ({
    list: ranked(false, ask.query.qiuFlag, Number(ask.path.type)).map(expert => row(ask, expert)),
  }));
}

const streak = ({ record }: Expert): number => currentStreak(record);
