/*
 * Offers the kinds of data that members can open, each with its label, icon and the type number
 * its list is opened with. The table is fixed, while what depends on the app or the user comes
 * from the config and the VIP service.
 */
import { Component, inject } from '@angular/core';

import { AppConfig } from '@app/core/config/app-config';
import { NavPushDirective } from '@app/core/navigation/nav-links';
import { Icon } from '@app/ui/icon/icon';
import type { IconName } from '@app/ui/icon/names';
import { VipService } from '@app/vip';

/** The data of members, by the type that their list is opened with. */
const DATA: readonly { label: string; type: number; icon: IconName }[] = [
  { label: '球队情报', type: 99, icon: 'newspaper-outline' },
  { label: '极限战绩', type: 5, icon: 'trophy-outline' },
  { label: '异动赛事', type: 6, icon: 'flash-outline' },
  { label: '伤停身价', type: 7, icon: 'people-outline' },
  { label: '离散数据', type: 3, icon: 'aperture-outline' },
  { label: '凯利数据', type: 2, icon: 'analytics-outline' },
  { label: '历史同指', type: 1, icon: 'layers-outline' },
  { label: '必发指数', type: 4, icon: 'stats-chart-outline' },
];

/** What membership opens. */
@Component({
  selector: 'member-block',
  imports: [Icon, NavPushDirective],
  templateUrl: './member-block.html',
  styleUrl: './member-block.css',
})
export class MemberBlock {
  protected readonly appConfig = inject(AppConfig);
  readonly #vip = inject(VipService);
  protected readonly lookTime = this.#vip.windMarksPerDay;
  protected readonly data = DATA;

  constructor() {
    // Not awaited: the block is built at once, and the unlock info may come after the first
    // drawing.
    void this.#vip.initUnlockInfo();
  }
}
