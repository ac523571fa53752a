import { LEAGUES, type League, type Sport } from './leagues.ts';

/** 1 Europe, 2 America, 3 Asia, 4 Oceania, 5 Africa, 0 the world. */
export type Continent = 0 | 1 | 2 | 3 | 4 | 5;

export interface Country {
  id: number;
  name: string;
  /** The letter under which lists group it. */
  initial: string;
  continent: Continent;
}

const COUNTRIES: readonly Country[] = [
  [203, '英格兰', 'Y', 1],
  [204, '西班牙', 'X', 1],
  [205, '意大利', 'Y', 1],
  [206, '德国', 'D', 1],
  [207, '法国', 'F', 1],
  [208, '土耳其', 'T', 1],
  [209, '直布罗陀', 'Z', 1],
  [210, '荷兰', 'H', 1],
  [211, '葡萄牙', 'P', 1],
  [212, '苏格兰', 'S', 1],
  [213, '比利时', 'B', 1],
  [214, '瑞典', 'R', 1],
  [215, '塞尔维亚', 'S', 1],
  [256, '美国', 'M', 2],
  [257, '巴西', 'B', 2],
  [258, '阿根廷', 'A', 2],
  [259, '墨西哥', 'M', 2],
  [260, '哥斯达黎加', 'G', 2],
  [261, '哥伦比亚', 'G', 2],
  [262, '智利', 'Z', 2],
  [263, '加拿大', 'J', 2],
  [264, '波多黎各', 'B', 2],
  [271, '中国', 'Z', 3],
  [272, '日本', 'R', 3],
  [273, '韩国', 'H', 3],
  [274, '菲律宾', 'F', 3],
  [275, '沙特阿拉伯', 'S', 3],
  [276, '泰国', 'T', 3],
  [367, '澳大利亚', 'A', 4],
  [368, '新西兰', 'X', 4],
  [298, '埃及', 'A', 5],
].map(([id, name, initial, continent]) => ({ id, name, initial, continent }) as Country);

/** Where competitions between countries are at home, by their name or the whole continent's; all others belong to the world. */
const CONTINENTAL: Readonly<Record<string, Continent | undefined>> = {
  欧冠: 1,
  欧洲杯: 1,
  欧洲: 1,
  解放者杯: 2,
  亚冠精英: 3,
  亚洲杯: 3,
  非洲: 5,
};

const countryOf = (league: League): Country | undefined => COUNTRIES.find(({ name }) => name === league.country);

export function continentOf(league: League): Continent {
  return countryOf(league)?.continent ?? CONTINENTAL[league.name] ?? CONTINENTAL[league.country] ?? 0;
}

/** Those with leagues, and one without: lists of countries have such, too. */
export function countriesOf(sport: Sport, continent: number): Country[] {
  const own = (country: Country): League[] => leaguesOf(sport, country.id);
  return COUNTRIES.filter(
    country => country.continent === continent && (own(country).length > 0 || (sport === 1 && country.name === '直布罗陀')),
  ).sort((one, other) => one.initial.localeCompare(other.initial));
}

/** Leagues and cups of one country, without the lowest ones. */
export function leaguesOf(sport: Sport, countryId: number): League[] {
  return LEAGUES.filter(league => league.sport === sport && league.tier < 2 && countryOf(league)?.id === countryId);
}

/** Competitions between countries, without the lowest ones: of one continent, or with 0 of the world. */
export function competitionsOf(sport: Sport, continent: number): League[] {
  return LEAGUES.filter(league => league.sport === sport && league.tier < 2 && !countryOf(league) && continentOf(league) === continent);
}
