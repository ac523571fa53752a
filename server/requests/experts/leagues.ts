/*
 * Answers requests about how an expert does league by league, and lists his writings. Each handler
 * resolves the expert through expertOf, takes his tips with a single pick from the world, and
 * either sums them up per league in hitsOf or turns them into rows. Writers feed the
 * interpretation routes and the others the tip routes, so for a given expert one of the two lists
 * is empty.
 */
import { PLAY_NAMES } from '../../../src/app/tips/data/play-types.ts';
import type { LeagueHit } from '../../../src/app/experts/leagues/league-types.ts';
import type { StandIn } from '../../answering.ts';
import type { Article } from '../../world/articles.ts';
import { type Expert, isWriter } from '../../world/experts.ts';
import type { League } from '../../world/leagues.ts';
import type { Tip } from '../../world/tips.ts';
import { visitor } from '../shared/logged-in.ts';
import { gameOf, tipRow } from '../tips/records.ts';
import { pageOf } from '../tips/index.ts';
import { interpretationRow } from '../interpretations/records.ts';

const DAYS = 30;

/** How an expert does in each league, from what he published. */
export function leagues(server: StandIn, expertOf: (id: unknown) => Expert): void {
  const { world } = server;
  // A tip with several picks could fall into several leagues, so just those with exactly one pick
  // count. leagueOf relies on this when it reads the first pick alone.
  const textsOf = (expert: Expert, days = DAYS): Tip[] => world.tips.by(expert, days).filter(({ picks }) => picks.length === 1);
  /** What can be opened as a tip, and what as an interpretation: nobody sells both. */
  const tipsOf = (expert: Expert, days: number): Tip[] => (isWriter(expert) ? [] : textsOf(expert, days));
  const interpretationsOf = (expert: Expert): Tip[] => (isWriter(expert) ? textsOf(expert) : []);
  /** On whatever matches, the newest first. */
  const writingsOf = (expert: Expert, days = DAYS): Article[] =>
    world.articles.by(expert, days).sort((one, other) => other.publishTime - one.publishTime);
  const leagueOf = ({ picks: [pick] }: Tip): League | undefined => pick?.match.league;

  // The d30 fields cover whatever window the tips passed in were taken from: 30 days by default,
  // but the leagueRecord route passes the days of its dateIndex.
  const hitsOf = (published: Tip[]): Required<LeagueHit>[] => {
    // Results of 0 or below are left out. Of the rest, 2 counts as won, and any other still counts
    // as opened.
    const settled = published.filter(tip => world.tips.resultOf(tip) > 0);
    const byLeague = Map.groupBy(settled, leagueOf);
    const hits = [...byLeague].flatMap(([league, tips]): Required<LeagueHit>[] => {
      // A group exists only if a tip fell into it, so the division below never meets zero. Three
      // won of four give 0.75.
      const won = tips.filter(tip => world.tips.resultOf(tip) === 2).length;
      return league
        ? [{ leagueId: league.id, leagueName: league.name, d30OpenCount: tips.length, d30WinCount: won, d30WinRatio: won / tips.length }]
        : [];
    });
    // The better ratio comes first, and at equal ratios the larger count: 6 of 8 stands above 3 of
    // 4.
    return hits.sort((a, b) => b.d30WinRatio - a.d30WinRatio || b.d30OpenCount - a.d30OpenCount);
  };
  // 406 and 407 let any tip through, and 4171 takes both 4071 and 4076. Otherwise the numbers must
  // agree as text: a tip of 4076 passes for 4076 and 4171, but not for 4071.
  const isPlay = (tip: Tip, gameId: unknown): boolean =>
    ['406', '407', String(gameOf(tip))].includes(String(gameId)) || (String(gameId) === '4171' && [4071, 4076].includes(gameOf(tip)));

  server.get('/api/expert/distribution/:id/:qiuFlag', ({ path }) => hitsOf(interpretationsOf(expertOf(path.id))));
  server.post('/api/expertHome/leagueRecord/:id', ({ path, body }) => ({
    scoreLeague: hitsOf(tipsOf(expertOf(path.id), Number(body.dateIndex)).filter(tip => isPlay(tip, body.gameType))),
  }));
  server.get('/api/expert/goodAtLeague/:id/:leagueId', ({ path }) => ({
    list: interpretationsOf(expertOf(path.id))
      .filter(tip => String(leagueOf(tip)?.id) === path.leagueId)
      .map(tip => interpretationRow(world, world.articles.of(tip))),
  }));
  server.get('/api/expert/interpretation/:id', ({ path, query }) => ({
    isSuccess: true,
    list: writingsOf(expertOf(path.id), 7)
      .slice(0, Number(query.size))
      .map(article => interpretationRow(world, article)),
  }));
  server.get('/api/expertHome/630/interpretation/:page', ask => ({
    isSuccess: true,
    list: pageOf(writingsOf(expertOf(ask.query.expertId)), ask, article => interpretationRow(world, article)).dataList,
  }));

  server.post('/api/expertHome/leagueRecordDetail/:id/:page', ask => {
    const { leagueId, gameId, dateIndex } = ask.body;
    const found = tipsOf(expertOf(ask.path.id), Number(dateIndex)).filter(tip => String(leagueOf(tip)?.id) === String(leagueId));
    // The league's name is taken from the list before this filter, so it is still given when no
    // tip of the asked play is left.
    const ofPlay = found.filter(tip => isPlay(tip, gameId));
    const [first] = found;
    return {
      league: first && leagueOf(first)?.name,
      gameType: GAME_TYPES[String(gameId)] ?? '',
      page: pageOf(ofPlay, ask, tip => tipRow(world, visitor(server, ask), tip)),
    };
  });
}

const GAME_TYPES: Record<string, string> = { ...PLAY_NAMES, 4171: '单关' };
