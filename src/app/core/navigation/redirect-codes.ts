/*
 * Holds the tables that lead from the numbers in server content to pages of this app, as plain
 * data. PagerRouter chooses the table: innerGo by the inner code when the type is 1,
 * followSnsMsgGo for links to published things, and responseGo for the types it doesn't treat
 * itself. It handles 1, 2 and 46 before that lookup, so entries for them in responseGo would not
 * be reached. The same number may lead to different pages: 44 is BkMatchListPage in innerGo, but
 * ExpertHomePage in responseGo.
 */
import type { PageKey } from './pages';

/** Where a number from the server leads. */
export interface RedirectEntry {
  /**
   * Typed as PageKey, so that a misspelt key fails to compile. The two optional fields below
   * decide together what becomes of the target's value. If both set the same name, the value wins
   * over the fixed parameter. Entry 10 with the value '36' thus opens LeagueDataPage with { tab:
   * '1', leagueId: '36' }. Entries of innerGo are opened without a value, so a paramName there
   * would receive an empty text.
   */
  stateGo: PageKey;
  /** Parameters that come with the code. */
  param?: Record<string, unknown>;
  /** The parameter that receives the target's value. */
  paramName?: string;
}

/**
 * The undefined makes whoever looks up a number deal with a gap, which PagerRouter answers by
 * opening nothing. Readonly protects the slots of a table, not the objects in them. An entry
 * without a paramName has its param object handed on as it is, so a receiver must copy it before
 * changing anything, or the next tap would start from the changed one.
 */
type RedirectTable = Readonly<Record<number, RedirectEntry | undefined>>;

/** Targets of redirect type 1, by inner code. Servers also send 85 to 89 and 113: this app has no page for them. */
export const innerGo: RedirectTable = {
  1: { stateGo: 'PlanListPage', param: { qiuFlag: 1 } },
  2: { stateGo: 'PlanListPage', param: { type: 'yp', qiuFlag: 1 } },
  3: { stateGo: 'PlanListPage', param: { type: 'dxq', qiuFlag: 1 } },
  4: { stateGo: 'PlanListPage', param: { type: 'dg', qiuFlag: 1 } },
  6: { stateGo: 'ExpertLabPage', param: { qiuFlag: 1, type: 'list' } },
  7: { stateGo: 'ExpertLabPage', param: { qiuFlag: 1, type: 'rank' } },
  11: { stateGo: 'ExpertListTabPage', param: { qiuFlag: 1, tab: 'mr', type: '4' } },
  12: { stateGo: 'ExpertListTabPage', param: { qiuFlag: 1, tab: 'hr', type: '4' } },
  14: { stateGo: 'ZqMatchListPage' },
  18: { stateGo: 'DataTabFtPage' },
  35: { stateGo: 'ChargePage' },
  36: { stateGo: 'JieduListPage', param: { type: 0 } },
  38: { stateGo: 'JieduListPage', param: { type: 1 } },
  39: { stateGo: 'JieduListPage', param: { type: 3 } },
  40: { stateGo: 'JieduListPage', param: { type: 4 } },
  41: { stateGo: 'PlanListPage', param: { qiuFlag: 2 } },
  42: { stateGo: 'ExpertLabPage', param: { qiuFlag: 2, type: 'list' } },
  43: { stateGo: 'ExpertLabPage', param: { qiuFlag: 2, type: 'rank' } },
  44: { stateGo: 'BkMatchListPage' },
  45: { stateGo: 'DataTabBkPage' },
  48: { stateGo: 'JieduListPage', param: { type: 2 } },
  49: { stateGo: 'ExpertListTabPage', param: { qiuFlag: 2, tab: 'mr', type: '4' } },
  50: { stateGo: 'ExpertListTabPage', param: { qiuFlag: 2, tab: 'hr', type: '4' } },
  55: { stateGo: 'PlanListPage', param: { type: 'sf', qiuFlag: 2 } },
  56: { stateGo: 'PlanListPage', param: { type: 'rfsf', qiuFlag: 2 } },
  57: { stateGo: 'PlanListPage', param: { type: 'sfc', qiuFlag: 2 } },
  58: { stateGo: 'PlanListPage', param: { type: 'dxf', qiuFlag: 2 } },
  60: { stateGo: 'MsgCenterPage' },
  61: { stateGo: 'ActivityAreaPage' },
  62: { stateGo: 'MsgSystemPage' },
  63: { stateGo: 'OfficialPlanPage' },
  64: { stateGo: 'MsgNoticePage' },
  69: { stateGo: 'PlanListPage', param: { type: '2c1', qiuFlag: 1 } },
  70: { stateGo: 'PlanListPage', param: { type: '2c1', qiuFlag: 2 } },
  95: { stateGo: 'SetMealList' },
  98: { stateGo: 'JieduListPage', param: { type: 5 } },
  99: { stateGo: 'PlanSpecial', param: { type: '1' } },
  100: { stateGo: 'PlanSpecial', param: { type: '2' } },
  101: { stateGo: 'HomeDiscovery' },
  102: { stateGo: 'HomeVip', param: { type: 3 } },
  103: { stateGo: 'VipPurchase' },
  104: { stateGo: 'VipPage' },
  105: { stateGo: 'SpecialDataIndexPage' },
  106: { stateGo: 'WindMarkListPage' },
  109: { stateGo: 'HdVipTry' },
  110: { stateGo: 'CouponListPage' },
  114: { stateGo: 'SetMealRecord' },
  115: { stateGo: 'ExpertPushIndexPage', param: { qiuFlag: 1 } },
  116: { stateGo: 'MyExpertMonth' },
  117: { stateGo: 'ExpertPushIndexPage', param: { qiuFlag: 2 } },
  118: { stateGo: 'HomeVip', param: { type: 4 } },
  119: { stateGo: 'SetMealList', param: { scope: 2 } },
  120: { stateGo: 'CustomerHelpPage', param: { from: 'ad' } },
  122: { stateGo: 'VideoJieduList' },
  123: { stateGo: 'SpecialIndex' },
};

