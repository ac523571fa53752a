/*
 * Shows a fixed row of three benefits, each with icon, name and note, without input or requests.
 * The host's --n is written out as 3 and not taken from the list.
 */
import { Component } from '@angular/core';

import { Icon } from '@app/ui/icon/icon';
import type { IconName } from '@app/ui/icon/names';

/**
 * The template tracks entries by name, so no two may share one.
 */
const BENEFITS: { icon: IconName; name: string; note: string }[] = [
  { icon: 'ribbon-outline', name: '专属服务', note: '临场命中率更高' },
  { icon: 'calendar-outline', name: '每天推送', note: '选单不再烦恼' },
  { icon: 'ticket-outline', name: '优惠更多', note: '最高五折优惠' },
];

/** What a monthly order is good for. */
@Component({
  selector: 'push-benefits',
  imports: [Icon],
  template: `
    @for (benefit of benefits; track benefit.name) {
      <div class="k-entry">
        <k-icon [name]="benefit.icon" /><b>{{ benefit.name }}</b
        ><span>{{ benefit.note }}</span>
      </div>
    }
  `,
  styles: `
    .k-entry {
      gap: 2px;
    }
    span {
      font-size: var(--k-fs-meta);
      color: var(--k-text-3);
    }
  `,
  host: { class: 'k-entries', '[style.--n]': '3' },
})
export class PushBenefits {
  protected readonly benefits = BENEFITS;
}
