/*
 * Registers the routes for the experts' leanings on matches: by day, by match, their changes over
 * time, and the free unlock for members. The handlers keep nothing themselves; they find the match
 * and the user, and the world's wind marks decide what that user gets to see. Reading works
 * without a login, while unlocking and asking for a balance need one.
 */
import type { WindMarkAnswer, WindMarkDay, WindMarkMatch } from '../../../src/app/models/wind-marks/wind-mark-info.ts';
import { Refusal, type StandIn } from '../../answering.ts';
import type { Match } from '../../world/match.ts';
import type { Sports } from '../../world/sports.ts';
import { loggedIn, visitor } from '../shared/logged-in.ts';
import { matchRow } from '../shared/match-rows.ts';

/** By sport. */
const FEWEST: Record<string, number> = { 1: 5, 2: 1 };

function rowOf(sports: Sports, match: Match): WindMarkMatch {
  const row = matchRow(sports, match, { game: match.sport === 1 ? 407 : 406 }) as unknown as WindMarkMatch;
  // Football rows carry their lottery number a second time, as matchNo.
  return match.sport === 1 ? { ...row, matchNo: row.matchNoCn } : row;
}

export function windMarks(server: StandIn): void {
  const { windMarks, sports, memberships } = server.world;

  server.get('/api/queryWinMarkByDate', (ask): WindMarkDay => {
    const user = visitor(server, ask);
    const sport = ask.query.raceType === '2' ? 2 : 1;
    // Football matches need at least five experts to be listed, basketball matches one.
    const matches = sports.matchesOf(ask.query.date ?? '', sport).filter(match => windMarks.expertsOn(match) >= (FEWEST[sport] ?? 1));
    return {
      success: true,
      match: matches.map(match => rowOf(sports, match)),
      windMark: Object.fromEntries(matches.map(match => [match.qtMatchId, windMarks.record(match, user)])),
    };
  });
  server.get('/api/queryWinMarkByFixId', (ask): WindMarkAnswer => {
    const match = sports.matchOfProvider(ask.query.fixId);
    const user = visitor(server, ask);
    const vipInfo = user && memberships.record(user);
    // An unknown match is no error: the answer is a success with an empty windMark and hasData
    // false.
    return {
      success: true,
      windMark: match ? { [match.qtMatchId]: windMarks.record(match, user) } : {},
      isVip: memberships.isMember(user),
      hasData: !!match && windMarks.expertsOn(match) > 0,
      ...(vipInfo && { vipInfo }),
    };
  });
  server.get('/api/jdfxb/queryMatchById', ({ query }): Pick<WindMarkDay, 'success' | 'match'> => {
    const match = sports.matchOfProvider(query.id);
    return { success: true, match: match ? [rowOf(sports, match)] : [] };
  });
  server.get('/api/queryProbabilityChange', ask => {
    const match = windMarks.byId(ask.query.windMarkId);
    // An unknown mark and one still locked for this visitor get the same answer.
    if (!match || !windMarks.maySee(visitor(server, ask), match)) return { success: false };
    return { success: true, probabilityChangeRecords: windMarks.changes(match) };
  });

  // Sends 1 when today's free unlock is used up, otherwise 0.
  server.get('/api/windMark/vip/checkUnlock', ask => ({
    isSuccess: true,
    unlockToday: Number(windMarks.freeIsUsed(loggedIn(server, ask))),
  }));
  server.get('/api/vip/checkMoney', ask => ({ isSuccess: true, ableBalance: loggedIn(server, ask).coins }));
  server.post('/api/vip/saveLockInfo', ask => {
    const user = loggedIn(server, ask);
    const match = sports.matchById(ask.body.tjRaceId);
    if (!memberships.isMember(user)) throw new Refusal('no_vip', '开通会员后可免费解锁');
    if (!match || !windMarks.isForSale(match)) throw new Refusal('match_started', '请完场后再查看');
    // Asking again for a match already open succeeds without touching the day's free unlock. The
    // checks above come first, so a match no longer for sale is refused even to who has opened it.
    if (!windMarks.maySee(user, match)) {
      if (windMarks.freeIsUsed(user)) throw new Refusal('no_free', '今日免费次数已用完');
      windMarks.unlockFree(user, match);
    }
    return { isSuccess: true };
  });
}
