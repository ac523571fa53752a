/*
 * Shows a card that leads to the order page for an expert's pushes, unless the user is that
 * expert. It doesn't check whether he offers them or whether they are ordered already: that is for
 * the host to know.
 */
import { Component, computed, inject, input } from '@angular/core';

import { NavPushDirective } from '@app/core/navigation/nav-links';
import { RootService } from '@app/core/root/root-service';
import type { Id } from '@app/core/sports/sport';
import { Icon } from '@app/ui/icon/icon';

/** Leads to an expert's monthly pushes: all but himself. */
@Component({
  selector: 'push-offer',
  imports: [Icon, NavPushDirective],
  template: `
    @if (!isMine()) {
      <section class="k-card" role="link" navPush="ExpertPushOrderPage" [navPushParam]="{ expertId: expertId() }">
        <k-icon name="diamond" />
        <span><b>订购专家私推</b>私享独家解读 低至48金币/篇</span>
        <button class="k-btn is-small is-pay">立即订购</button>
      </section>
    }
  `,
  styles: `
    section {
      display: flex;
      align-items: center;
      gap: var(--k-3);
    }
    k-icon {
      --k-ico: 28px;
      color: var(--k-gold);
    }
    span {
      display: grid;
      flex: 1;
      font-size: var(--k-fs-meta);
      color: var(--k-text-3);
    }
    b {
      font-size: var(--k-fs-body);
      font-weight: var(--k-strong);
      color: var(--k-text);
    }
  `,
})
export class PushOffer {
  readonly #root = inject(RootService);
  readonly expertId = input<Id>();
  /**
   * With neither a user nor an `expertId` both sides are undefined and count as equal, so the card
   * stays hidden until one of them is known.
   */
  protected readonly isMine = computed(() => this.#root.userInfo?.id === this.expertId());
}
