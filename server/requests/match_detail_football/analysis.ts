import type { AiTidianRecord } from '../../../src/app/match_detail_football/analysis/ai-hint.ts';
import type { TeamNumbers } from '../../../src/app/match_detail_football/analysis/comparison/analysis-numbers.ts';
import type { ScorePointTime } from '../../../src/app/match_detail_football/analysis/comparison/goal-times.ts';
import type { AnalysisAbility } from '../../../src/app/match_detail_football/analysis/comparison/strength-radar.ts';
import type { FutureMatchRow } from '../../../src/app/match_detail_football/analysis/future-schedule.ts';
import type { MatchOddsSummary } from '../../../src/app/match_detail_football/analysis/odds-summary.ts';
import type { Prices } from '../../../src/app/ui/match/analysis/odds-summary-table.ts';
import type { Ask, StandIn } from '../../answering.ts';
import type { Team } from '../../world/leagues.ts';
import { matchStatistics, type SideStatistics } from '../../world/match-statistics.ts';
import type { OddsLine } from '../../world/odds.ts';
import { comingMatches, type PastFilter, pastMatches } from '../../world/past-matches.ts';
import type { Side } from '../../world/play.ts';
import { goals } from '../../world/football-play.ts';
import type { Match } from '../../world/match.ts';
import type { Sports } from '../../world/sports.ts';
import { aboutMatch } from '../shared/about-match.ts';
import { ballLine } from '../shared/match-rows.ts';
import { average, fightInfo } from './past-match-rows.ts';
import { standings } from './standings.ts';

/**
 * The count is a ceiling: a team with four earlier matches yields four, which is why averages
 * divide by the length of the list and not by 10.
 */
const LAST_TEN = { count: 10 };

export function analysis(server: StandIn): void {
  const { sports } = server.world;
  const about = aboutMatch(server);
  /** Neither team has played before. */
  const isNew = (match: Match): boolean => [match.home, match.away].every(team => !pastMatches(sports, match, [team], { count: 1 }).length);

  standings(server);
  // Meetings are told from the home team's side. avgGoals covers both teams here: four meetings
  // with 7 goals for and 3 against pass 10 and 4 to average.
  about('getTeamBoutExploits', (match, body) => {
    const meetings = fightInfo(sports, pastMatches(sports, match, [match.home, match.away], filterOf(body)), match.home);
    const { list, goals, loseGoals } = meetings;
    return list.length ? { ...meetings, avgGoals: average(goals + loseGoals, list.length) } : undefined;
  });
  about('getTeamNearStatus', (match, body) => {
    const statusOf = (team: Team) => {
      const info = fightInfo(sports, pastMatches(sports, match, [team], filterOf(body)), team);
      const { list, goals, loseGoals } = info;
      return { ...info, avgGoals: average(goals, list.length), avgLoseGoals: average(loseGoals, list.length) };
    };
    const [homeNearStatus, awayNearStatus] = [statusOf(match.home), statusOf(match.away)];
    // The sum is 0 just when both lists are empty; history on one side is enough for an answer, so
    // average has to cope with a count of 0 for the other.
    return homeNearStatus.list.length + awayNearStatus.list.length ? { homeNearStatus, awayNearStatus } : undefined;
  });
  about('getMatchScheduleList', match => ({
    homeLeagueMatchVOList: comingMatches(match, match.home, 5).map(futureRow),
    awayLeagueMatchVOList: comingMatches(match, match.away, 5).map(futureRow),
  }));
  about('getMatchOdds', match => {
    const odds = sports.odds(match);
    return odds && oddsSummary(odds);
  });
  about('getMatchAiTidian', match => ({ list: hints(sports, match) }));
  about('getMatchAnalysisAbility', match => {
    if (isNew(match)) return undefined;
    // The meetings are fetched once for both calls, so the two sides are measured on the same list
    // that battleNum counts.
    const battles = pastMatches(sports, match, [match.home, match.away], LAST_TEN);
    return { ...ability(sports, match, 'home', battles), ...ability(sports, match, 'away', battles), battleNum: battles.length };
  });
  about('getMatchAnalysisNumberNew', (match, body) => {
    if (isNew(match)) return undefined;
    // A missing, zero or unreadable number falls back to 10, since Number gives 0 or NaN for
    // these.
    const filter = { count: Number(body.number) || 10, sameSides: !!Number(body.isSameHomeaway), league: Number(body.isSameLeague) };
    return { homeStanding: numbers(sports, match, match.home, filter), awayStanding: numbers(sports, match, match.away, filter) };
  });
  about('getTeamScorePointTime', match =>
    isNew(match) ? undefined : { ...goalTimes(sports, match, 'home'), ...goalTimes(sports, match, 'away') },
  );
}

/**
 * Body values may be text, so '1' and 1 both switch on sameSides. A missing leagueId becomes NaN
 * rather than undefined, and pastMatches receives it like that.
 */
