/*
 * Renders one fixed line of text in an ion-content, whatever match it gets. It shares class name
 * and selector with match-detail-football-yp-odd.ts, so the import path decides which is used.
 */
import { Component, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import type { Id } from '@app/matches';

import type { FtMatchDetail } from '../ft-match-detail';

/** 让球: the handicap at every company. */
@Component({
  selector: 'match-detail-football-yp-odd',
  imports: [IonContent],
  template: `<ion-content><p class="k-empty">敬请期待</p></ion-content>`,
})
export class MatchDetailFootballYpOddComponent {
  readonly matchId = input.required<Id>();
  readonly match = input.required<FtMatchDetail>();
  readonly shown = input(false);
}
