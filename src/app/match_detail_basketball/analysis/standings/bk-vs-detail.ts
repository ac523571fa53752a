/*
 * Lists, in a sheet with two tabs, the games that make up each team's record against a conference.
 * The ids of the games come in through `data`; the games themselves are fetched per tab, at the
 * start and after a change of tab. The chosen tab in vsType decides which ids are requested, which
 * team the request is for and whose results the rows show. Choosing a game closes the sheet with
 * its id, and the opener does the navigation.
 */
import { Component, computed, inject, input, type OnInit, signal } from '@angular/core';

import { sportsOutcome } from '@app/core/http/answers';
import { AlertService } from '@app/core/overlays/alert-service';
import { BtDataService } from '@app/core/sports/bt-data-service';
import type { Id } from '@app/core/sports/sport';
import type { PastMatch } from '@app/ui/past-match-table/past-match-table';
import { VersusSheet } from '@app/ui/match/analysis/versus-sheet';

import { type BkMatchDetail, pointsOf } from '../../data/bk-match-detail';
import { type BkAnalysisMatch, dealBackToBack } from '../../data/past-games';
import { gameRow } from '../games/game-rows';
import { conference } from './records';

/**
 * The opener fills this from the two records; the part of a conference may be absent, the lists
 * may not.
 */
interface BkVsData {
  vsMatchIdListHome: Id[];
  vsMatchIdListAway: Id[];
  /** The conferences that the games were against. */
  vsTeamPartHome?: Id | null;
  vsTeamPartAway?: Id | null;
  homeName: string;
  awayName: string;
}

/** 对阵详情: the games behind both teams' records against a conference. Answers the one that was chosen. */
@Component({
  selector: 'bk-vs-detail',
  imports: [VersusSheet],
  template: `
    <versus-sheet
      button="我知道了"
      [opens]="true"
      [heads]="['日期', '对阵', '让分', '总分']"
      [tabs]="tabs()"
      [current]="vsType() === 2 ? 0 : 1"
      [rows]="rows()"
      [loading]="loading1()"
      (chooseTab)="chooseVsType($event === 0 ? 2 : 1)"
      (choose)="close($event.matchId)"
      (dismiss)="close()"
    />
  `,
})
export class BkVsDetailComponent implements OnInit {
  readonly #alertService = inject(AlertService);
  readonly #data = inject(BtDataService);
  readonly data = input.required<BkVsData>();
  readonly match = input.required<BkMatchDetail>();
  readonly modalId = input('');

  /** 1 the home team's games, 2 the away team's. */
  protected readonly vsType = signal<1 | 2>(1);
  protected readonly loading1 = signal(false);
  readonly #vsMatchList = signal<readonly BkAnalysisMatch[]>([]);
  /**
   * Follows vsType, so it is already the new team's id when a change of tab starts a load.
   */
  readonly #targetId = computed(() => (this.vsType() === 1 ? this.match().homeId : this.match().awayId));
  /**
   * The away team's tab comes first although its vsType is 2, so the template maps index 0 to 2
   * and index 1 to 1. Changing the order here means changing both mappings there.
   */
  protected readonly tabs = computed(() => [
    `客队对${conference(this.data().vsTeamPartAway)}球队`,
    `主队对${conference(this.data().vsTeamPartHome)}球队`,
  ]);
  /**
   * vsRow finds the team by name, so the names in `data` must be written as they are in the games.
   */
  protected readonly rows = computed(() => {
    const name = this.vsType() === 1 ? this.data().homeName : this.data().awayName;
    return this.#vsMatchList().map(row => vsRow(row, name));
  });

  ngOnInit(): void {
    void this.getVsMatchList();
  }

  protected chooseVsType(vsType: 1 | 2): void {
    // A tap on the current tab neither empties the list nor loads it again.
    if (vsType === this.vsType()) return;
    // Must come before the load, which reads vsType to pick the ids and the team.
    this.vsType.set(vsType);
    // The other team's games must not stand under this one's name.
    this.#vsMatchList.set([]);
    void this.getVsMatchList();
  }

  /**
   * Always answers an object; without a chosen game it is empty, which the opener takes as no
   * navigation.
   */
  protected close(matchId?: Id): void {
    void this.#alertService.closeDialog(this.modalId(), matchId ? { matchId } : {});
  }

  async getVsMatchList(): Promise<void> {
    // Kept for the whole request, to be compared with the current tab once the answer is there.
    const vsType = this.vsType();
    const { vsMatchIdListHome, vsMatchIdListAway } = this.data();
    const ids = vsType === 1 ? vsMatchIdListHome : vsMatchIdListAway;
    this.loading1.set(true);
    try {
      const answer = await this.#data.getBkMatchListByMatchIds<{ matchList?: BkAnalysisMatch[] }>(ids, false, this.#targetId());
      // An answer for a tab that was left meanwhile is dropped. Returning here also skips the end
      // of the method, so the loading state stays with the newer request.
      if (vsType !== this.vsType()) return;
      // When the answer is not ok the list stays as it is, which after a change of tab means
      // empty.
      if (sportsOutcome(answer) === 'ok') this.#vsMatchList.set(dealBackToBack(answer.matchList ?? [], this.match()));
    } catch (error) {
      console.warn('games against a conference', error);
    }
    // The check is needed again for the path through `catch`: an old request that fails late must
    // not end the loading state of the newer one.
    if (vsType === this.vsType()) this.loading1.set(false);
  }
}

/** Here the result comes from the score, a push on the spread is called 平, and two games in a row are marked like three. */
export function vsRow(row: BkAnalysisMatch, team: string): PastMatch {
  // No target team is passed because the results that gameRow derives from the odds are replaced
  // below.
  const game = gameRow(row, undefined);
  const [away, home] = pointsOf(row.score?.[5]) ?? [0, 0];
  // Both comparisons must agree: the away side scored more and the team is the away side, or
  // neither holds. At 110 to 98 the away team gets true === true, a win, and the home team true
  // === false, a loss.
  const hasWon = away > home === (row.awayName === team);
  const [left, right] = game.sides;
  // Only the side with the team's name gets a word; the other stays without a result.
  const result = (name: string): string | undefined => (name === team ? (hasWon ? '胜' : '负') : undefined);
  const [spread, total] = game.ends;
  // An end without a known result loses its line as well, so that no spread or total stands there
  // without an outcome.
  const known = (end: PastMatch['ends'][0] | undefined): PastMatch['ends'][0] => (!end || end.word === '-' ? { word: '-' } : end);
  // The spread of `game` comes first, so the sides, marks and ends below replace its own, while
  // the date, score and league stay.
  return {
    ...game,
    sides: [
      { ...left, result: result(row.awayName) },
      { ...right, result: result(row.homeName) },
    ],
    marks: game.marks?.length ? ['背靠背'] : [],
    ends: [known(spread?.word === '走' ? { ...spread, word: '平' } : spread), known(total)],
  };
}
