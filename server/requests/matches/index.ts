/*
 * Answers the match lists of both sports with their filters, live scores, media flags and events,
 * and keeps which matches a user follows. The list and its filter choices both start from
 * `listed`, which picks the matches of a day or an issue, and both read lines through `linesOf`,
 * so that what is offered can also be chosen. Sports data find matches by their own id through
 * `found`, while following goes by the provider's id. The follow operations read and change
 * `sports.follows` under the user's token.
 */
import type { FollowStatusAnswer, LiveScoreAnswer, MatchFollowStatus, MediaFlags } from '../../../src/app/core/sports/bt-data-service.ts';
import type { SportsMatch } from '../../../src/app/core/sports/match-row.ts';
import type { MatchEventBrief } from '../../../src/app/matches/data/match-detail-service.ts';
import type {
  FollowedIdsAnswer,
  FollowNotes,
  LineOption,
  MatchFilterAnswer,
  MatchListAnswer,
} from '../../../src/app/matches/data/match-records.ts';
import type { Ask, StandIn } from '../../answering.ts';
import { dayNumber, dayOfNumber, dayText } from '../../world/days.ts';
import { issueOf } from '../../world/fourteen.ts';
import type { Sport } from '../../world/leagues.ts';
import { mediaOf } from '../../world/media.ts';
import type { Match } from '../../world/match.ts';
import { tokenOf } from '../../world/users.ts';
import type { World } from '../../world/world.ts';
import { loggedIn, visitor } from '../shared/logged-in.ts';
import { pastGameRow } from '../match_detail_basketball/past-game-rows.ts';
import { ballLine, ballWords, liveScore, matchRow, type RowOptions } from '../shared/match-rows.ts';

type Fields = Record<string, unknown>;

/**
 * Only in these games can `jcTurnFlag` turn the sides round.
 */
const LOTTERY_GAMES = [401, 405, 406, 407];
const DAYS_EACH_WAY = 7;
/**
 * Without the `g` flag, since `test` would then remember its place from one call to the next.
 */
const REFUSED_WORDS = /代投|加微信/;

export function matches(server: StandIn): void {
  const { world } = server;
  const userOf = (ask: Ask): string => tokenOf(loggedIn(server, ask));
  // Unlike `userOf`, this accepts a request without a user and gives an empty token.
  const guestOf = (ask: Ask): string => {
    const user = visitor(server, ask);
    return user ? tokenOf(user) : '';
  };

  // Some operations answer their code as a text, some as a number.
  server.sports('getMatchListByDateNew', ({ body }) => matchList(world, 1, body, '1', '2'));
  server.sports('getBkMatchListByDateNew', ({ body }) => matchList(world, 2, body, 1, 2));
  server.sports('getMatchLeagueListByDate', ({ body }) => ({ code: 1, msg: '', ...filterOptions(world, 1, body) }));
  server.sports('getBkMatchLeagueListByDate', ({ body }) => ({ code: '1', msg: '', ...filterOptions(world, 2, body) }));
  server.sports('getMatchListLiveScore', ({ body }) => ({ code: '1', msg: '', matchIdLiveMap: liveScores(world, body) }));
  server.sports('getBkMatchListLiveScore', ({ body }) => ({ code: 1, msg: '', matchIdLiveMap: liveScores(world, body) }));
  server.sports('getMatchListById', ({ body }) => {
    // Only a literal `false` asks for single rows; a missing value groups by day.
    if (body.groupByDate === false) return { code: 1, msg: '', matchList: rowsWithResult(world, body) };
    return { code: 1, msg: '', matchListMap: rowsByDay(world, body) };
  });
  server.sports('getBkMatchListById', ({ body }) => {
    if (body.groupByDate !== false) return { code: '1', msg: '', matchListMap: rowsByDay(world, body) };
    const games = found(world, body.matchIdList);
    return { code: 1, msg: '', matchList: games.map(game => pastGameRow(world.sports, game, Number(body.teamId))) };
  });
  server.sports('getFtLeisuMatchVideoNew', ({ body }) => ({ code: '1', msg: '', data: mediaFlags(world, body) }));
  server.sports('getBkLeisuMatchVideoNew', ({ body }) => ({ code: 1, msg: '', data: mediaFlags(world, body) }));
  server.sports('getMatchEventByMatchIdList', ({ body }) => ({ code: '1', msg: '', eventListMap: recentEvents(world, body) }));
  server.sports('getLotteryDraw', ({ body }) => {
    const issue = world.sports.issue(String(body.issueNo));
    // An issue that is known but not drawn yet is a success with `open` 0.
    return issue ? { code: 1, msg: '', open: Number(!!issue.draw), data: issue.draw } : { code: 2, msg: '暂无数据' };
  });

  // The first path serves guests too, who follow nothing.
  server.get('/api/queryUserFollowMatchIds', ask => followed(world, guestOf(ask), ask));
  server.get('/api/user/queryUserFollowMatchIds', ask => followed(world, userOf(ask), ask));
  server.post('/api/matchcenter/queryFollowStatusAndTjNumber', ask => ({ isSuccess: true, data: followStates(world, guestOf(ask), ask) }));
  server.get('/api/user/followMatch', ask => follow(world, userOf(ask), ask));
  server.get('/api/user/userFollowMatchNote', ask => note(world, userOf(ask), ask));
}

