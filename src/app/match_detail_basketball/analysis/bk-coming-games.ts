/*
 * Loads the coming games of both teams in one request and shows them as two tables, home team
 * first. The answer goes into one signal, from which `teams` builds the rows together with the
 * names and logos of the current match. A team without rows gets the state panel instead, whose
 * retry runs the same load as the first drawing and the page's refresh.
 */
import { Component, computed, inject, input, type OnInit, signal } from '@angular/core';

import { shortDay } from '@app/core/dates/date-texts';
import { sportsOutcome } from '@app/core/http/answers';
import { isYes } from '@app/core/http/typed-fields';
import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import type { Id } from '@app/core/sports/sport';
import { type ComingMatch, ComingMatchTable } from '@app/ui/match/analysis/coming-match-table';
import { FightState } from '@app/ui/match/analysis/fight-state';
import { TeamLogo } from '@app/ui/pictures/team-logo';

import type { BkMatchDetail } from '../data/bk-match-detail';
import { BkMatchDetailService } from '../data/bk-match-detail-service';
import { type BkAnalysisMatch, dealBackToBack } from '../data/past-games';
import { runMarks } from './games/game-rows';

/** 未来赛程: what both teams play next. */
@Component({
  selector: 'bk-coming-games',
  imports: [ComingMatchTable, FightState, TeamLogo],
  template: `
    <section class="k-card">
      <h2 class="k-sec">未来赛程</h2>
      @for (team of teams(); track $index) {
        <h3 class="k-team">
          <team-logo [src]="team.logo" />
          <b>{{ team.name }}</b>
        </h3>
        @if (team.rows.length) {
          <coming-match-table click="lqbs-fenxi-wlsc-bslb" [rows]="team.rows" (choose)="goToBkMatchDetail($event)" />
        } @else {
          <fight-state [loading]="loading()" [failed]="failed()" (retry)="getBkTeamFutureMatch()" />
        }
      }
    </section>
  `,
  styles: `
    coming-match-table + .k-team {
      margin-top: var(--k-3);
    }
  `,
})
export class BkComingGames implements OnInit {
  readonly #service = inject(BkMatchDetailService);
  readonly #alertService = inject(AlertService);
  readonly #nav = inject(NavService);
  readonly match = input.required<BkMatchDetail>();

  protected readonly loading = signal(false);
  protected readonly failed = signal(false);
  /**
   * Both lists sit in one signal, so the two tables change together.
   */
  readonly #futures = signal<{ home: BkAnalysisMatch[]; away: BkAnalysisMatch[] }>({ home: [], away: [] });
  /**
   * There are two entries even before the answer, so both headings stand while the games load.
   */
  protected readonly teams = computed(() => {
    const { homeName, homeLogo, awayName, awayLogo } = this.match();
    const { home, away } = this.#futures();
    return [
      { name: homeName, logo: homeLogo, rows: home.map(row => comingRow(row, homeName, 'home')) },
      { name: awayName, logo: awayLogo, rows: away.map(row => comingRow(row, awayName, 'away')) },
    ];
  });

  /**
   * The load reads the required `match` input, which isn't set yet in the constructor.
   */
  ngOnInit(): void {
    void this.getBkTeamFutureMatch();
  }

  async getBkTeamFutureMatch(): Promise<void> {
    // The loading state shows only under a team without rows, so a refresh leaves earlier games on
    // screen.
    this.loading.set(true);
    this.failed.set(false);
    try {
      const answer = await this.#service.getBkTeamFutureMatch(this.match().matchId, false, false, 0, 3);
      // An outcome other than "ok", or a list left out of the answer, counts as no games rather
      // than as a failure; only a thrown error sets `failed`.
      const { homeFutures = [], awayFutures = [] } = sportsOutcome(answer) === 'ok' ? answer : {};
      this.#futures.set({ home: dealBackToBack(homeFutures, this.match()), away: dealBackToBack(awayFutures, this.match()) });
    } catch (error) {
      // Earlier rows are kept, and a table that has some stays in place of the failure panel.
      this.failed.set(true);
      void tellFailure(this.#alertService, error);
    }
    // Stands after the catch, so loading ends on success and on failure alike.
    this.loading.set(false);
  }

  protected goToBkMatchDetail(matchId: Id): void {
    void this.#nav.push('BkMatchDetailPage', { matchId }).catch(console.error);
  }
}

/**
 * Puts the away team first. A side is the team's own when its name equals the one in the match
 * record exactly: for 湖人, a game of 快船 at 湖人 marks the second side and is reported as 快船VS湖人.
 * `position` tells which of the two lists the row belongs to, not where the team plays in that
 * game.
 */
function comingRow(row: BkAnalysisMatch, team: string, position: 'home' | 'away'): ComingMatch {
  const { matchId, leagueName, awayName, homeName } = row;
  return {
    matchId,
    date: shortDay(row.matchDate),
    time: row.matchTime ?? '',
    leagueName,
    sides: [
      { name: awayName, isOwn: awayName === team },
      { name: homeName, isOwn: homeName === team },
    ],
    neutral: isYes(row.middle),
    interval: String(row.afterDay ?? ''),
    marks: runMarks(row),
    report: { team: `${awayName}VS${homeName}`, leagueName, matchId, position },
  };
}
