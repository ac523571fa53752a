import { formatDate } from '@app/core/dates/date-format';
import { tippedScore } from '@app/core/sports/match-score';
import { BASKETBALL_RACES, FOOTBALL_RACES } from '@app/core/sports/sport';

import { ballsWord } from '../data/balls-word';
import type { PlanInfo, PlanOption, PlanPlay, PlanRace } from '../data/plan-info';

const MARGIN = 4063;
const ASIA = 4078;
const OLD_ASIA = 4051;
const HIT = 2;
const OPINION = '专家观点：';

/** What a card has to know of the tip or the interpretation it belongs to. */
export interface RacePlan extends Pick<PlanInfo, 'raceTypeId' | 'gameId' | 'winStatus'> {
  isJiedu?: boolean;
}

/** Where a card tells what was picked, by what was sold. */
interface Layout {
  isJiedu: boolean;
  /** None: all others. */
  games?: number[];
  /** Beside the time: what is played. */
  hasLine: boolean;
  /** Above the listed options. */
  heading: string;
  /** The plays with options below; the picks on others stand beside the time. None: every play. */
  listed?: number[];
}
const LAYOUTS: Layout[] = [
  { isJiedu: false, games: [4071, 4076, 4077], hasLine: false, heading: OPINION, listed: [4071, 4076] },
  { isJiedu: false, games: [4075], hasLine: true, heading: OPINION, listed: [4071, 4076] },
  { isJiedu: false, hasLine: true, heading: '' },
  { isJiedu: true, games: [4071, 4076, 4077], hasLine: false, heading: OPINION },
  { isJiedu: true, hasLine: true, heading: '' },
];
const layoutOf = ({ gameId, isJiedu = false }: RacePlan): Layout =>
  LAYOUTS.find(row => row.isJiedu === isJiedu && (row.games?.includes(gameId) ?? true)) as Layout;

export interface PickView {
  heading: string;
  options: { label: string; odds: string; isPicked: boolean; isOut: boolean }[];
  /** In words instead of options. */
  advice?: { side: string; text: string };
}

/** A match of a tip with the texts of its card. */
export interface RaceView {
  league: string;
  sides?: [first: string, last: string];
  /** In the order of the sides. */
  score: string;
  when: string;
  state: string;
  stateClass: string;
  line: string;
  linePicks: string;
  picks: PickView[];
}

export function raceView(race: PlanRace, plan: RacePlan, asiaDesc: string): RaceView {
  const sport = Number(plan.raceTypeId);
  const status = race.status ?? 0;
  const unplayed = race.unplayed ?? (status === 3 ? '已延期' : undefined);
  const home = `${race.homeTeam ?? ''}[主]`;
  const guest = `${race.guestTeam ?? ''}[客]`;
  const plays = race.playList ?? [];
  const { hasLine, heading, listed } = layoutOf(plan);
  const isListed = ({ gameId }: PlanPlay): boolean => listed?.includes(gameId) ?? true;
  return {
    league: race.matchName,
    sides: FOOTBALL_RACES.includes(sport) ? [home, guest] : BASKETBALL_RACES.includes(sport) ? [guest, home] : undefined,
    score: status >= 2 && status !== 3 ? tippedScore(race.wholeScore) : '',
    when: `${formatDate(race.matchTime, 'MM-dd HH:mm')}开赛`,
    state: unplayed ?? (status === 1 ? '比赛中' : status >= 2 ? '已完场' : ''),
    stateClass: unplayed ? '' : status === 1 ? 'k-live' : 'k-final',
    line: hasLine ? plays.flatMap(play => lineOf(play, asiaDesc) || []).join(' ') : '',
    linePicks: plays
      .filter(play => !isListed(play))
      .flatMap(pickedOf)
      .join(' '),
    picks: plays.filter(isListed).map(play => pickOf(play, heading, plan.winStatus === HIT)),
  };
}

const signed = (handicap = ''): string => (handicap.includes('-') ? handicap : `+${handicap}`);

/** What is played, as far as its heading doesn't say it. */
function lineOf({ gameId, handicapDesc = '' }: PlanPlay, asiaDesc: string): string {
  if (gameId === 4061) return '胜负';
  if (gameId === 4062) return `让分胜负：主${signed(handicapDesc)}`;
  if (gameId === MARGIN) return '胜分差';
  if (gameId === 4064) return `大小分：${handicapDesc}`;
  if (gameId === 4079) return `大小球：${isNaN(Number(handicapDesc)) ? handicapDesc : `${handicapDesc}球`}`;
  if (gameId === ASIA || gameId === OLD_ASIA) return `${asiaDesc}：${asiaLine(handicapDesc)}`;
  return '';
}

/** Below nothing the home side receives the start. Some come as words. */
function asiaLine(handicap: string): string {
  const line = Number(handicap);
  if (handicap === '' || isNaN(line)) return handicap;
  return (line < 0 ? '受' : '') + (ballsWord(Math.abs(line)) || handicap);
}

const pickedOf = (play: PlanPlay): string[] =>
  (play.valueList ?? []).filter(({ selected }) => selected).map(option => `${labelOf(option, play)}(${option.raceSp ?? ''})`);

function pickOf(play: PlanPlay, heading: string, isHit: boolean): PickView {
  const { gameId, valueList = [] } = play;
  const favourite = gameId === ASIA && valueList.find(({ selected }) => selected);
  if (favourite) {
    const advice = { side: `${favourite.raceValueDesc?.charAt(0) ?? ''}队`, text: play.desc ?? '' };
    return { heading: OPINION, options: [], advice };
  }
  // Of twelve margins only those that matter.
  const shown = gameId === MARGIN ? valueList.filter(({ selected, win }) => selected || win) : valueList;
  return {
    heading,
    options: shown.map(option => ({
      label: labelOf(option, play),
      odds: option.sfcRaceSp ? `${option.raceSp ?? ''} (${option.sfcRaceSp})` : (option.raceSp ?? ''),
      isPicked: !!option.selected,
      isOut: gameId === OLD_ASIA ? isHit && !!option.selected : !!option.win,
    })),
  };
}

/** "让球胜" of a home side that gives one ball is "主-1胜". */
function labelOf({ raceValueDesc = '' }: PlanOption, { gameId, handicapDesc }: PlanPlay): string {
  return gameId === 4076 ? raceValueDesc.replace('让球', `主${signed(handicapDesc)}`) : raceValueDesc;
}
