/*
 * Builds the captioned facts of a player's profile as ready texts, with a dash for an unknown age,
 * origin or salary.
 */
import { numberWithUnit } from '@app/ui/pipes/number-unit-pipe';

import type { BkPlayerInfo } from '../records';

/**
 * The Set keeps a name only once when country and place are equal; with neither, the dash remains.
 */
const from = (country: string | undefined, place: string | undefined): string =>
  [...new Set([country, place].filter(Boolean))].join('/') || '-';

/** Each fact with its caption. */
export function factsOf(player: BkPlayerInfo): { value: string; name: string }[] {
  // Number(age) and Number(salary) treat 0, missing and non-numeric values alike.
  const { height = '', weight = '', age, birthDate = '', countryName, comeFrom, shirtNum = '', position = '', salary } = player;
  return [
    { value: `${height}cm/${weight}KG`, name: '身高/体重' },
    { value: `${Number(age) ? age : '-'}岁`, name: birthDate },
    { value: from(countryName, comeFrom), name: '国家/城市' },
    { value: String(shirtNum), name: '球衣号码' },
    { value: position, name: '位置' },
    { value: Number(salary) ? `$${numberWithUnit(Number(salary), 1)}` : '-', name: '身价' },
  ];
}
