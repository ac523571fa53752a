import type { ApiAnswer } from '../http/answers';
import { fieldTypes } from '../http/typed-fields';

/** The membership as the server sends it, completed with `timeThrough` and `isVipTry`. */
export interface VipInfo {
  vipMemberLevel?: number;
  vipStatus?: number;
  orderCount?: number;
  startTime?: number;
  endTime?: number;
  /** How long the membership was bought for. */
  month?: number;
  vipMemberId?: number;
  icon?: string;
  nickName?: string;
  /** The member is offered to renew. */
  needRenew?: boolean | number;
  /** Share of the membership that has passed, in percent. */
  timeThrough?: string;
  isVipTry?: boolean;
}

/** The logged-in user. After a restart only the cached fields are known until the server has answered. */
export interface UserInfo {
  id?: number;
  zenqoId?: number;
  realNickName?: string;
  account?: string;
  nickName?: string;
  describe?: string;
  isExpert?: boolean;
  userLevel?: number;
  idCard?: string;
  realName?: string;
  telephone?: string;
  phoneCheck?: boolean;
  userIcon?: string;
  attentionMe?: number;
  attentionOther?: number;
  expertApplyProgress?: number;
  qiuFlag?: number;
  lotteryWhiteUser?: boolean;
  proxy?: number;
  bindedWX?: string;
  passwordSet?: number;
  /** The level each member id had before the last save. */
  oldLevel?: Record<string, number>;

  passwordStrength?: number;
  registerType?: number;
  gildoWallet?: Record<string, unknown>;
  ableBalance?: string;
  totalBalance?: string;
  todayProfit?: string;
  versionSwitch?: boolean;
  attentionMeCount?: number;
  attentionOtherCount?: number;
  tjExpertSummary?: Record<string, unknown>;
  mySnsCount?: number;
  followMatchCount?: number;
  countUnOpenRace?: number;
  expertMonthCount?: number;

  vipInfo?: VipInfo;
  vipLevel?: number;
}

export const USER_FIELDS = fieldTypes({
  numbers: [
    ...['memberId', 'level', 'qiuFlag', 'registerType', 'passwordSet', 'passwordStrength', 'expertApplyProgress', 'proxy'],
    ...['attentionMe', 'attentionOther', 'attentionMeCount', 'attentionOtherCount', 'mySnsCount', 'followMatchCount'],
    ...['countUnOpenRace', 'expertMonthCount', 'planCount', 'lookPlanCount', 'lookInterCount', 'lookVideoInterCount'],
  ],
  texts: ['account', 'nickName', 'phone', 'certNo'],
  flags: ['phoneCheck', 'lotteryWhiteUser', 'versionSwitch', 'showApplyExpert'],
});

/** The answer of `/api/uc/index`. */
export interface UserCenterAnswer extends ApiAnswer {
  userInfo?: {
    memberId?: number;
    zenqoId?: number;
    nickName?: string;
    account?: string;
    describe?: string;
    level?: number;
    certNo?: string;
    realName?: string;
    phone?: string;
    phoneCheck?: boolean;
    icon?: string;
    attentionMe?: number;
    attentionOther?: number;
    qiuFlag?: number;
    passwordSet?: number;
    passwordStrength?: number;
    registerType?: number;
  };
  expertApplyProgress?: number;
  lotteryWhiteUser?: boolean;
  proxy?: number;
  bindedWX?: string;
  gildoWallet?: Record<string, unknown>;
  ableBalance?: number | string;
  totalBalance?: number | string;
  todayProfit?: number | string;
  versionSwitch?: boolean;
  attentionMeCount?: number;
  attentionOtherCount?: number;
  tjExpertSummary?: { lookInterCount?: number; lookVideoInterCount?: number; [field: string]: unknown };
  mySnsCount?: number;
  followMatchCount?: number;
  countUnOpenRace?: number;
  expertMonthCount?: number;
  showApplyExpert?: boolean;
  vipInfo?: VipInfo;
}
