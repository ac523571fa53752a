/*
 * Stacks the cards of the analysis page in one scrolling area and reloads them together on a pull.
 * The match is handed down to the cards as an input, while the pull goes the other way, through
 * view queries that call each card's own loading method. The page itself holds no loaded data.
 */
import { Component, inject, input, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonRefresher } from '@ionic/angular/ion-refresher';

import { AppConfig } from '@app/core/config/app-config';
import type { Id } from '@app/core/sports/sport';
import { VmoxRefresherContentComponent } from '@app/ui/refresher/vmox-refresher-content';

import type { BkMatchDetail } from '../data/bk-match-detail';
import { BkComingGames } from './bk-coming-games';
import { BkOddsSummary } from './bk-odds-summary';
import { BkMatchFightComponent } from './games/bk-match-fight';
import { BkMatchStateComponent } from './games/bk-match-state';
import { BkStandingsCard } from './standings/bk-standings-card';

/** 基本面: standings, meetings, form and odds before the match. Each card loads what it shows. */
@Component({
  selector: 'bk-analyze-base',
  imports: [
    IonContent,
    IonRefresher,
    VmoxRefresherContentComponent,
    BkStandingsCard,
    BkMatchFightComponent,
    BkMatchStateComponent,
    BkOddsSummary,
    BkComingGames,
  ],
  template: `
    @let now = match();
    <ion-content>
      <ion-refresher slot="fixed" (ionRefresh)="doRefresh($event.target)"><vmox-refresher-content /></ion-refresher>
      <bk-standings [match]="now" />
      <bk-match-fight [match]="now" />
      <bk-match-state [match]="now" />
      @if (appConfig.showWaiwei) {
        <bk-odds-summary [matchId]="matchId()" />
      }
      <bk-coming-games [match]="now" />
    </ion-content>
  `,
})
export class BkAnalyzeBaseComponent {
  protected readonly appConfig = inject(AppConfig);
  readonly match = input.required<BkMatchDetail>();
  /**
   * Used for the odds card alone; the other cards take the whole match.
   */
  readonly matchId = input.required<Id>();

  protected readonly standings = viewChild.required(BkStandingsCard);
  protected readonly fight = viewChild.required(BkMatchFightComponent);
  protected readonly state = viewChild.required(BkMatchStateComponent);
  /**
   * Not required like the others: the card is drawn only when `showWaiwei` is set, and a required
   * query would throw without it.
   */
  protected readonly odds = viewChild(BkOddsSummary);
  protected readonly coming = viewChild.required(BkComingGames);

  /** The refresher lets go as soon as the standings are there. */
  protected async doRefresh(refresher: EventTarget | null): Promise<void> {
    // Started but not awaited yet, so that the other cards load at the same time instead of after
    // the standings.
    const standings = this.standings().doRefresh();
    void this.state().doRefresh();
    void this.fight().doRefresh();
    void this.coming().getBkTeamFutureMatch();
    void this.odds()?.getBkMatchOdds();
    // Only this promise holds the refresher open; slower cards go on loading after it has closed.
    await standings;
    await (refresher as HTMLIonRefresherElement | null)?.complete();
  }
}
