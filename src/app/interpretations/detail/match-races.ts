import { listedOdds, PLAY_NAMES, type PlanPlay, type PlanRace } from '@app/tips';

import type { JieduInfo, JieduPick, JieduPlay, JieduRace } from '../jiedu-info';

const UNPLAYED: Readonly<Record<number, string | undefined>> = { 3: '已中断', 4: '已取消', 5: '已取消', 7: '已取消', 8: '已延期' };

/** The matches that come with a record of their own; of the fourteen one may be a bare "-". */
export const racesOf = ({ raceMatchList = [] }: JieduInfo): JieduRace[] => raceMatchList.filter(race => typeof race === 'object');

/** The matches of an article as the cards of tips draw them. */
export function matchRaces(jiedu: JieduInfo): (PlanRace & Pick<JieduRace, 'fxId'>)[] {
  return racesOf(jiedu).map(race => ({
    ...race,
    matchName: race.matchName ?? '',
    unplayed: UNPLAYED[race.status ?? 0],
    playList: playsOf(race, jiedu.gameId),
  }));
}

const isPlay = (entry: JieduPlay | JieduPick): entry is JieduPlay => 'valueList' in entry;

/** Picks come alone, their play told beside them, or within their play. Only what was picked comes along. */
function playsOf({ playList = [], subRaceItemList = [], ...race }: JieduRace, gameId = 0): PlanPlay[] {
  const picked = (options: JieduPick[] = []) => options.map(option => ({ ...option, selected: true }));
  const plays = playList.filter(isPlay).map(play => ({ ...play, valueList: picked(play.valueList) }));
  const alone = playList.filter((entry): entry is JieduPick => !isPlay(entry));
  if (alone.length)
    plays.push({ gameId: race.gameId ?? gameId, handicapDesc: race.handicapDesc, desc: race.desc, valueList: picked(alone) });
  return plays.length ? plays : subRaceItemList.map(offered);
}

/** Two matches in one may come with their plays and odds alone. */
function offered({ gameId = 0, tapDesc = '', recentSpContent }: NonNullable<JieduRace['subRaceItemList']>[number]): PlanPlay {
  const raceValueDesc = (PLAY_NAMES as Record<number, string | undefined>)[gameId];
  // Side and plus stand before some numbers; the card sets its own.
  const handicapDesc = /[-\d.]+$/.exec(tapDesc)?.[0] ?? tapDesc;
  return { gameId, handicapDesc, valueList: [{ raceValueDesc, raceSp: listedOdds(recentSpContent, gameId).join(' / ') }] };
}
