import type { StandIn } from '../../answering.ts';
import { basketballSquad, type BoxPlayer, boxScore, periodOf, scorerOf } from '../../world/box-score.ts';
import type { Match } from '../../world/match.ts';
import type { Sports } from '../../world/sports.ts';

const NONE = { code: '2', msg: '暂无数据' };
const SHOTS = ['', '罚球命中', '跳投命中', '三分球命中'];

/** Box scores, the text live and the course of the score. The lower leagues have none. */
export function liveEvents({ world: { sports }, ...server }: StandIn): void {
  const told = (id: unknown): Match | undefined => {
    const match = sports.matchById(id);
    return match?.sport === 2 && !match.league.tier ? match : undefined;
  };

  server.sports('getBkMatchStanding', ({ body }) => {
    const match = told(body.matchId);
    if (!match) return NONE;
    if (!sports.board(match).parts.length) {
      return { code: 1, msg: '', homePlayers: basketballSquad(sports, match.home), awayPlayers: basketballSquad(sports, match.away) };
    }
    const { home, away } = boxScore(sports, match);
    const those = (players: BoxPlayer[], first: boolean): BoxPlayer[] => players.filter(player => player.firstJoin === first);
    return {
      code: 1,
      msg: '',
      homeTeamStVo: home.team,
      awayTeamStVo: away.team,
      homeFirstPlayerStVos: those(home.players, true),
      homeBackPlayerStVos: those(home.players, false),
      awayFirstPlayerStVos: those(away.players, true),
      awayBackPlayerStVos: those(away.players, false),
    };
  });

  server.sports('getBkMatchTextLiveLastOne', ({ body }) => {
    const match = told(body.matchId);
    const last = match && changes(sports, match).at(-1);
    if (!last) return NONE;
    const { side, scorer, points, length, currTime } = last;
    const left = length - currTime;
    const textLiveList = [
      {
        score: `${last.awayScore}:${last.homeScore}`,
        position: side === 'home' ? 1 : 2,
        qurater: last.quarter,
        remainTime: [left / 60, left % 60].map(part => String(Math.floor(part)).padStart(2, '0')).join(':'),
        textLive: `${match[side].name}${scorer}${SHOTS[points] ?? '得分'}，得到${points}分`,
      },
    ];
    return { code: '1', msg: '', textLiveList };
  });

  server.sports('getBkScoreChangeList', ({ body }) => {
    const match = told(body.matchId);
    if (!match) return NONE;
    const bkScoreChangeList = changes(sports, match)
      .filter(({ changeId }) => changeId > Number(body.changeId ?? 0))
      .map(({ changeId, quarter, currTime, homeScore, awayScore }) => {
        const quarterTime = match.league.quarter * 60;
        return { changeId, quarter, quarterTime, currTime, homeScore, awayScore };
      });
    return { code: '1', msg: '', bkScoreChangeList, allQuarter: 4 };
  });
}

/** Every basket with the score after it. */
function changes(sports: Sports, match: Match) {
  const { overtimes } = sports.board(match);
  const score = { home: 0, away: 0 };
  return sports.eventsOf(match).map(event => {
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
