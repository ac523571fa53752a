/*
 * Answers the live requests of a football match: its events, highlights, team statistics, club
 * counters and weather. Events come from the world's event list, with players looked up in the
 * squads; the statistics are renamed from matchStatistics. Before the statistics and counters are
 * sent, isCounted decides whether the match has them at all. Empty lists and uncounted matches
 * answer undefined instead of an empty object.
 */
import type {
  StandingAnswer,
  StandingTeamRecord,
} from '../../../src/app/match_detail_football/live-events/standing/match-standing-football.ts';
import type { TeamLeagueMatchStanding } from '../../../src/app/match_detail_football/live-events/team-standing.ts';
import type { MatchEvent } from '../../../src/app/match_detail_football/live-events/timeline.ts';
import type { MatchWeatherInfo } from '../../../src/app/match_detail_football/weather/match-weather.ts';
import type { StandIn } from '../../answering.ts';
import { opponent } from '../../world/cast.ts';
import { highlightsOf } from '../../world/highlights.ts';
import { clubCounters, matchStatistics } from '../../world/match-statistics.ts';
import { CHANGE, OWN_GOAL, type Side } from '../../world/play.ts';
import { Random } from '../../world/random.ts';
import type { Match } from '../../world/match.ts';
import type { Sports } from '../../world/sports.ts';
import { aboutMatch } from '../shared/about-match.ts';

const WEATHERS = ['晴', '多云', '局部有云', '阴', '阴有雨', '多云有雨/局部有雷暴', '薄雾', '雪', '小雨'];

export function liveEvents(server: StandIn): void {
  const { sports } = server.world;
  const about = aboutMatch(server);
  about('getMatchEvent', match => someOf('eventList', events(sports, match)));
  about('getLeagueMatchEventHighlight', match => someOf('list', highlightsOf(sports, match)));
  about('getMatchStanding', match => (isCounted(sports, match) ? standing(sports, match) : undefined));
  about('getTeamLeagueMatchStanding', match => (isCounted(sports, match) ? { list: clubs(sports, match) } : undefined));
  about('getLegaueMatchWeather', weather);
}

/**
 * An empty list leaves out the whole answer, so a reader has to supply its own default for the
 * field.
 */
const someOf = (field: string, list: object[]): object | undefined => (list.length ? { [field]: list } : undefined);

/** The latest first. */
function events(sports: Sports, match: Match): MatchEvent[] {
  // Filtering makes a new array, so the reversal in place below leaves the world's events in their
  // order.
  const told = sports.eventsOf(match).filter(({ type }) => type > 0);
  return told.reverse().map(({ id, type, side, minute, player = 0, other }): MatchEvent => {
    // The side of an own goal is the one that gains from it, so the player who scored it is found
    // in the opponent's squad.
    const squad = sports.squad(match[type === OWN_GOAL ? opponent(side) : side]);
    // Compared with undefined because 0 is a valid place in the squad; a plain truth test would
    // lose that player.
    const [first, second] = [squad[player], other === undefined ? undefined : squad[other]];
    const name = first?.name ?? '';
    // In a change the player coming on is second and is named first, so the ids read on,off.
    // Elsewhere a second player is the assist.
    const isChange = type === CHANGE;
    return {
      eventId: id,
      eventType: type,
      elapsedTime: minute,
      home: Number(side === 'home'),
      playerId: isChange ? `${second?.id},${first?.id}` : String(first?.id),
      playerName: isChange ? `${second?.name}↑${name}↓` : second ? `${name}(助攻: ${second.name})` : name,
    };
  });
}

/** Nobody counts in a few of the small matches. */
function isCounted(sports: Sports, match: Match): boolean {
  // Football matches that have begun count. In tier 0 that is enough; in other tiers a match id
  // divisible by 3 is left out, so 12 has no statistics and 13 has.
  return match.sport === 1 && !!sports.stateOf(match) && !(match.league.tier && match.matchId % 3 === 0);
}

function standing(sports: Sports, match: Match): StandingAnswer {
  const statistics = matchStatistics(sports, match);
  const team = (side: Side): StandingTeamRecord => {
    const { shots, shotsOnTarget, dangerousAttacks, possession, corners, reds, yellows } = statistics[side];
    return {
      shoot: shots,
      shootOn: shotsOnTarget,
      attack: Math.round(dangerousAttacks * 1.8),
      dangerousAttack: dangerousAttacks,
      controlStr: `${possession}%`,
      cornerKick: corners,
      rcard: reds,
      ycard: yellows,
    };
  };
  // Keyed by team id, so a reader has to look the sides up by id and cannot rely on their order.
  const teamStandingMap = { [match.home.id]: team('home'), [match.away.id]: team('away') };
  return { isViodeoTurn: Number(match.neutral && match.matchId % 2 === 0), teamStandingMap };
}

function clubs(sports: Sports, match: Match): TeamLeagueMatchStanding[] {
  const { home, away } = clubCounters(sports, match);
  return [
    { teamId: match.home.id, ...home },
    { teamId: match.away.id, ...away },
  ];
}

/** Some grounds are not known, and some have no weather. */
function weather({ day, home }: Match): MatchWeatherInfo {
  // Seeded with the day and the home team, so repeated requests for a match tell the same weather.
  // The venue is drawn first, before the early return, and is therefore told even when the weather
  // is not.
  const random = new Random(`weather ${day} ${home.id}`);
  const venue = random.chance(0.9) ? `${home.name}体育场` : '';
  if (!random.chance(0.9)) return { venue, weather: '' };
  return {
    venue,
    weather: random.pick(WEATHERS),
    temperature: `${random.int(3, 31)}°C`,
    humidity: `${random.int(35, 95)}%`,
    wind: `${random.int(1, 9)}m/s`,
    pressure: `${random.int(740, 775)}mmHg`,
  };
}