const filterOf = ({ number, isHomeAway, leagueId }: Ask['body']): PastFilter => ({
  count: Number(number) || 10,
  sameSides: Number(isHomeAway) === 1,
  league: Number(leagueId),
});

const futureRow = ({ matchId, kickOff, league, home, away, neutral }: Match): FutureMatchRow => ({
  leagueMatchId: matchId,
  matchTime: kickOff,
  leagueName: league.name,
  homeTeamName: home.name,
  awayTeamName: away.name,
  middle: neutral,
});

type Field = [name: string, value: number | string];

/** Prices in ten-thousandths. */
function oddsSummary({ opening, live }: { opening: OddsLine; live: OddsLine }): MatchOddsSummary {
  // 1.95 becomes 19500. The rounding removes the fractions that floating point can leave after the
  // multiplication, and a price absent from the line counts as 0.
  const whole = (price = 0): number => Math.round(price * 10_000);
  // In the handicap and total arrays the middle entry is the line, not a price, so it goes through
  // ballLine instead of whole. The capitals matter: record below derives both of its spellings
  // from these names.
  const three = ({ europe, handicap, total }: OddsLine) => ({
    europe: { HomeWin: whole(europe[0]), Draw: whole(europe[1]), AwayWin: whole(europe[2]) },
    asia: { HomeWin: whole(handicap[0]), Handicap: ballLine(handicap[1]), AwayWin: whole(handicap[2]) },
    goals: { BigOdds: whole(total[0]), Handicap: ballLine(total[1]), SmallOdds: whole(total[2]) },
  });
  const [first, now] = [three(opening), three(live)];
  // Flattens the opening and live prices of one market into a single record. HomeWin yields
  // firstHomeWin from the opening line and homeWin from the live one, so the two cannot collide.
  const record = (kind: 'europe' | 'asia' | 'goals'): Prices =>
    Object.fromEntries([
      ...Object.entries(first[kind]).map(([name, value]): Field => [`first${name}`, value]),
      ...Object.entries(now[kind]).map(([name, value]): Field => [name.charAt(0).toLowerCase() + name.slice(1), value]),
    ]);
  return { oddsEurope: record('europe'), oddsAsia: record('asia'), oddsBigsmall: record('goals') };
}

/** What a reader of the figures would notice, by the block it belongs to. */
function hints(sports: Sports, match: Match): AiTidianRecord[] {
  const { home, away } = match;
  const [ofHome, ofAway] = [home, away].map(team => fightInfo(sports, pastMatches(sports, match, [team], LAST_TEN), team));
  const meetings = fightInfo(sports, pastMatches(sports, match, [home, away], LAST_TEN), home);
  const record = ({ list, winNumber, drawNumber, loseNumber }: typeof meetings): string =>
    `近${list.length}场${winNumber}胜${drawNumber}平${loseNumber}负`;
  // The entries go out in the order of the pushes, which is 1, 2, 3, 5, 4 when all are found; the
  // number, not the position, tells the block.
  const found: [tidianType: number, content: string][] = [];
  const [homeRank, awayRank] = [sports.rank(home), sports.rank(away)];
  if (homeRank && awayRank && home.leagueId === away.leagueId) {
    const [ahead, behind] = homeRank < awayRank ? [home, away] : [away, home];
    // A lower number is the better rank. With the home team fifth and the away team second, ahead
    // is the away team, first is 2, last is 5 and the gap is 3 places.
    const [first, last] = [Math.min(homeRank, awayRank), Math.max(homeRank, awayRank)];
    found.push([
      1,
      `${ahead.name}目前在${sports.league(home.leagueId)?.name ?? ''}排名第${first}，${behind.name}排名第${last}。两队相差${last - first}个名次，排名靠前的一方更有底气。`,
    ]);
  }
  if (meetings.list.length) {
    found.push([
      2,
      `两队${record(meetings)}（${home.name}视角），共打进${meetings.goals + meetings.loseGoals}球，交锋中的进球数可作参考。`,
    ]);
  }
  if (ofHome?.list.length && ofAway?.list.length) {
    found.push([3, `${home.name}${record(ofHome)}，打进${ofHome.goals}球；${away.name}${record(ofAway)}，打进${ofAway.goals}球。`]);
    const [solid, open] = ofHome.loseGoals <= ofAway.loseGoals ? [home, away] : [away, home];
    found.push([
      5,
      `近10场${home.name}失${ofHome.loseGoals}球，${away.name}失${ofAway.loseGoals}球，防守端的差距值得留意。${solid.name}的后防线最近变化不大，四名后卫连续首发；${open.name}则多次在最后二十分钟丢球，体能和轮换是教练组这一周谈得最多的话题。综合攻防、赛程和阵容厚度，${solid.name}的下限更高，${open.name}需要靠定位球和反击寻找机会。`,
    ]);
  }
  const [next] = comingMatches(match, home, 1);
  if (next)
    found.push([4, `${home.name}下一场将在${next.league.name}对阵${(next.home === home ? next.away : next.home).name}，注意球队轮换。`]);
  return found.map(([tidianType, content]) => ({ tidianType, content }));
}

