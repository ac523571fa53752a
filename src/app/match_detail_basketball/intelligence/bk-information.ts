import { Component, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import type { BkMatchDetail } from '../data/bk-match-detail';

/** 情报: what is known and written about the match. */
@Component({
  selector: 'bk-information',
  imports: [IonContent],
  template: `<ion-content><p class="k-empty">敬请期待</p></ion-content>`,
})
export class BkInformationComponent {
  readonly match = input.required<BkMatchDetail>();
}
