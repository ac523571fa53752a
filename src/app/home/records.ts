import type { Id } from '@app/core/sports/sport';
import type { JieduListItem, SnsMsgInfo } from '@app/interpretations';
import type { PlanInfo } from '@app/tips';
import type { FloatAd } from '@app/ui/float-ad/float-ad-rules';

/** A screen as the server puts it together: its tabs and its blocks in their order. Never changed once received. */
export interface HomeTemplate {
  templateId: number;
  homeTab?: { leagueTypeList?: HomeTabEntry[]; sortTabList?: HomeSortTab[] };
  homeData?: { title?: string; homeModel?: HomeModule[] };
  focusPictures?: HomeAdItem[];
  hbad?: FloatAd;
  /** Which parts of the world cup's and the euro cup's block are on; empty or "0" for none. */
  m?: string;
  m2?: string;
  league?: HomeLeague;
}

export interface HomeTabEntry {
  /** The template behind the tab. */
  templateId: number;
  /** -1 live, -2 membership, -3 data models, -4 the world cup's web page, -5 video news; of a league tab the league's id. */
  index: number;
  /** The sport of a league tab: 1 football, 2 basketball; 0 for other tabs. */
  outIndex?: number;
  description: string;
}

/** A choice above a block: `index` is what it stands for. */
export interface HomeSortTab {
  index: number;
  name: string;
  tipsTag?: string;
}

export interface HomeLeague {
  qtLeagueId: number;
  name: string;
  logoUrl?: string;
}

/** The league of the template on screen, with its tab's sport: 1 football, 2 basketball. */
export interface ShownLeague extends HomeLeague {
  sport: number;
}

/** One block. Which one tells its `moduleStyle`, and that which of the lists it has. */
export interface HomeModule {
  clientModuleResult: HomeModuleConfig;
  clientModuleAdResultList?: HomeAdItem[];
  experts?: HomeExpertEntry[];
  /** What the experts are ranked by: 1 hits, 2 returns, 3 followers who won, 4 strength. */
  sortType?: number;
  tjInterpretationList?: JieduListItem[];
  planList?: PlanInfo[];
  tjVideoList?: HomeVideoJdItem[];
  snsMsgResultList?: SnsMsgInfo[];
  raceConfigs?: RaceConfig[];
}

export interface HomeModuleConfig {
  id: number;
  moduleStyle: number;
  /** Of the tabs that choose a sport: 1 for tips, 2 for interpretations. Of other blocks the sport itself. */
  raceType?: number;
  sortType?: number;
  /** The block whose tabs choose this one. */
  parentModuleId?: number;
  tjPlanSortTab?: HomeSortTabs;
}

export interface HomeSortTabs {
  /** The `index` of the chosen tab. */
  defaultSort?: number;
  defaultPlanSortType?: number;
  sortTabList?: HomeSortTab[];
  /** 1: the other sport is chosen at some hours, "HH:mm" to "HH:mm". */
  timeFlag?: number;
  hhmmTimeStart?: string;
  hhmmTimeEnd?: string;
}

/** A picture, a link or a short message that leads somewhere. */
export interface HomeAdItem {
  id: number;
  picUrl?: string;
  firstTitle?: string;
  secondTitle?: string;
  redirectType?: number;
  inner?: number;
  toId?: Id;
  /** What `toId` is for the others, of the pictures on top. */
  responseRecommend?: Id;
}

export interface HomeExpertEntry {
  id?: number;
  memberId: number;
  nickName: string;
  icon?: string;
  duanType?: number;
  hasVideo?: boolean;
  /** Tips on sale. */
  unOpenPlans?: number;
  /** Those who won by following him. */
  followReds?: number;
  /** Shares, not percent. */
  bestGameLeagueScore?: { d30ReturnRatio?: number; d30WinRatio?: number };
}

export interface HomeVideoJdItem {
  id: number;
  videoCoverUrl?: string;
  title?: string;
  shortDesc?: string;
  icon?: string;
  nickName?: string;
  lookerCount?: number;
}

/** A match that the editors put on the home tab. */
export interface RaceConfig {
  /** The provider's id. */
  fxid: Id;
  raceType: number;
  /** 1: of a league that the user looks at. */
  habit?: number;
  /** 1: stays beside those. */
  top?: number;
}
