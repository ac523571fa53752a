import { Component, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import type { Id } from '@app/matches';

import type { FtMatchDetail } from '../ft-match-detail';

/** 首发阵容: the line-ups as a part of the intelligence tab. */
@Component({
  selector: 'lineup-host',
  imports: [IonContent],
  template: `<ion-content><p class="k-empty">敬请期待</p></ion-content>`,
})
export class LineupHostComponent {
  readonly matchId = input.required<Id>();
  readonly match = input.required<FtMatchDetail>();
  readonly shown = input(false);
}
