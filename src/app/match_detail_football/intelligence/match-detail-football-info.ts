import { Component, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import type { Id } from '@app/matches';

import type { FtMatchDetail } from '../ft-match-detail';

/** 实时情报: news, injuries and clues. */
@Component({
  selector: 'match-detail-football-info',
  imports: [IonContent],
  template: `<ion-content><p class="k-empty">敬请期待</p></ion-content>`,
})
export class MatchDetailFootballInfoComponent {
  readonly matchId = input.required<Id>();
  readonly match = input.required<FtMatchDetail>();
  readonly shown = input(false);
}