interface Listed {
  matches: Match[];
  /** The day or the issue, and the others that there are. */
  date: string;
  dateArr: string[];
}

/** A day's or an issue's matches in a game, by status and in short, but of all leagues and lines. */
function listed({ sports }: World, sport: Sport, { game, date, matchStatus, simple }: Fields): Listed {
  // A status of 0 is a real choice, only a missing or empty one lets all pass. The short list
  // applies to game 0 alone, where it keeps the leagues without a tier above 0.
  const wanted = (match: Match): boolean =>
    (isGiven(matchStatus) ? sports.stateOf(match) === Number(matchStatus) : true) &&
    (Number(simple) !== 1 || Number(game) !== 0 || !match.league.tier);
  // Both ends count: 7 back and 1 ahead make nine days, with `day` at place 7.
  const around = (day: string, back: number, ahead: number): string[] =>
    Array.from({ length: back + ahead + 1 }, (_, place) => dayOfNumber(dayNumber(day) - back + place));
  const { today } = sports;
  if (Number(game) === 401) {
    // In game 401 `date` carries the number of an issue, not a day.
    const issue = sports.issue(isGiven(date) ? String(date) : undefined);
    const dateArr = around(today, DAYS_EACH_WAY, 1).map(day => issueOf(day));
    return { matches: issue?.matches.filter(wanted) ?? [], date: issue?.issueNo ?? String(date), dateArr };
  }
  const day = isGiven(date) ? String(date) : today;
  // A text that is no day gives an empty list.
  const all = isNaN(dayNumber(day)) ? [] : sports.listOf(day, sport);
  // Narrows the game to the lotteries by which matches are numbered. For any other game it is
  // `undefined`, and matches need no number.
  const key = ([405, 406, 407] as const).find(one => one === Number(game));
  return {
    matches: all.filter(match => (!key || match.lottery[key]) && wanted(match)),
    date: day,
    dateArr: around(today, DAYS_EACH_WAY, DAYS_EACH_WAY),
  };
}

function matchList(world: World, sport: Sport, fields: Fields, done: string | number, none: string | number): MatchListAnswer<SportsMatch> {
  const { matches, date, dateArr } = listed(world, sport, fields);
  const options = rowOptions(fields);
  const [leagues, handicaps, totals] = [texts(fields.leagueIdList), texts(fields.asiaList), texts(fields.bigsmallList)];
  const chosen = matches.filter(match => {
    const [handicap, total] = linesOf(world, match, options);
    // Lines are compared as texts, with the same `ballWords` and `ballLine` that `filterOptions`
    // uses for its choices. Changing one side alone would make the choices match nothing.
    return among(leagues, match.league.id, String) && among(handicaps, handicap, ballWords) && among(totals, total, ballLine);
  });
  const first = new Set(texts(fields.qtMatchIdList));
  const isFirst = (match: Match): boolean => first.has(String(match.qtMatchId));
  // Matches asked for first move ahead before the pages are cut, so they come on page 1. They must
  // still pass the filters, and each group keeps its order.
  const ordered = [...chosen.filter(isFirst), ...chosen.filter(match => !isFirst(match))];
  const size = Number(fields.pageSize) || 20;
  const page = Number(fields.pageNo) || 1;
  const rows = ordered.slice((page - 1) * size, page * size).map(match => matchRow(world.sports, match, options));
  if (Number(fields.game) === 401) {
    // The number is the place in the whole issue, not in the filtered list: if its third match is
    // the only one left, it still reads 3.
    const places = world.sports.issue(date)?.matches.map(match => match.matchId) ?? [];
    for (const row of rows) row.matchNoCn = String(places.indexOf(Number(row.matchId)) + 1);
  }
  // A page beyond the last one is answered as nothing found, too.
  if (!rows.length) return { code: none, msg: '暂无数据', totalPage: 0, date, dateArr };
  return { code: done, msg: '', matchList: rows, totalPage: Math.ceil(ordered.length / size), date, dateArr };
}

