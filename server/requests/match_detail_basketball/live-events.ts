/*
 * Answers the live tab of a basketball match with box scores, the latest line of text and the
 * course of the score. The text and the score course both come from changes, which replays the
 * match's events and keeps a running score, so they can't disagree. The box score comes from the
 * world separately, with plain squads in its place until the match has parts on the board.
 */
import type { BkTextLive } from '../../../src/app/match_detail_basketball/live-events/bk-live.ts';
import type { BkMatchStanding } from '../../../src/app/match_detail_basketball/live-events/box-score.ts';
import type { BkScoreChange } from '../../../src/app/match_detail_basketball/live-events/score-lines.ts';
import type { Ask, StandIn } from '../../answering.ts';
import { basketballSquad, type BoxPlayer, boxScore, periodOf, scorerOf } from '../../world/box-score.ts';
import type { Match } from '../../world/match.ts';
import type { Sports } from '../../world/sports.ts';
import { aboutMatch } from '../shared/about-match.ts';

/**
 * The index is the number of points. Nothing scores 0 that way, so the first place is empty, and
 * textLive has a general word for numbers beyond 3.
 */
const SHOTS = ['', '罚球命中', '跳投命中', '三分球命中'];

/** Box scores, the text live and the course of the score. The lower leagues have none. */
export function liveEvents(server: StandIn): void {
  const { sports } = server.world;
  // Wraps aboutMatch so that each call below gives undefined for a league whose tier isn't 0.
  const about = (apiName: string, answer: (match: Match, body: Ask['body']) => object | undefined): void =>
    aboutMatch(server)(apiName, (match, body) => (match.league.tier ? undefined : answer(match, body)));
  about('getBkMatchStanding', match => standing(sports, match));
  // Before the first event there is no last change, and the answer is undefined.
  about('getBkMatchTextLiveLastOne', match => {
    const last = changes(sports, match).at(-1);
    return last && { textLiveList: [textLive(match, last)] };
  });
  about('getBkScoreChangeList', (match, { changeId }) => ({ bkScoreChangeList: changesAfter(sports, match, changeId), allQuarter: 4 }));
}

function standing(sports: Sports, match: Match): BkMatchStanding {
  if (!sports.board(match).parts.length)
    return { homePlayers: basketballSquad(sports, match.home), awayPlayers: basketballSquad(sports, match.away) };
  const { home, away } = boxScore(sports, match);
  // firstJoin splits a team into starters and bench, so each player lands in exactly one list.
  const those = (players: BoxPlayer[], first: boolean): BoxPlayer[] => players.filter(player => player.firstJoin === first);
  return {
    homeTeamStVo: home.team,
    awayTeamStVo: away.team,
    homeFirstPlayerStVos: those(home.players, true),
    homeBackPlayerStVos: those(home.players, false),
    awayFirstPlayerStVos: those(away.players, true),
    awayBackPlayerStVos: those(away.players, false),
  };
}

type Change = ReturnType<typeof changes>[number];

/**
 * The time shown counts down: with 720 seconds in the period and 95 played, 625 are left, shown as
 * "10:25". The score puts the away side first.
 */
function textLive(match: Match, { side, scorer, points, length, currTime, awayScore, homeScore, quarter }: Change): BkTextLive {
  const left = length - currTime;
  return {
    score: `${awayScore}:${homeScore}`,
    position: side === 'home' ? 1 : 2,
    qurater: quarter,
    remainTime: [left / 60, left % 60].map(part => String(Math.floor(part)).padStart(2, '0')).join(':'),
    textLive: `${match[side].name}${scorer}${SHOTS[points] ?? '得分'}，得到${points}分`,
  };
}

/**
 * Gives the changes after the one the client already has. The comparison is strict, so that one
 * isn't sent again, and without an id the count starts from 0.
 */
function changesAfter(sports: Sports, match: Match, last: unknown): BkScoreChange[] {
  const quarterTime = match.league.quarter * 60;
  return changes(sports, match)
    .filter(({ changeId }) => changeId > Number(last ?? 0))
    .map(({ changeId, quarter, currTime, homeScore, awayScore }) => ({ changeId, quarter, quarterTime, currTime, homeScore, awayScore }));
}

/** Every basket with the score after it. */
function changes(sports: Sports, match: Match) {
  const { overtimes } = sports.board(match);
  // The running score is updated inside map, so the events must be taken in order; each entry
  // copies the numbers as they stand then.
  const score = { home: 0, away: 0 };
  return sports.eventsOf(match).map(event => {
    // An event without points leaves the score as it was but still gives an entry.
    const { side, points = 0 } = event;
    const { quarter, seconds, length } = periodOf(event, overtimes.length);
    score[side] += points;
    return {
      changeId: event.id,
      side,
      points,
      scorer: sports.squad(match[side])[scorerOf(event, overtimes.length)]?.name ?? '',
      quarter,
      length,
      currTime: seconds,
      homeScore: score.home,
      awayScore: score.away,
    };
  });
}
