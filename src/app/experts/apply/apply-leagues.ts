/*
 * Unfolds a compact table of leagues into the regions that a picker can offer, once, when the
 * module loads. The two functions at the end turn picked leagues back into text: their names for
 * reading and their ids for the application.
 */
import { BASKETBALL } from '@app/core/sports/sport';
/** A league that an applicant may be good at. */
export interface ApplyLeague {
  name: string;
  leagueId: number;
  /** Its path on the picture server; a few have none. */
  logo?: string;
}

/**
 * A name alone doesn't identify a region: 主流 stands once for football and once for basketball, so
 * qiuFlag has to be looked at too.
 */
export interface LeagueRegion {
  name: string;
  /** 1 football, 2 basketball. */
  qiuFlag: 1 | 2;
  leagues: ApplyLeague[];
}

/** Each league as its name, id and, after the slash, the number of its logo. One may stand in several regions. */
const TABLE: { name: string; qiuFlag: 1 | 2; leagues: string }[] = [
  {
    name: '主流',
    qiuFlag: 1,
    leagues:
      '英超 43/36, 西甲 38/31, 德甲 20/8, 意甲 41/34, 法甲 23/11, 欧冠杯 91/103, ' +
      '欧联杯 95/113, 亚冠联 169/192, 欧洲杯 64/67, 美洲杯 197/224, 亚洲杯 88/95',
  },
  {
    name: '欧洲',
    qiuFlag: 1,
    leagues:
      '英超 43/36, 西甲 38/31, 德甲 20/8, 意甲 41/34, 法甲 23/11, 英冠 44/37, ' +
      '英甲 45/39, 英乙 42/35, 英足总杯 85/90, 英联杯 79/84, 德乙 21/9, 德国杯 53/51, ' +
      '法乙 24/12, 荷甲 28/16, 荷乙 29/17, 葡超 32/23, 苏超 36/29, 瑞典超 34/26, ' +
      '挪超 31/22, 国王杯 77/81, 意杯 78/83, 俄超 22/10, 比甲 17/5, 智利甲 357/415, ' +
      '葡联杯 441, 苏联杯 73/77',
  },
  { name: '亚洲', qiuFlag: 1, leagues: '日职联 33/25, 日职乙 247/284, 日联杯 68/72, 日皇杯 140/162, 韩K联 27/15, ' + '澳洲甲 237/273' },
  {
    name: '美洲',
    qiuFlag: 1,
    leagues: '阿甲 14/2, 巴西甲 16/4, 巴西杯 163/186, 美职足 30/21, 墨西联 120/140, ' + '墨西哥杯 150/173, 中北美冠 301/344',
  },
  {
    name: '洲际',
    qiuFlag: 1,
    leagues: '欧冠杯 91/103, 欧联杯 95/113, 亚冠联 169/192, 欧洲杯 64/67, 美洲杯 197/224, ' + '亚洲杯 88/95, 非洲杯 87/93',
  },
  { name: '国际', qiuFlag: 1, leagues: '世界杯 71/75, 奥运男足 49/44, 奥运女足 162/185, 俱乐部赛 47' },
  { name: '主流', qiuFlag: 2, leagues: 'NBA 1/1, WNBA 3/2, 奥运男篮 143/100, 奥运女篮 145/101, 欧篮联 9/7, ' + 'NCAA 11/8' },
  {
    name: '其它',
    qiuFlag: 2,
    leagues:
      '德甲 35/22, 西甲 31/20, 意甲 23/16, 土超 41/485, 希腊甲 25/17, 俄超 37/23, ' +
      '法甲 29/19, 世界杯 15/10, 世界杯女 321/10, 欧锦赛 237/43, 欧锦赛预 95/43, ' +
      '亚锦赛 83/52',
  },
];

/**
 * Keyed by qiuFlag, since the logos of the two sports lie in different folders and their numbers
 * overlap.
 */
const LOGOS = { 1: '/images/pages/leaguelib/league_logo/lg_logo_', 2: '/images/pages/lc/league/big/' };

/**
 * The split needs a comma followed by a space, also where a long text is put together from several
 * pieces.
 */
export const REGIONS: LeagueRegion[] = TABLE.map(({ name, qiuFlag, leagues }) => ({
  name,
  qiuFlag,
  leagues: leagues.split(', ').map(text => {
    // "英超 43/36" gives the name 英超, id 43 and logo 36; "葡联杯 441" has no slash and so no logo. An
    // entry that doesn't fit the pattern isn't dropped: it gets an empty name and NaN as its id.
    const [, league = '', id, logo] = /^(.+) (\d+)(?:\/(\d+))?$/.exec(text) ?? [];
    return { name: league, leagueId: Number(id), logo: logo && `${LOGOS[qiuFlag]}${logo}.png` };
  }),
}));

export const leagueNames = (leagues: readonly ApplyLeague[]): string => leagues.map(({ name }) => name).join('、');

/** Football before the stroke, basketball after it: "43,91|" or "|1,9". */
export function leagueIds(leagues: readonly ApplyLeague[], qiuFlag: number): string {
  // The ids keep the order of the leagues passed in. The stroke is there even for an empty list.
  const ids = leagues.map(({ leagueId }) => leagueId).join(',');
  return qiuFlag === BASKETBALL ? `|${ids}` : `${ids}|`;
}