function filterOptions(world: World, sport: Sport, fields: Fields): MatchFilterAnswer {
  const { matches } = listed(world, sport, fields);
  const options = rowOptions(fields);
  // Counted before any league or line is chosen, so a choice doesn't shrink the numbers shown
  // beside the others.
  const played = count(matches.map(match => match.league)).sort(([one], [other]) => one.id - other.id);
  const leagueList = played.map(([{ id, name, hot, letter }, matchCount]) => ({ id, name, matchCount, isHot: hot, groupName: letter }));
  if (sport === 2) return { leagueList };
  const lines = matches.map(match => linesOf(world, match, options));
  // Matches without odds add nothing, but a level line of 0 is kept, since `??` replaces only
  // missing values.
  const offered = (place: 0 | 1, text: (line: number) => string): LineOption[] =>
    count(lines.flatMap(line => line[place] ?? []))
      .sort(([one], [other]) => one - other)
      .map(([line, matchCount]) => ({ handicap: text(line), matchCount }));
  return { leagueList, asiaList: offered(0, ballWords), bigsmallList: offered(1, ballLine) };
}

/** The handicap and the goal line by which football is filtered. */
function linesOf({ sports }: World, match: Match, { company, lottery }: RowOptions): [handicap?: number, total?: number] {
  // Basketball and matches without odds have no lines. They drop out as soon as a line is chosen.
  const odds = match.sport === 1 && sports.odds(match, company)?.live;
  if (!odds) return [];
  const line = odds.handicap[1];
  // A turned match shows its sides the other way round in the lottery, so a line of 1 is filtered
  // as -1.
  return [lottery && match.turned ? -line : line, odds.total[1]];
}

function rowOptions({ game, oddsCompany, jcTurnFlag }: Fields): RowOptions {
  return {
    game: Number(game),
    company: Number(oddsCompany ?? 0),
    lottery: Number(jcTurnFlag) === 1 && LOTTERY_GAMES.includes(Number(game)),
  };
}

function liveScores(world: World, fields: Fields): LiveScoreAnswer['matchIdLiveMap'] {
  const { lottery } = rowOptions(fields);
  return byMatchId(found(world, fields.matchIdList), match => liveScore(world.sports, match, lottery));
}

function rowsByDay(world: World, fields: Fields): Record<string, SportsMatch[]> {
  const days: Record<string, SportsMatch[]> = {};
  const provided = texts(fields.qtMatchIdList).flatMap(id => world.sports.matchOfProvider(id) ?? []);
  // A list of provider ids wins even when it is empty; `matchIdList` is then ignored.
  const matches = fields.qtMatchIdList ? provided : found(world, fields.matchIdList);
  // Ordered before grouping, so each day keeps the order of the list.
  for (const match of world.sports.inListOrder(matches)) {
    (days[dayText(match.kickOff)] ??= []).push(matchRow(world.sports, match));
  }
  return days;
}

/** Single rows carry the result behind the odds: "3" home win, "1" draw, "0" away win. */
function rowsWithResult(world: World, { matchIdList }: Fields): SportsMatch[] {
  return found(world, matchIdList).map(match => {
    const row = matchRow(world.sports, match);
    const [home = 0, away = 0] = world.sports.board(match).parts[1] ?? [];
    // Outside state 2 the result stays empty, but its semicolon is still added.
    const result = world.sports.stateOf(match) !== 2 ? '' : home > away ? '3' : home === away ? '1' : '0';
    // Without odds the three empty places are kept, so a home win reads ";;;3" and the result
    // stays in fourth place.
    return { ...row, oddsEurope: `${row.oddsEurope ?? ';;'};${result}` };
  });
}

function mediaFlags(world: World, { matchIds }: Fields): Record<string, MediaFlags> {
  // Matches without any are left out.
  const shown = found(world, matchIds).filter(match => match.league.tier < 2);
  return byMatchId(shown, match => {
    const { is_video, is_cartoon } = mediaOf(match);
    return { is_video, is_cartoon };
  });
}

/** The events of the last seconds, a few polls long: one that was late must not miss a goal. */
function recentEvents(world: World, { matchIdList, second }: Fields): Record<string, (MatchEventBrief & { eventId: number })[]> {
  // Three times the seconds asked for, in milliseconds: 10 looks back 30 seconds. Several polls
  // can therefore bring the same event, with the same `eventId`. Without `second` the limit is 0
  // and the whole match is told.
  const since = second ? world.clock.now() - Number(second) * 3000 : 0;
  return byMatchId(found(world, matchIdList), match =>
    world.sports
      .eventsOf(match)
      .filter(event => event.type > 0 && event.time > since)
      .map(({ id, type, side, minute }) => ({
        eventId: id,
        eventType: type,
        home: side === 'home',
        teamName: match[side].name,
        elapsedTime: minute,
      })),
  );
}

