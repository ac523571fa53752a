import { Component, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import type { Id } from '@app/matches';

import type { FtMatchDetail } from '../ft-match-detail';

/** 基本面: tables, meetings, form and odds before the match. */
@Component({
  selector: 'analysis-basics',
  imports: [IonContent],
  template: `<ion-content><p class="k-empty">敬请期待</p></ion-content>`,
})
export class AnalysisBasicsComponent {
  readonly matchId = input.required<Id>();
  readonly match = input.required<FtMatchDetail>();
  readonly shown = input(false);
}
