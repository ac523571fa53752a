/*
 * Puts the line-ups into a scrolling page that can be pulled to refresh. The inputs go down to the
 * inner component, which loads by itself at first; a pull reaches it through the view query and
 * asks for a full reload.
 */
import { Component, input, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonRefresher } from '@ionic/angular/ion-refresher';

import type { Id } from '@app/core/sports/sport';
import { VmoxRefresherContentComponent } from '@app/ui/refresher/vmox-refresher-content';

import type { FtMatchDetail } from '../ft-match-detail';
import { MatchDetailArrangeComponent } from './match-detail-arrange';

/** 首发阵容: the line-ups as a part of the intelligence tab. */
@Component({
  selector: 'lineup-host',
  imports: [IonContent, IonRefresher, VmoxRefresherContentComponent, MatchDetailArrangeComponent],
  template: `
    <ion-content>
      <ion-refresher slot="fixed" (ionRefresh)="doRefresh($event.target)"><vmox-refresher-content /></ion-refresher>
      <match-detail-arrange [matchId]="matchId()" [match]="match()" />
    </ion-content>
  `,
})
export class LineupHostComponent {
  readonly matchId = input.required<Id>();
  readonly match = input.required<FtMatchDetail>();
  readonly shown = input(false);
  /**
   * Undefined until the view exists, hence the optional call in doRefresh.
   */
  protected readonly matchDetailArrange = viewChild(MatchDetailArrangeComponent);

  /**
   * The refresher closes after both requests have ended. A failed request is caught in the inner
   * component, so complete() is still reached.
   */
  protected async doRefresh(refresher: HTMLIonRefresherElement): Promise<void> {
    await this.matchDetailArrange()?.doRefresh();
    await refresher.complete();
  }
}
