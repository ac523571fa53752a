import { expect, it } from 'vitest';

import type { BrokeNewsItem } from '../../../src/app/match_detail_football/intelligence/broke-news.ts';
import type { MatchArticleItem } from '../../../src/app/match_detail_football/intelligence/intelligence.ts';
import { startStandIn } from '../../stand-in.ts';
import { tokenOf, type User } from '../../world/users.ts';

it('opens to members what an insider tells them before the match, and to nobody else', async () => {
  const standIn = await startStandIn({ seed: 3 });
  const { memberships, sports, users } = standIn.world;
  const reports = async (user?: User): Promise<(BrokeNewsItem | null)[]> => {
    // Reports open to everybody once a match is over, so matches that have not begun are needed to
    // find closed ones.
    const coming = sports.matchesOf(sports.today, 1).filter(match => sports.stateOf(match) === 0 && !match.league.tier);
    const headers = { vmoxToken: user ? tokenOf(user) : '' };
    const ask = async (id: number): Promise<BrokeNewsItem | null> => {
      const answer = await fetch(`${standIn.url}/api/brokeNews/byMatch?qiuFlag=1&qtMatchId=${id}`, { headers });
      return ((await answer.json()) as { data: BrokeNewsItem | null }).data;
    };
    return Promise.all(coming.map(({ qtMatchId }) => ask(qtMatchId)));
  };
  const onTrial = users.register({});
  memberships.try(onTrial);
  const forGuests = await reports();
  // Two ways to be a member are tried: a user whose vipStatus is 0, and one who has just started a
  // trial.
  for (const member of [users.all.find(({ vipInfo }) => vipInfo?.vipStatus === 0), onTrial]) {
    const forMember = await reports(member);
    // Guest and member reports are paired by index, which holds because both calls ask for the
    // same matches and Promise.all keeps the order.
    const closed = forGuests.flatMap((report, i) => (report?.showInfo === 1 ? [{ report, open: forMember[i] }] : []));
    // Without this the loop below would pass on an empty list.
    expect(closed.length).toBeGreaterThan(0);
    for (const { report, open } of closed) expect([report.content, open?.showInfo, !!open?.content]).toEqual(['', 0, true]);
  }
  await standIn.close();
});

it('names articles on the match that can be opened', async () => {
  const standIn = await startStandIn({ seed: 3 });
  const { sports } = standIn.world;
  const ask = async <T>(path: string): Promise<T> => (await (await fetch(standIn.url + path)).json()) as T;
  const named = await Promise.all(
    sports.matchesOf(sports.today, 1).map(async ({ qtMatchId }) => {
      const { list } = await ask<{ list: MatchArticleItem[] }>(`/api/store/match/tj/list?raceType=1&pageNo=1&fxId=${qtMatchId}`);
      return list;
    }),
  );
  const [first] = named.flat();
  expect(await ask(`/api/interpretation/look/${first!.id}`)).toMatchObject({ title: first!.title, expertName: first!.nickname });
  await standIn.close();
});
