/*
 * Fetches the season averages of both teams and shows them as groups of two-sided rows. The
 * inherited ngOnInit starts the first load through doRefresh, which reads the filter options, asks
 * the service and stores the pair in `teams`. The groups are computed from that pair, so the
 * names, the cards and the empty state follow from this one signal. Pulling down and the retry
 * button run the same doRefresh.
 */
import { Component, computed, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonRefresher } from '@ionic/angular/ion-refresher';

import { sportsOutcome } from '@app/core/http/answers';
import { withTypes } from '@app/core/http/typed-fields';
import { oneAtATime } from '@app/core/screens/one-at-a-time';
import type { Id } from '@app/core/sports/sport';
import { openExplanation } from '@app/data_basketball';
import { Icon } from '@app/ui/icon/icon';
import { AnalysisFilterRow } from '@app/ui/match/analysis/analysis-filter-row';
import { FightState } from '@app/ui/match/analysis/fight-state';
import { VersusRow } from '@app/ui/match/analysis/versus-row';
import { VmoxRefresherContentComponent } from '@app/ui/refresher/vmox-refresher-content';

import { BkFilterBase } from '../games/bk-filter-base';
import { type BkSeasonStatistics, comparisonGroups, STATISTICS_TYPES } from './comparison-groups';

/**
 * An empty object counts as no data, just like an absent team. The test looks at keys alone, so a
 * team whose fields are all null still counts as having some.
 */
const hasFields = (team: BkSeasonStatistics | undefined): boolean => Object.keys(team ?? {}).length > 0;

/** 技术对比: what both teams do in a game of the season, side by side. One filter serves all groups. */
@Component({
  selector: 'bk-analyze-technical',
  imports: [IonContent, IonRefresher, VmoxRefresherContentComponent, Icon, AnalysisFilterRow, FightState, VersusRow],
  template: `
    <ion-content>
      <ion-refresher slot="fixed" (ionRefresh)="doRefresh($event.target)"><vmox-refresher-content /></ion-refresher>
      <section class="k-card">
        <analysis-filter-row heading="技术对比" [block]="this" [clicks]="['', '', '']" />
        @if (teams()) {
          <p class="names">
            <b>{{ match().awayName }}</b><b>{{ match().homeName }}</b>
          </p>
          <button class="k-text-btn" (click)="goToEx()">篮球名词解释<k-icon name="chevron-forward" /></button>
        } @else {
          <fight-state [loading]="loading()" [failed]="failed()" (retry)="doRefresh()" />
        }
      </section>
      @for (group of groups(); track group.title) {
        <section class="k-card" [class.k-leaving]="isLeaving()">
          <h2 class="k-sec">{{ group.title }}</h2>
          @for (row of group.rows; track row.name) {
            <versus-row
              [name]="row.name"
              [mark]="row.mark"
              [left]="row.left"
              [right]="row.right"
              [notes]="row.notes"
              [noBars]="row.noBars"
            />
          }
        </section>
      }
    </ion-content>
  `,
  styles: `
    .k-text-btn {
      display: flex;
      margin: 0 auto -10px;
      font-size: var(--k-fs-note);
    }
    .names {
      display: flex;
      justify-content: space-between;
      gap: var(--k-4);
      font-size: var(--k-fs-note);
      color: var(--k-win);
    }
    .names > b {
      font-weight: var(--k-strong);
    }
    .names > :last-child {
      text-align: right;
      color: var(--k-lose);
    }
  `,
})
export class BkAnalyzeTechnicalComponent extends BkFilterBase {
  readonly matchId = input.required<Id>();
  /** Absent while there is nothing to compare. */
  protected readonly teams = signal<{ away: BkSeasonStatistics; home: BkSeasonStatistics } | undefined>(undefined);
  /**
   * Without teams the list is empty, so the template draws no group cards below the empty state.
   */
  protected readonly groups = computed(() => {
    const teams = this.teams();
    return teams ? comparisonGroups(teams.away, teams.home) : [];
  });

  protected readonly goToEx = oneAtATime(() => openExplanation(this.alertService));

  constructor() {
    super();
    // This runs in the constructor so that the options are in place before ngOnInit sends the
    // first request. The other options keep what the base class gave them.
    this.opt.update(opt => ({ ...opt, type: 2, number: null }));
  }

  /**
   * The two switches are turned into numbers for the request, and they differ when off: league
   * becomes 1 or null, host becomes 1 or 0. With league off and host on, the service gets null and
   * 1.
   */
  override async doRefresh(refresher?: EventTarget | null): Promise<void> {
    const { league, host, isPart, number } = this.opt();
    const asked = this.service.getBkMatchAnalyzeStandingData<BkSeasonStatistics>(
      this.matchId(),
      league ? 1 : null,
      host ? 1 : 0,
      isPart,
      number,
    );
    try {
      // An empty result from `latest` leaves the teams on screen as they are.
      const answer = await this.latest(asked);
      if (answer) {
        // The list holds the home team first and the away team second, the reverse of the order on
        // screen. An answer that is not ok gives two undefined teams, which clears the comparison
        // below; a thrown error keeps it.
        const [home, away] = sportsOutcome(answer) === 'ok' ? withTypes(answer.list ?? [], STATISTICS_TYPES) : [];
        // One team with fields is enough to show the comparison. The other then becomes an empty
        // object, and its figures fall back to zeros and dashes.
        this.teams.set(hasFields(home) || hasFields(away) ? { away: away ?? {}, home: home ?? {} } : undefined);
      }
    } catch (error) {
      this.tell(error);
    }
    // This stands after the try block so that the refresher also closes when the load failed.
    // Calls without a refresher, such as the first load and the retry, pass through the optional
    // chain.
    await (refresher as HTMLIonRefresherElement | null | undefined)?.complete();
  }
}
