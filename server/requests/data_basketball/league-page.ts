/*
 * Answers the requests of a basketball league's page: its details with the seasons, its rules and
 * its schedule. Leagues and matches are read from the shared sports world at each request. The
 * schedule first settles the round, then the group within it, and only then cuts out a page or a
 * game day, so paging and day steps never leave that group.
 */
import { HOUR } from '../../../src/app/core/dates/spans.ts';
import type { BkLeagueInfo, BkLeagueMatchRow } from '../../../src/app/data_basketball/records.ts';
import { pictureUrl } from '../../pictures/pictures.ts';
import type { Ask, StandIn } from '../../answering.ts';
import { basketballRounds, currentStage } from '../../world/basketball-stages.ts';
import { dayNumber, dayOfNumber, dayText } from '../../world/days.ts';
import type { League } from '../../world/leagues.ts';
import { seasonsOf } from '../../world/league-seasons.ts';
import type { Match } from '../../world/match.ts';
import type { Sports } from '../../world/sports.ts';
import { pastGameRow } from '../match_detail_basketball/past-game-rows.ts';
import { NONE, seasonOf } from './season-of.ts';

/**
 * Shifts a kick-off back before its day is taken, so a game at 8:00 counts to the day before and
 * one at 13:00 to its own.
 */
const HALF_A_DAY = 12 * HOUR;

export function leaguePage({ world: { sports }, ...server }: StandIn): void {
  server.sports('getBkLeagueDetailMessage', ({ body }) => {
    const league = sports.league(Number(body.leagueId));
    // Ids are shared between sports, so a league of another sport is answered like an unknown one.
    return league?.sport === 2 ? { code: '1', msg: '', bkLeagueInfo: leagueInfo(sports, league) } : NONE;
  });
  server.sports('getLeagueRule', ({ body }) => {
    const league = sports.league(Number(body.leagueId));
    const rule = league && rulesOf(league).join('\r\n');
    // A league without rules joins to an empty text, which ends in NONE as well.
    return rule ? { code: 1, msg: '', rule } : NONE;
  });
  server.sports('getBkLeagueMatchList', ({ body }) => schedule(sports, body));
}

function leagueInfo(sports: Sports, league: League): BkLeagueInfo {
  const seasons = seasonsOf(sports, league);
  // seasonsOf has to put the current season first. A league without seasons leaves it undefined
  // and the fields below empty.
  const [current] = seasons;
  return {
    nameCn: league.name,
    nameCnShort: league.name,
    icon: pictureUrl('league', league.id),
    countryName: league.country,
    part: league.name === 'NBA' ? 1 : 0,
    leagueType: league.kind === 'league' ? 1 : 2,
    currMatchSeason: current?.name ?? '',
    currStageName: current ? currentStage(sports, league, current) : '',
    // The last day's matches still belong to the season.
    seasonList: seasons.map(({ id, name, to }) => ({ id, name, endTime: dayOfNumber(dayNumber(to) + 2) })),
  };
}

/** Lines of markup; some leagues have none. */
function rulesOf({ name, kind, teams, quarter, calendar }: League): string[] {
  const length = `全场分为四节，每节${quarter}分钟，四节战平则进行5分钟加时赛，直至分出胜负。`;
  if (name === 'NBA') {
    return [
      '<b>常规赛</b>',
      `${teams.length}支球队分为东部、西部两个联盟，每个联盟三个赛区，各联盟前八名晋级季后赛。`,
      '<b>比赛时间</b>',
      length,
    ];
  }
  if (kind === 'finals')
    return ['<b>小组赛</b>', `${teams.length}支球队分为8个小组，每组前两名晋级16强。`, '<b>淘汰赛</b>', `单场决胜。${length}`];
  // The cup form is handled above, so what remains is a league, and without play-offs it has no
  // rules to tell.
  if (!calendar.playOffs) return [];
  return [`${teams.length}支球队按胜率排名。`, '<b>季后赛</b>', `前${calendar.playOffs}名晋级，${calendar.bestOf}场决胜制。`, length];
}

const gameDay = ({ kickOff }: Match): string => dayText(kickOff - HALF_A_DAY);

/** With a day: the matches of that game day or, from it on in the direction asked for, of the next that has some. Else by page. */
function schedule(sports: Sports, body: Ask['body']): object {
  const found = seasonOf(sports, body);
  const rounds = found ? basketballRounds(sports, found.league, found.season) : [];
  // An unknown or absent round falls back to the last one.
  const round = rounds.find(({ name }) => name === String(body.round ?? '').trim()) ?? rounds.at(-1);
  if (!round) return NONE;
  // Matches without a group add nothing to the list, and a round without groups leaves it empty.
  const groupList = [...new Set(round.matches.flatMap(({ group }) => group ?? []))].sort();
  const group = body.group || groupList[0];
  // With no group asked for and none in the round, group is undefined and all matches stay.
  const matches = round.matches.filter(match => !group || match.group === group);
  const row = (match: Match): BkLeagueMatchRow => pastGameRow(sports, match, match.home.id);
  const answer = { msg: '', roundList: rounds.map(({ name }) => name), groupList };
  if (!body.date) {
    const [page, size] = [Number(body.pageNo ?? 1), Number(body.pageSize ?? 20)];
    // Page 2 of size 20 takes the matches 20 to 39, and a page past the end is empty.
    const matchList = matches.slice((page - 1) * size, page * size).map(row);
    return { code: 1, ...answer, matchList, totalPage: Math.ceil(matches.length / size) };
  }
  // The searches below need matches in order of kick-off, and dates whose text sorts like time.
  const days = [...new Set(matches.map(gameDay))];
  const asked = String(body.date);
  // upOrDown 1 steps back, 2 steps forward, and anything else means the day itself.
  const [isBefore, isAfter] = [1, 2].map(way => Number(body.upOrDown) === way);
  // With games on the 3rd, 5th and 8th and the 6th asked for, back gives the 5th, and forward or
  // no direction the 8th. From the 9th, forward finds nothing, while no direction falls back to
  // the 8th.
  const day = isBefore ? days.findLast(one => one <= asked) : (days.find(one => one >= asked) ?? (isAfter ? undefined : days.at(-1)));
  // Without a day the list is empty and both flags are 0, so the client is offered no further
  // step.
  return {
    code: '1',
    ...answer,
    matchList: matches.filter(match => gameDay(match) === day).map(row),
    hasBefore: Number(day !== undefined && day !== days[0]),
    hasAfter: Number(day !== undefined && day !== days.at(-1)),
  };
}
