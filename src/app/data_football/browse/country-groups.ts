export interface CountryItem {
  id: number | string;
  name: string;
  /** The letter under which it is listed. */
  initial: string;
}

export interface CountryGroup {
  /** Empty for the main countries, which stand first. */
  initial: string;
  countries: CountryItem[];
}

/** Countries everybody looks for, by sport and continent, in the order they are shown. */
const MAIN: Readonly<Record<1 | 2, Readonly<Record<number, readonly string[] | undefined>>>> = {
  1: {
    1: ['英格兰', '西班牙', '德国', '意大利', '法国'],
    2: ['巴西', '阿根廷', '美国'],
    3: ['中国', '日本', '韩国', '沙特阿拉伯'],
  },
  2: { 1: ['西班牙', '德国', '土耳其'], 2: ['美国'], 3: ['中国'] },
};

/** By initial, in the order of the answer; the main countries stand in front and in their group. */
export function groupCountries(countries: readonly CountryItem[], ballType: 1 | 2, region: number): CountryGroup[] {
  const groups = new Map<string, CountryItem[]>();
  for (const country of countries) groups.set(country.initial, [...(groups.get(country.initial) ?? []), country]);
  const main = (MAIN[ballType][region] ?? []).flatMap(name => countries.find(country => country.name === name) ?? []);
  const letters = [...groups].map(([initial, of]) => ({ initial, countries: of }));
  return main.length ? [{ initial: '', countries: main }, ...letters] : letters;
}
