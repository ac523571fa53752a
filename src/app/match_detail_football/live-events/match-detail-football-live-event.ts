import { Component, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import type { Id } from '@app/matches';

import type { FtMatchDetail } from '../ft-match-detail';

/** 赛况: what has happened in the match. */
@Component({
  selector: 'match-detail-football-live-event',
  imports: [IonContent],
  template: `<ion-content><p class="k-empty">敬请期待</p></ion-content>`,
})
export class MatchDetailFootballLiveEventComponent {
  readonly matchId = input.required<Id>();
  readonly match = input.required<FtMatchDetail>();
  readonly shown = input(false);
}
