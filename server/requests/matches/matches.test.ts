import { afterAll, beforeAll, beforeEach, describe, expect, it, vi } from 'vitest';

import { startStandIn, type RunningStandIn } from '../../stand-in.ts';
import type { Match } from '../../world/match.ts';

interface Row {
  matchId: number;
  qtMatchId: string;
  status: number;
  score: string[];
  leagueId: number;
}
/**
 * One shape for the answers of several requests, so a field can be undefined at run time although
 * its type says otherwise. The cast in `ask` checks nothing.
 */
interface Answer {
  code: number | string;
  totalPage: number;
  matchList: Row[];
  dateArr: string[];
  date: string;
  open: number;
  data: Record<string, unknown>;
  leagueList: { id: number; matchCount: number }[];
  asiaList: { handicap: string; matchCount: number }[];
  bigsmallList: { handicap: string; matchCount: number }[];
  matchIdLiveMap: Record<string, Row>;
  matchListMap: Record<string, Row[]>;
  eventListMap: Record<string, { eventType: number; home: boolean }[]>;
}

// Replaces only `Date`; timers stay real, because `fetch` and the server's sockets wait on real
// time. A standing date also keeps code that reads it from moving on between an answer and the
// comparison with the world.
vi.useFakeTimers({ toFake: ['Date'] });
let server: RunningStandIn;
beforeAll(async () => void (server = await startStandIn({ seed: 3 })));
afterAll(() => server.close());

async function ask(apiName: string, fields: object): Promise<Answer> {
  const response = await fetch(`${server.url}/sportdata/f`, {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify({ apiName, ...fields }),
  });
  return (await response.json()) as Answer;
}

/**
 * Passing a body turns the request into a POST; without one it is a GET. The token header is sent
 * in both cases.
 */
async function call(path: string, token = '', body?: object): Promise<Record<string, unknown>> {
  const headers = { vmoxToken: token, 'content-type': 'application/json' };
  const response = await fetch(server.url + path, body ? { method: 'POST', headers, body: JSON.stringify(body) } : { headers });
  return (await response.json()) as Record<string, unknown>;
}

async function allRows(apiName: string, fields: object): Promise<Row[]> {
  const rows: Row[] = [];
  // `pages` starts at 1 so that the first request is made at all, then takes the value of each
  // answer. With a `totalPage` of 3 the loop asks for pages 1, 2 and 3; with 0 it stops after the
  // first.
  for (let pageNo = 1, pages = 1; pageNo <= pages; pageNo++) {
    const answer = await ask(apiName, { ...fields, pageNo, pageSize: 20 });
    pages = answer.totalPage;
    rows.push(...(answer.matchList ?? []));
  }
  return rows;
}

