import { Component, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import type { Id } from '@app/matches';

import type { FtMatchDetail } from '../ft-match-detail';

/** 技术对比: what both teams did in their last matches, side by side. */
@Component({
  selector: 'technical-comparison',
  imports: [IonContent],
  template: `<ion-content><p class="k-empty">敬请期待</p></ion-content>`,
})
export class TechnicalComparisonComponent {
  readonly matchId = input.required<Id>();
  readonly match = input.required<FtMatchDetail>();
  readonly shown = input(false);
}