/** Targets of the other redirect types, which lead to the thing that the value names. 6 has no page here. */
export const responseGo: RedirectTable = {
  3: { stateGo: 'PlanDetailPage', paramName: 'id' },
  4: { stateGo: 'ExpertHomePage', paramName: 'expertId' },
  5: { stateGo: 'MatchDetailFootball', paramName: 'fxId' },
  8: { stateGo: 'JieduDetailPage', paramName: 'id' },
  9: { stateGo: 'SpecialPage', paramName: 'id' },
  10: { stateGo: 'LeagueDataPage', paramName: 'leagueId', param: { tab: '1' } },
  12: { stateGo: 'ExpertReplayPage', paramName: 'id' },
  13: { stateGo: 'InformationPage', paramName: 'typeId' },
  14: { stateGo: 'BkMatchDetailPage', paramName: 'fxId' },
  15: { stateGo: 'LeagueTabsPage', paramName: 'leagueId', param: { tab: '1' } },
  20: { stateGo: 'InformationPage', paramName: 'id' },
  40: { stateGo: 'CouponListPage' },
  43: { stateGo: 'ExpertPushOrderPage', paramName: 'expertId' },
  44: { stateGo: 'ExpertHomePage' },
  66: { stateGo: 'MyFollowPage', param: { tab: 'me' } },
};

/** Links to what a followed user has published, by its kind. 1 and 9 have no page here. */
export const followSnsMsgGo: RedirectTable = {
  6: { stateGo: 'ExpertArticlePage', paramName: 'id' },
  7: { stateGo: 'JieduDetailPage', paramName: 'id' },
  10: { stateGo: 'ExpertReplayPage', paramName: 'id' },
};
