import { Component, ElementRef, inject, input } from '@angular/core';
import { IonSpinner } from '@ionic/angular/ion-spinner';

import { afterAbsence } from '@app/core/screens/after-absence';

import { Icon } from '../icon/icon';
import { RefreshListDirective } from '../lists/refresh-list';

/** What a pull to refresh shows: `<ion-refresher slot="fixed" [refreshList]="list"><vmox-refresher-content /></ion-refresher>`. */
@Component({
  selector: 'vmox-refresher-content',
  imports: [IonSpinner, Icon],
  template: `
    <div class="refresher-pulling">
      @if (type() === 2) {
        <div class="pulldown_ref_img"><i class="one"></i><i class="two"></i><i class="three"></i></div>
      } @else {
        <div class="refresher-pulling-icon rotate"><k-icon name="chevron-down" /></div>
      }
    </div>
    <div class="refresher-refreshing"><ion-spinner name="circles" [color]="color()" /></div>
  `,
  host: { '[style.color]': '"var(--ion-color-" + color() + ")"' },
  styleUrl: './vmox-refresher-content.css',
})
export class VmoxRefresherContentComponent {
  /** 1 a chevron, 2 three dots. */
  readonly type = input<1 | 2>(1);
  readonly color = input('medium');
  /** A pull brings the same anew, not what was before it. */
  readonly renews = input(true);

  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    const content = host.closest('ion-content');
    if (content?.parentElement?.closest('ion-content')) content.classList.add('content-nested');
    const list = inject(RefreshListDirective, { optional: true });
    // What can be pulled for goes by the clock.
    afterAbsence(async () => {
      if (!this.renews()) return;
      host.parentElement?.dispatchEvent(new CustomEvent('ionRefresh'));
      await list?.answer;
    });
  }
}
