/*
 * Draws two buttons that both lead to the same page of experts, told apart by the ranking number
 * they pass. Whether experts or red-hot users are listed comes from the type input, not from the
 * button.
 */
import { Component, inject, input } from '@angular/core';

import { NavService } from '@app/core/navigation/nav-service';
import { Icon } from '@app/ui/icon/icon';

/** The two ways into the rankings: hits and hits in a row, of experts (type 1) or of red-hot users (type 2). */
@Component({
  selector: 'ranking-links',
  imports: [Icon],
  template: `
    <button (click)="goExpertList(1)"><k-icon name="ribbon-outline" />命中榜</button>
    <button (click)="goExpertList(3)"><k-icon name="trophy-outline" />连红榜</button>
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--k-2);
      margin-bottom: var(--k-2);
      padding: var(--k-3) var(--k-gutter);
      background: var(--k-surface);
    }
    button {
      display: flex;
      flex: 1;
      align-items: center;
      justify-content: center;
      gap: var(--k-2);
      height: 48px;
      border-radius: var(--k-r-m);
      background: var(--k-brand-tint);
      font-size: var(--k-fs-body);
      color: var(--k-brand);
    }
    button:active {
      opacity: 0.6;
    }
  `,
})
export class RankingLinks {
  readonly #nav = inject(NavService);
  readonly type = input.required<1 | 2>();
  /** The sport. */
  readonly qiuFlag = input<number>();

  protected goExpertList(ranking: 1 | 3): void {
    // The parameter called type carries the ranking, while the input called type picks the tab.
    // With type 2 and no sport given, the second button pushes qiuFlag 1, tab 'hr', type 3. A
    // sport of 0 also becomes 1.
    void this.#nav.push('ExpertListTabPage', { qiuFlag: this.qiuFlag() || 1, tab: this.type() === 2 ? 'hr' : 'mr', type: ranking });
  }
}
