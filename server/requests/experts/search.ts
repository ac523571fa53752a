/*
 * Finds experts by name and lists the most followed. Both routes draw on among, which applies the
 * type, and then cut the result to a fixed size.
 */
import type { ExpertSearchRow, HotUserRow } from '../../../src/app/experts/search/search-types.ts';
import { Refusal, type StandIn } from '../../answering.ts';
import type { Expert } from '../../world/experts.ts';
import { hasWord } from '../shared/has-word.ts';

const PAGE_SIZE = 5;
const HOT = 8;

/** Experts by their names. */
export function search(server: StandIn): void {
  const { experts, tips } = server.world;
  // Type 1 leaves out those who sell interpretations.
  const among = (type?: string): Expert[] => {
    // A missing type is refused rather than taken as a default; any type but '1' leaves everybody
    // in.
    if (type === undefined) throw new Refusal('no_type', '请选择搜索类型');
    return experts.all.filter(({ level }) => type !== '1' || level !== 4);
  };
  // Counts tips of the last day whose state is 0.
  const onSale = (expert: Expert): number => tips.by(expert, 1).filter(tip => tips.stateOf(tip) === 0).length;

  server.get('/api/search/searchUser', ({ query }) => {
    const word = query.keyWord ?? '';
    // A missing, zero or unreadable page becomes 1. Page 2 shows positions 5 to 9.
    const page = Number(query.pn) || 1;
    const found = among(query.type).filter(({ nickName }) => hasWord(nickName, word));
    return {
      isSuccess: true,
      list: found.slice((page - 1) * PAGE_SIZE, page * PAGE_SIZE).map((expert): ExpertSearchRow => {
        const { id, nickName, icon, level } = expert;
        return { memberId: id, name: nickName, icon, level, unOpenedCount: onSale(expert) };
      }),
    };
  });
  server.get('/api/search/hotUser', ({ query }) => ({
    isSuccess: true,
    list: [...among(query.type)]
      .sort((a, b) => b.followers - a.followers)
      .slice(0, HOT)
      .map(({ id, nickName }): HotUserRow => ({ memberId: id, account: nickName })),
  }));
  server.get('/api/search/addClick', () => ({ isSuccess: true }));
}
