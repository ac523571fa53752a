import { formatDate } from '@app/core/dates/date-format';

import type { JieduListItem, JieduRaceItem } from './jiedu-list-item';

const SHORT = 'MM-dd HH:mm';
const MOST_OF_TITLE = 35;
const STREAK = 3;
const BASKETBALL = [2, 7];

/** An interpretation with the texts of its row. */
export interface InterpretationView {
  item: JieduListItem;
  published: string;
  title: string;
  record: string;
  streak: string;
  /** In percent. */
  rate?: number;
  games: { league: string; first: string; score: string; last: string }[];
  result?: { word: string; isMiss: boolean };
  when: string;
  whenClass: string;
  /** Coins; 0 is free. Nothing once the match is over. */
  price?: number;
}

export function interpretationView(item: JieduListItem): InterpretationView {
  const { tjInterpretationSimple: simple, leagueScore, raceList } = item;
  const { title, raceStatus, winStatus } = simple;
  return {
    item,
    published: `${formatDate(simple.createTime, SHORT)}发布`,
    title: title.length > MOST_OF_TITLE ? `${title.slice(0, MOST_OF_TITLE)}...` : title,
    record: leagueScore?.record ?? '',
    streak: (leagueScore?.lhcount ?? 0) >= STREAK ? `${leagueScore?.lhcount ?? ''}连红` : '',
    rate: leagueScore?.d30WinRatio ? Math.round(leagueScore.d30WinRatio * 100) : undefined,
    games: (raceList ?? []).map(gameOf),
    result: winStatus === 2 ? { word: '红', isMiss: false } : winStatus === 1 ? { word: '黑', isMiss: true } : undefined,
    when: raceStatus === 0 ? `${formatDate(simple.minRaceMatchTime, SHORT)}开赛` : (simple.raceStatusDesc ?? ''),
    whenClass: raceStatus === 1 ? 'k-live' : raceStatus === 2 ? 'k-final' : '',
    price: raceStatus <= 1 ? Math.max(0, simple.price) : undefined,
  };
}

function gameOf(race: JieduRaceItem): InterpretationView['games'][number] {
  const { homeTeam, guestTeam, status, wholeScore } = race;
  const [home, guest] = [homeTeam.slice(0, 4), guestTeam.slice(0, 4)];
  const [first, last] = BASKETBALL.includes(race.raceType) ? [`${guest}(客)`, `${home}(主)`] : [home, guest];
  const score = status > 0 && wholeScore ? wholeScore.split(':').join(' - ') : 'VS';
  return { league: race.matchShortName || race.matchName || '', first, score, last };
}