// `as const` keeps the sports as the literals 1 and 2, the type that the calls into `sports`
// receive below. `game` doubles as the key into `match.lottery`.
describe.each([
  { sport: 1 as const, list: 'getMatchListByDateNew', filter: 'getMatchLeagueListByDate', live: 'getMatchListLiveScore', game: 407 },
  { sport: 2 as const, list: 'getBkMatchListByDateNew', filter: 'getBkMatchLeagueListByDate', live: 'getBkMatchListLiveScore', game: 406 },
])('the lists of sport $sport', ({ sport, list, filter, live, game }) => {
  it('give every match once over their pages', async () => {
    const ids = (await allRows(list, { game: 0 })).map(row => row.matchId);
    const { sports } = server.world;
    // A match repeated on two pages would leave the set smaller than the array.
    expect(new Set(ids).size).toBe(ids.length);
    // Both sides go through the same default sort, which compares numbers as text, so only the
    // contents matter and not the order of the list.
    expect([...ids].sort()).toEqual(
      sports
        .listOf(sports.today, sport)
        .map(match => match.matchId)
        .sort(),
    );
  });

  it('are as long as the filter says for each choice', async () => {
    const options = await ask(filter, { game });
    const league = options.leagueList[0]!;
    const rows = await allRows(list, { game, leagueIdList: [league.id] });
    expect(rows).toHaveLength(league.matchCount);
    // Equal lengths alone could hide rows of another league, hence the look at the leagues
    // themselves.
    expect(new Set(rows.map(row => row.leagueId))).toEqual(new Set([league.id]));
    for (const [field, lines] of [
      ['asiaList', options.asiaList],
      ['bigsmallList', options.bigsmallList],
    ] as const) {
      // Takes the second line on offer and skips the check where a sport's filter has no such list
      // or fewer than two lines.
      const line = lines?.[1];
      if (line) expect(await allRows(list, { game, [field]: [line.handicap] })).toHaveLength(line.matchCount);
    }
  });

  it('part by status', async () => {
    const lengths = await Promise.all([0, 1, 2].map(async matchStatus => (await allRows(list, { game, matchStatus })).length));
    // The lists are asked for one `game`, so the expected side must drop matches without an entry
    // for it before counting states.
    const states = server.world.sports.listOf(server.world.sports.today, sport).filter(match => match.lottery[game as 406 | 407]);
    expect(lengths).toEqual([0, 1, 2].map(state => states.filter(match => server.world.sports.stateOf(match) === state).length));
  });

  it('put followed matches first', async () => {
    // The last row of the last page is the one farthest from the top, which makes the move to
    // first place visible.
    const last = (await allRows(list, { game })).at(-1)!;
    expect((await ask(list, { game, qtMatchIdList: [last.qtMatchId] })).matchList[0]!.matchId).toBe(last.matchId);
  });

  it('agree with the live scores', async () => {
    const rows = await allRows(list, { game, matchStatus: 2 });
    const { matchIdLiveMap } = await ask(live, { matchIdList: rows.map(row => row.matchId) });
    // `toMatchObject` ignores further fields of the live answer; only status and score have to
    // agree.
    for (const { matchId, status, score } of rows) expect(matchIdLiveMap[matchId]).toMatchObject({ status, score });
  });

  it('have days a week each way, and say when a day has nothing', async () => {
    const { dateArr } = await ask(list, { game });
    // Seven days back, the current one and seven ahead make 15; the next line asks for both ends
    // of that range.
    expect(dateArr).toHaveLength(15);
    for (const date of [dateArr[0]!, dateArr[14]!]) expect((await ask(list, { game, date })).matchList.length).toBeGreaterThan(5);
    // `code` comes as a number or as text, so it is converted before the comparison.
    expect(Number((await ask(list, { game, date: 'no day' })).code)).toBe(2);
  });
});

it('shows a goal in every answer', async () => {
  const { sports } = server.world;
  // Relies on the seeded world having such a match at the time of the run; without one, the next
  // line throws.
  const match = sports.listOf(sports.today, 1).find(one => sports.board(one).status === 12)!;
  const { matchId, qtMatchId } = match;
  // Copied out before the goal, so that `home + 1` counts from the old total: 1:0 must become 2:0
  // in each answer.
  const [home, away] = sports.board(match).total;
  sports.goal(matchId, 'home');
  const score = `${home + 1}:${away}`;
  const rows = await allRows('getMatchListByDateNew', { game: 0, leagueIdList: [match.league.id] });
  const { matchIdLiveMap } = await ask('getMatchListLiveScore', { matchIdList: [matchId] });
  const { matchListMap } = await ask('getMatchListById', { qtMatchIdList: [qtMatchId] });
  const { eventListMap } = await ask('getMatchEventByMatchIdList', { matchIdList: [matchId], second: 10 });
  expect(rows.find(row => row.matchId === matchId)!.score[1]).toBe(score);
  expect(matchIdLiveMap[matchId]!.score[1]).toBe(score);
  // Takes the first group whatever its key, since only one match was asked for.
  expect(Object.values(matchListMap)[0]![0]!.score[1]).toBe(score);
  expect(eventListMap[matchId]).toContainEqual(expect.objectContaining({ eventType: 1, home: true }));
});

