/*
 * Turns the refund flag and the free type of a tip into short explanations, each with an icon. The
 * list is computed from `plan`, so it changes with the tip.
 */
import { Component, computed, input } from '@angular/core';

import { Icon } from '@app/ui/icon/icon';
import type { IconName } from '@app/ui/icon/names';

import type { PlanInfo } from '../data/plan-info';

/**
 * The title is also the key by which the template tracks a row, so two notices must not share one.
 */
interface Notice {
  icon: IconName;
  title: string;
  line: string;
}

const REFUND: Notice = { icon: 'wallet-outline', title: '不中退金币', line: '推荐未命中，全额退金币，即不中免费' };
const BUYERS: Notice = { icon: 'ticket-outline', title: '仅限买过TA推荐的人查看', line: '推荐结果仅买过TA推荐的用户可看' };
const FOLLOWERS: Notice = { icon: 'people-outline', title: '粉丝免费看', line: '此推荐红人粉丝可免费查看，赶紧关注吧' };

/** The rules by which a tip is sold. */
@Component({
  selector: 'plan-notices',
  imports: [Icon],
  template: `
    @for (notice of notices(); track notice.title) {
      <p>
        <k-icon [name]="notice.icon" /><span
          ><b>{{ notice.title }}</b
          >{{ notice.line }}</span
        >
      </p>
    }
  `,
  styles: `
    p {
      display: flex;
      gap: var(--k-3);
      align-items: center;
      padding-top: var(--k-3);
      font-size: var(--k-fs-meta);
      color: var(--k-text-3);
    }
    b {
      display: block;
      font-size: var(--k-fs-note);
      font-weight: var(--k-strong);
      color: var(--k-text);
    }
  `,
})
export class PlanNotices {
  readonly plan = input.required<PlanInfo>();
  /**
   * The refund can stand beside a reader rule, but `freeType` admits only one of those: a refund
   * with type 4 gives two rows, the refund first. Without a match the list is empty and nothing is
   * drawn.
   */
  protected readonly notices = computed(() => {
    const { refundGold, freeType } = this.plan();
    return [...(refundGold ? [REFUND] : []), ...(freeType === 4 ? [BUYERS] : []), ...(freeType === 3 ? [FOLLOWERS] : [])];
  });
}
