/*
 * Shows how an expert's tips did in each league, narrowed by a tab for the play and a segment for
 * the period. The sport follows from the opening play code, and the tabs from the sport. Tab and
 * segment are kept as places in their lists, which one computed choice turns into a play code and
 * a number of days. That choice is the question for the table, and each row passes it on to the
 * detail page.
 */
import { Component, computed, inject, input, linkedSignal, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';

import { AppConfig } from '@app/core/config/app-config';
import { LatestAnswer } from '@app/core/lists/latest-answer';
import { NavPushDirective } from '@app/core/navigation/nav-links';
import { afterAbsence } from '@app/core/screens/after-absence';
import { BASKETBALL, FOOTBALL } from '@app/core/sports/sport';
import { wholePercent } from '@app/core/texts/whole-percent';
import { UserCenterService } from '@app/core/user-center/user-center-service';
import { PlayTypeCode } from '@app/tips';
import { EmptyBlock } from '@app/ui/lists/empty-block';
import { PageBar } from '@app/ui/page-bar/page-bar';
import { Segment } from '@app/ui/strips/segment';
import { Tabs } from '@app/ui/strips/tabs';

import { playOf, tipPlays } from '../home/tip-plays';
import type { LeagueHit } from './league-types';

/**
 * The places must match the labels of the segment in the template.
 */
const PERIODS = [7, 30, 90];
const PAIRS: number[] = [PlayTypeCode.footballTwo, PlayTypeCode.basketballTwo];

/** How an expert's tips did in each league, by play and period. */
@Component({
  selector: 'page-league-record',
  imports: [EmptyBlock, IonContent, IonHeader, NavPushDirective, PageBar, Segment, Tabs],
  template: `
    <ion-header class="k-head is-lined">
      <page-bar heading="联赛战绩" />
      <k-tabs auto-scroll [tabs]="names()" [(current)]="play" />
    </ion-header>
    <ion-content class="is-plain">
      <k-seg class="periods" [items]="['近7天', '近30天', '近90天']" [(current)]="period" />
      @if (leagues.state() === 'rows') {
        <div class="k-table">
          <div class="k-tr is-head"><span>赛事</span><span>战绩</span><span>命中率</span></div>
          @for (league of leagues.value(); track league.leagueId) {
            <button class="k-tr" navPush="LeagueRecordDetailPage" [navPushParam]="{ option: optionOf(league) }">
              <span class="k-cut">{{ league.leagueName }}</span>
              <span>{{ league.d30OpenCount }}中{{ league.d30WinCount }}</span>
              <span class="rate">{{ percent(league) }}%</span>
            </button>
          }
        </div>
      } @else {
        <k-empty-block [answer]="leagues" empty="暂无统计数据" />
      }
    </ion-content>
  `,
  styles: `
    .periods {
      margin: var(--k-3) var(--k-gutter);
    }
    .k-table {
      --cols: minmax(0, 1fr) 88px 88px;
    }
    .k-tr {
      width: 100%;
    }
    .rate {
      font-weight: var(--k-strong);
      color: var(--k-win);
    }
  `,
})
export class LeagueRecordPage {
  readonly #users = inject(UserCenterService);
  readonly #config = inject(AppConfig);

  readonly expertId = input.required<string>();
  /** The play to begin with; codes of basketball plays begin with 406. */
  readonly gameType = input.required<string>();

  /**
   * Taken from the input and not from the chosen tab, so switching tabs never changes the sport.
   */
  readonly #sport = computed(() => (this.gameType().startsWith('406') ? BASKETBALL : FOOTBALL));
  /** Two matches in one belong to no league. */
  readonly #plays = computed(() => tipPlays(this.#sport(), this.#config.asiaDesc).filter(({ code }) => !PAIRS.includes(code)));
  protected readonly names = computed(() => this.#plays().map(({ name }) => name));
  /**
   * The tabs can write it, yet it falls back to the link's play whenever the plays or the link
   * change. A code that is not among the tabs gives place 0.
   */
  protected readonly play = linkedSignal(() => playOf(this.#plays(), this.gameType()));
  /**
   * Place 1 of PERIODS, so the page begins with 30 days.
   */
  protected readonly period = signal(1);
  /**
   * Tab 0 with period 2 gives the first play over 90 days. The fallbacks cover places outside the
   * lists.
   */
  readonly #choice = computed(() => ({ play: this.#plays()[this.play()]?.code ?? 0, days: PERIODS[this.period()] ?? 30 }));

  /**
   * The rows reuse LeagueHit, so its d30 fields are shown for whichever period was asked, 7 and 90
   * days too. An answer without scoreLeague counts as no leagues.
   */
  protected readonly leagues = new LatestAnswer(
    () => this.#choice(),
    async ({ play, days }) =>
      (await this.#users.queryLeagueRecord<LeagueHit>(this.expertId(), play, days, this.#sport())).scoreLeague ?? [],
  );

  constructor() {
    afterAbsence(() => this.leagues.refresh());
  }

  protected optionOf({ leagueId }: LeagueHit): string {
    const { play, days } = this.#choice();
    // LeagueRecordDetailPage splits this by place, so the order must stay the same on both sides.
    // Expert 9, league 12 and play 5 over 30 days give "9-12-5-30".
    return [this.expertId(), leagueId, play, days].join('-');
  }

  protected percent({ d30WinRatio = 0 }: LeagueHit): number {
    // A missing ratio reads as 0 rather than NaN; the template adds the percent sign.
    return wholePercent(Number(d30WinRatio));
  }
}
