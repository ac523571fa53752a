import { Component, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import type { Id } from '@app/matches';

import type { FtMatchDetail } from '../ft-match-detail';
import { MatchWeatherComponent } from '../weather/match-weather';

/** 赛况: what has happened in the match. */
@Component({
  selector: 'match-detail-football-live-event',
  imports: [IonContent, MatchWeatherComponent],
  template: `<ion-content><match-weather [matchId]="matchId()" /></ion-content>`,
})
export class MatchDetailFootballLiveEventComponent {
  readonly matchId = input.required<Id>();
  readonly match = input.required<FtMatchDetail>();
  readonly shown = input(false);
}
