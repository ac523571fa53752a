import type { VipInfo } from '@app/core/root/user-info';

/** What the experts with tips on one match think together. */
export interface WindMarkInfo {
  id: number;
  tjExpertCount?: number;
}

export interface WindMarkAnswer {
  success?: boolean;
  /** By the provider's id of the match. */
  windMark?: Partial<Record<string, WindMarkInfo>>;
  /** The user is a member. */
  isVip?: boolean;
  hasData?: boolean;
  vipInfo?: VipInfo;
}
