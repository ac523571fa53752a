import { Component, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import type { BkMatchDetail } from '../data/bk-match-detail';

/** 专家: what experts say and sell about the match. */
@Component({
  selector: 'bk-recommend',
  imports: [IonContent],
  template: `<ion-content><p class="k-empty">敬请期待</p></ion-content>`,
})
export class BkRecommendComponent {
  readonly match = input.required<BkMatchDetail>();
}
