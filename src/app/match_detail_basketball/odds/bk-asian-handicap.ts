import { Component, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import type { Id } from '@app/matches';

import type { BkMatchDetail } from '../data/bk-match-detail';

/** 让分: what the companies offer on the spread. */
@Component({
  selector: 'bk-asian-handicap',
  imports: [IonContent],
  template: `<ion-content><p class="k-empty">敬请期待</p></ion-content>`,
})
export class BkAsianHandicapComponent {
  readonly matchId = input.required<Id>();
  readonly match = input.required<BkMatchDetail>();
}