function followed({ sports }: World, token: string, { query }: Ask): FollowedIdsAnswer {
  // Any type but 2 means football.
  const follows = sports.follows.of(token, Number(query.matchType) === 2 ? 2 : 1);
  const size = Number(query.ps) || 300;
  // Pages count from 1 and hold 300 unless `ps` says otherwise.
  const page = follows.slice(((Number(query.pn) || 1) - 1) * size).slice(0, size);
  // The features are a JSON text inside the answer, so a reader must parse them once more. A side
  // of 1 without words gives {"homeAway":1,"features":""}, and with neither it is {}.
  const notes = page.map(({ qtMatchId, followId, homeAway, features }) => [
    qtMatchId,
    { followId, followFeatures: JSON.stringify(homeAway || features ? { homeAway, features } : {}) },
  ]);
  return {
    isSuccess: true,
    data: { followInfo: page.map(({ qtMatchId }) => ({ id: String(qtMatchId) })), followNote: Object.fromEntries(notes) as FollowNotes },
  };
}

/** Whether the user follows each match, and how many tips there are on it. */
function followStates({ sports }: World, token: string, { body }: Ask): FollowStatusAnswer['data'] {
  // Provider ids that are unknown are left out of the answer instead of being reported as not
  // followed.
  const entries = texts(body.ids)
    .flatMap(id => sports.matchOfProvider(id) ?? [])
    .map((match): [number, MatchFollowStatus] => {
      const { tips, videos } = sports.tipsOf(match);
      // With `onlyVideo` the tips read 0 and only the videos are counted; `includeVideo` gives
      // both numbers.
      const status = { isFollow: sports.follows.has(token, match.qtMatchId), tjNum: body.onlyVideo ? 0 : tips };
      return [match.qtMatchId, body.includeVideo || body.onlyVideo ? { ...status, videoTjNum: videos } : status];
    });
  return Object.fromEntries(entries);
}

function follow({ sports }: World, token: string, { query }: Ask): object {
  const match = sports.matchOfProvider(query.matchId);
  if (!match) return { isSuccess: false, errorCode: '比赛不存在' };
  // Only type 2 ends the following; any other value, or none, begins it.
  if (query.type === '2') sports.follows.remove(token, match.qtMatchId);
  else sports.follows.add(token, match.sport, match.qtMatchId);
  return { isSuccess: true };
}

function note({ sports }: World, token: string, { query }: Ask): object {
  const { followId, homeAway, features = '', delStatus } = query;
  // Tested before `delStatus`, so a deletion that still carries such words is refused as well.
  if (REFUSED_WORDS.test(features)) return { isSuccess: false, errorCode: 'data', msg: '内容含有敏感词' };
  // Deleting writes side 0 and no words through the same call; the match stays followed.
  const [side, text] = delStatus === '1' ? [0, ''] : [Number(homeAway), features];
  const done = sports.follows.note(token, Number(followId), side, text);
  return done ? { isSuccess: true } : { isSuccess: false, errorCode: 'no_follow', msg: '您还没有关注该比赛' };
}

/** Sports data ask by a match's own id. */
function found({ sports }: World, ids: unknown): Match[] {
  // Unknown ids vanish, the others keep their order, and an id given twice yields its match twice.
  return texts(ids).flatMap(id => sports.matchById(id) ?? []);
}

/**
 * A match that occurs twice ends up as one entry, the later value winning.
 */
function byMatchId<T>(matches: Match[], value: (match: Match) => T): Record<string, T> {
  return Object.fromEntries(matches.map(match => [match.matchId, value(match)]));
}

/**
 * Anything but an array reads as empty. For a filter that means no limit, for `found` no matches.
 */
function texts(list: unknown): string[] {
  return Array.isArray(list) ? list.map(String) : [];
}

/**
 * Unlike a plain truth test this lets 0 and `false` count as given.
 */
const isGiven = (value: unknown): boolean => value !== undefined && value !== null && value !== '';
/**
 * With nothing chosen all pass, even a match without a value; once something is chosen, a missing
 * value fails.
 */
const among = (chosen: string[], value: number | undefined, text: (value: number) => string): boolean =>
  !chosen.length || (value !== undefined && chosen.includes(text(value)));

/**
 * Keeps the order of first occurrence. Objects count as equal only if they are the same object, as
 * the leagues in `filterOptions` must be.
 */
function count<T>(values: T[]): [T, number][] {
  const counts = new Map<T, number>();
  for (const value of values) counts.set(value, (counts.get(value) ?? 0) + 1);
  return [...counts];
}
