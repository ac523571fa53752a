import { fieldTypes, withTypes } from '@app/core/http/typed-fields';
import { BASKETBALL, type Id, type RaceType } from '@app/core/sports/sport';
import type { DetailMatch } from '../../detail-match';
import { sameId } from '../room/chat-message';

export interface SupportSide {
  id?: Id;
  name: string;
  /** Share of the votes in percent, unrounded. */
  rate: number;
  num: number;
}

/** How the room's votes stand. */
export interface SupportData {
  home: SupportSide;
  away: SupportSide;
  /** Whom the user has voted for. */
  supportId?: Id;
}

export interface SupportAnswer {
  memberTeamSupportList?: { teamId: Id; count?: number }[];
  memberTeamSupportLog?: { teamId: Id } | null;
}

const VOTES = fieldTypes({ numbers: ['count'] });

export function buildSupportData(match: DetailMatch, data: SupportAnswer | undefined): SupportData | undefined {
  if (!data?.memberTeamSupportList) return undefined;
  const homeId = match.homeTeamId ?? match.homeId;
  let [home, away] = [0, 0];
  for (const { teamId, count = 0 } of withTypes(data.memberTeamSupportList, VOTES)) {
    if (sameId(teamId, homeId)) home = count;
    else away = count;
  }
  const homeRate = home + away ? (home / (home + away)) * 100 : 50;
  return {
    home: { id: homeId, name: match.homeTeamName ?? match.homeName ?? '', rate: homeRate, num: home },
    away: { id: match.awayTeamId ?? match.awayId, name: match.awayTeamName ?? match.awayName ?? '', rate: 100 - homeRate, num: away },
    supportId: data.memberTeamSupportLog?.teamId,
  };
}

/** Nobody was asked about earlier matches. */
const FIRST_DAY = Date.parse('2024-10-15');

export const hasSupport = (match: DetailMatch): boolean => !(Number(match.matchTime) < FIRST_DAY);

/** Football has the home side on the left, basketball the away side. */
export const sidesOf = ({ home, away }: SupportData, sport: RaceType): [left: SupportSide, right: SupportSide] =>
  sport === BASKETBALL ? [away, home] : [home, away];