/**
 * The meetings come from the caller and are read here from this team's point of view. The side in
 * front of the names, as in homeScore, keeps the two results apart when the caller merges them.
 */
function ability(sports: Sports, match: Match, side: Side, battles: Match[]): AnalysisAbility {
  const team = match[side];
  const past = pastMatches(sports, match, [team], LAST_TEN);
  const { winNumber, drawNumber, goals, loseGoals } = fightInfo(sports, past, team);
  const battle = fightInfo(sports, battles, team);
  const possession = past.reduce((sum, one) => sum + sideOf(sports, one, team).possession, 0);
  // A win is worth 3 points and a draw 1. Ten matches with 5 wins and 3 draws give a NearPoint of
  // 30 - 15 - 3 = 12, so a lower value is better there, while for Battle a higher one is.
  const fields = {
    Score: average(goals, past.length),
    ControlRate: average(possession, past.length),
    // The points that were given away.
    NearPoint: past.length * 3 - winNumber * 3 - drawNumber,
    MatchNum: past.length,
    Battle: battle.winNumber * 3 + battle.drawNumber,
    Lost: average(loseGoals, past.length),
  };
  return Object.fromEntries(Object.entries(fields).map(([name, value]) => [side + name, value]));
}

/**
 * The team must have played in the match: one that did not would be taken for the away side. The
 * comparison is by identity, so it needs the world's own team object.
 */
function sideOf(sports: Sports, match: Match, team: Team): SideStatistics {
  return matchStatistics(sports, match)[match.home === team ? 'home' : 'away'];
}

/** Sums over a team's last matches, and what the others did against it. */
function numbers(sports: Sports, match: Match, team: Team, filter: PastFilter): TeamNumbers {
  const both = pastMatches(sports, match, [team], filter).map(one => {
    const { home, away } = matchStatistics(sports, one);
    return one.home === team ? { own: home, other: away } : { own: away, other: home };
  });
  const sum = (side: 'own' | 'other', field: keyof SideStatistics): number => both.reduce((total, one) => total + one[side][field], 0);
  const mean = (field: keyof SideStatistics): number => average(sum('own', field), both.length);
  // A rate to three decimals: 2 goals from 15 shots give 133.3, rounded to 133, so 0.133. With no
  // shots the rate is 0 instead of NaN.
  const share = (part: number, all: number): number => (all ? Math.round((part * 1000) / all) / 1000 : 0);
  const [score, lost, shoot, beShooted] = [sum('own', 'goals'), sum('other', 'goals'), sum('own', 'shots'), sum('other', 'shots')];
  return {
    score,
    lost,
    averageScore: average(score, both.length),
    averageLost: average(lost, both.length),
    control: Math.round(mean('possession')),
    shoot,
    shootOn: sum('own', 'shotsOnTarget'),
    attackToScoreRate: share(score, shoot),
    lostScoreRate: share(lost, beShooted),
    keyPass: sum('own', 'keyPasses'),
    dangerousAttack: sum('own', 'dangerousAttacks'),
    beShooted,
    beShootOn: sum('other', 'shotsOnTarget'),
    cornerKick: sum('own', 'corners'),
    beCornerKick: sum('other', 'corners'),
    freeKick: sum('own', 'freeKicks'),
    beFreeKick: sum('other', 'freeKicks'),
    avgFouls: mean('fouls'),
    avgOffsides: mean('offsides'),
    avgYcard: mean('yellows'),
    avgRcard: mean('reds'),
  };
}

/**
 * The last minute of each quarter, included in it. The ascending order matters, as goalTimes takes
 * the first bound that fits.
 */
const SLOTS = [15, 30, 45, 60, 75, 90];

/** When a team scored and conceded in this competition, by quarters of an hour. */
function goalTimes(sports: Sports, match: Match, side: Side): ScorePointTime {
  const team = match[side];
  // Both counters of the six quarters start at 0, so a quarter without goals is still present in
  // the answer.
  const counts = new Map<string, number>(SLOTS.flatMap(slot => [`${side}Score${slot}`, `${side}LoseScore${slot}`].map(name => [name, 0])));
  for (const past of pastMatches(sports, match, [team], { count: 20, league: 1 })) {
    const own = past.home === team ? 'home' : 'away';
    for (const event of sports.eventsOf(past)) {
      // Here goals is the imported test for an event, not the tally that other functions take from
      // fightInfo.
      if (!goals(event) || event.minute > 90) continue;
      // Minute 15 falls into 15 and minute 16 into 30. The fallback satisfies the type checker, as
      // minutes above 90 were skipped before.
      const slot = SLOTS.find(end => event.minute <= end) ?? 90;
      const name = `${side}${event.side === own ? 'Score' : 'LoseScore'}${slot}`;
      counts.set(name, (counts.get(name) ?? 0) + 1);
    }
  }
  return Object.fromEntries(counts);
}