it('has fourteen matches in an issue, and draws it when they are over', async () => {
  const { date, dateArr, matchList } = await ask('getMatchListByDateNew', { game: 401 });
  expect(matchList).toHaveLength(14);
  // The issue number is the day's text without its first two characters. The first day of the list
  // has to be drawn already.
  const past = await ask('getLotteryDraw', { issueNo: dateArr[0]!.slice(2), gameId: 401 });
  expect(past.open).toBe(1);
  expect(String(past.data.result).split(' ')).toHaveLength(14);
  // Needs `date` to be in `dateArr`: `indexOf` would otherwise give -1 and this would pick the
  // first day, which is over.
  const next = dateArr[dateArr.indexOf(date) + 1]!;
  expect((await ask('getLotteryDraw', { issueNo: next.slice(2), gameId: 401 })).open).toBe(0);
});

describe('follows', () => {
  // Ends with the open parameter, so each test appends the number of the sport.
  const ids = '/api/user/queryUserFollowMatchIds?pn=1&ps=300&matchType=';
  // Gives the token for the user at that place. The tests use different places, so the follows of
  // one don't turn up in another.
  const login = (place: number): string => server.world.users.logIn(server.world.users.all[place]!);

  it('are there for the first sample user', async () => {
    const { data } = (await call(`${ids}1`, login(0))) as { data: { followInfo: { id: string }[] } };
    // Both states have to occur among the followed matches; others may occur too.
    expect(data.followInfo.map(({ id }) => server.world.sports.stateOf(server.world.sports.matchOfProvider(id)!))).toEqual(
      expect.arrayContaining([0, 1]),
    );
  });

  let match: Match;
  beforeEach(() => (match = server.world.sports.matchesOf(server.world.sports.today, 1)[0]!));
  // Type 1 follows the match and type 2 drops it again. `match` is read at the time of the call,
  // after `beforeEach` has set it.
  const follow = (token: string, type: number): Promise<Record<string, unknown>> =>
    call(`/api/user/followMatch?matchId=${match.qtMatchId}&type=${type}&matchType=1`, token);

  it('need a login', async () => {
    expect(await follow('', 1)).toMatchObject({ errorCode: 'no_login' });
    expect(await call(`${ids}1`)).toMatchObject({ errorCode: 'no_login' });
  });

  it('belong to one user and one sport, and carry a note', async () => {
    const [one, two] = [login(1), login(2)];
    await follow(one, 1);
    const { data } = (await call(`${ids}1`, one)) as { data: { followInfo: object[]; followNote: Record<string, { followId: number }> } };
    // An exact comparison, so this user must start without any follows of sport 1.
    expect(data.followInfo).toEqual([{ id: String(match.qtMatchId) }]);
    const { followId } = data.followNote[match.qtMatchId]!;
    const note = `/api/user/userFollowMatchNote?followId=${followId}&homeAway=2&features=x&delStatus=0`;
    // The stranger tries first and with the right `followId`, so the refusal can only come from
    // the user being another one.
    expect(await call(note, two)).toMatchObject({ isSuccess: false });
    expect(await call(note, one)).toMatchObject({ isSuccess: true });
    // The note travels as JSON text inside the JSON answer. The inner `stringify` builds that text
    // and the outer one adds the quotes and escapes it has there. The order of the two keys
    // matters as well.
    expect(JSON.stringify(await call(`${ids}1`, one))).toContain(JSON.stringify(JSON.stringify({ homeAway: 2, features: 'x' })));
    expect(await call(`${ids}2`, one)).toMatchObject({ data: { followInfo: [] } });

    const status = (token: string): Promise<object> =>
      call('/api/matchcenter/queryFollowStatusAndTjNumber', token, { ids: [match.qtMatchId], matchType: 1 });
    expect(await status(one)).toMatchObject({ data: { [match.qtMatchId]: { isFollow: true } } });
    expect(await status(two)).toMatchObject({ data: { [match.qtMatchId]: { isFollow: false } } });
    // Dropping the follow must empty the list again.
    await follow(one, 2);
    expect(await call(`${ids}1`, one)).toMatchObject({ data: { followInfo: [] } });
  });
});
