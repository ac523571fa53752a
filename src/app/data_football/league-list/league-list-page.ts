/*
 * Lists the leagues and cups of one country as a grid of buttons, each leading to the league page
 * of its sport. The inputs name the country and the sport; cups builds its request from them and
 * loads through LeaguesOfSport. While there is nothing to list, the empty block takes the place of
 * the grid and is given the loader itself.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';

import { LatestAnswer } from '@app/core/lists/latest-answer';
import { NavPushDirective } from '@app/core/navigation/nav-links';
import { EmptyBlock } from '@app/ui/lists/empty-block';
import { PageBar } from '@app/ui/page-bar/page-bar';
import { TeamLogo } from '@app/ui/pictures/team-logo';

import { LeaguesOfSport } from '../browse/leagues-of-sport';

/** All leagues and cups of one country. */
@Component({
  selector: 'league-list',
  imports: [EmptyBlock, IonContent, IonHeader, NavPushDirective, PageBar, TeamLogo],
  template: `
    <ion-header class="k-head is-lined"><page-bar heading="{{ countryName() }}赛事" /></ion-header>
    <ion-content>
      @if (cups.value()?.length) {
        <div class="k-card">
          @for (league of cups.value(); track league.id) {
            <button [navPush]="sport() === 1 ? 'LeagueDataPage' : 'leagueBkDataPage'" [navPushParam]="{ leagueId: league.id }">
              <team-logo [src]="league.logo" [size]="24" /><span>{{ league.name }}</span>
            </button>
          }
        </div>
      } @else {
        <k-empty-block [answer]="cups" waiting="数据加载中..." />
      }
    </ion-content>
  `,
  styles: `
    .k-card {
      display: grid;
      grid-template-columns: repeat(3, minmax(0, 1fr));
      gap: 0 var(--k-2);
    }
    .k-card > button {
      display: flex;
      align-items: center;
      gap: 6px;
      min-height: 52px;
      padding: 0;
      background: none;
      font-size: var(--k-fs-note);
      text-align: left;
      color: inherit;
    }
    .k-card > button:active {
      opacity: 0.5;
    }
  `,
})
export class LeagueListPage {
  readonly #leagues = inject(LeaguesOfSport);
  readonly countryName = input<string>();
  /**
   * Decides what is listed: in football it is the one thing sent to name the place.
   */
  readonly countryId = input<string>();
  /**
   * The area code. LeaguesOfSport passes it on for basketball and leaves it out for football at
   * this level.
   */
  readonly code = input<string>();
  /** Football unless the page is told otherwise. */
  readonly ballType = input<string>();
  /**
   * The input is text, so it is compared as a number: '1' or nothing gives football, '2'
   * basketball.
   */
  protected readonly sport = computed((): 1 | 2 => (Number(this.ballType() ?? 1) === 1 ? 1 : 2));
  /**
   * The level is fixed at 1, the leagues of a country. The sport is split off, and the rest goes
   * on as the place.
   */
  protected readonly cups = new LatestAnswer(
    () => ({ sport: this.sport(), areaCode: this.code(), countryId: this.countryId() }),
    ({ sport, ...place }) => this.#leagues.leagues(sport, 1, place),
  );
}
