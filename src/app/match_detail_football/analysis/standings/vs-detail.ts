/*
 * Shows, in a sheet with two tabs, the past matches of one team at a time against teams of the
 * other's band. The opener passes match ids and band codes; #load fetches the rows for the open
 * tab's ids, and rowOf turns each into a line seen from that tab's team. The conference signal
 * picks ids, team name and tab alike, so changing it must go with clearing the list and loading
 * again.
 */
import { Component, computed, inject, input, type OnInit, signal } from '@angular/core';

import { sportsData } from '@app/core/http/answers';
import { AlertService } from '@app/core/overlays/alert-service';
import { BtDataService } from '@app/core/sports/bt-data-service';
import type { Id } from '@app/core/sports/sport';
import type { MatchRow } from '@app/matches';
import type { PastMatch } from '@app/ui/past-match-table/past-match-table';
import { VersusSheet } from '@app/ui/match/analysis/versus-sheet';

import { BANDS } from './records';

/** 对阵详情: the matches of each team against teams as strong as the other one. */
@Component({
  selector: 'vs-detail',
  imports: [VersusSheet],
  template: `
    <versus-sheet
      button="确定"
      [tabs]="tabs()"
      [current]="conference() - 1"
      [rows]="rows()"
      [loading]="loading()"
      (chooseTab)="chooseConference($event === 0 ? 1 : 2)"
      (dismiss)="close()"
    />
  `,
})
export class VsDetailComponent implements OnInit {
  readonly #alertService = inject(AlertService);
  readonly #data = inject(BtDataService);
  readonly homeFlag = input<number>();
  readonly homeFlagTrendMatchIds = input<Id[]>([]);
  readonly awayFlag = input<number>();
  readonly awayFlagTrendMatchIds = input<Id[]>([]);
  readonly homeName = input.required<string>();
  readonly awayName = input.required<string>();
  readonly modalId = input('');

  /** 1 the home team's matches, 2 the away team's. */
  protected readonly conference = signal<1 | 2>(1);
  protected readonly matchList = signal<readonly MatchRow[]>([]);
  protected readonly loading = signal(false);
  /**
   * The flags are crossed here: homeFlag 3 and awayFlag 0 give 主队对下游球队 and 客队对上游球队.
   */
  protected readonly tabs = computed(() => [
    `主队对${BANDS[Number(this.awayFlag())] ?? ''}球队`,
    `客队对${BANDS[Number(this.homeFlag())] ?? ''}球队`,
  ]);
  protected readonly rows = computed(() => {
    const team = this.conference() === 1 ? this.homeName() : this.awayName();
    return this.matchList().map(row => rowOf(row, team));
  });

  ngOnInit(): void {
    void this.#load();
  }

  protected chooseConference(conference: 1 | 2): void {
    if (conference === this.conference()) return;
    this.conference.set(conference);
    // The other team's matches must not stand under this one's name.
    this.matchList.set([]);
    void this.#load();
  }

  protected close(): void {
    void this.#alertService.closeDialog(this.modalId());
  }

  async #load(): Promise<void> {
    // Kept from before the await to be compared after it. If the user turns to the away team while
    // the home matches load, their answer finds 2 instead of 1 and is dropped, and the loading
    // mark stays up for the newer request.
    const conference = this.conference();
    const ids = conference === 1 ? this.homeFlagTrendMatchIds() : this.awayFlagTrendMatchIds();
    this.loading.set(true);
    try {
      const answer = sportsData(await this.#data.getMatchListByIds<{ matchList?: MatchRow[] }>(ids, false));
      if (conference !== this.conference()) return;
      if (answer?.matchList) this.matchList.set(answer.matchList);
    } catch (error) {
      console.warn('matches against a band', error);
    }
    if (conference === this.conference()) this.loading.set(false);
  }
}

/** Results as the home side sees them, by their code. */
const RESULTS: Readonly<Record<string, string | undefined>> = { 3: '胜', 1: '平', 0: '负' };
/**
 * Gives the away side's view of a home result; a draw stays a draw.
 */
const TURNED: Readonly<Record<string, string | undefined>> = { 胜: '负', 平: '平', 负: '胜' };

/**
 * The fourth part of oddsEurope is the result code. With '1;2;3;3' the home team gets 胜, the away
 * team 负, and a name that is neither gets an empty word; a draw is 平 for any name. A missing or
 * unknown code also gives an empty word. Only the side named like the team carries the result, and
 * the date loses its century: 2024-03-15 becomes 24-03-15.
 */
export function rowOf({ matchId, matchDate = '', homeName, awayName, score, oddsEurope }: MatchRow, team: string): PastMatch {
  const ofHome = RESULTS[oddsEurope?.split(';')[3] ?? ''] ?? '';
  const result = homeName === team || ofHome === '平' ? ofHome : awayName === team ? (TURNED[ofHome] ?? '') : '';
  const side = (name: string): PastMatch['sides'][0] => ({ name, result: name === team ? result : undefined });
  return {
    matchId,
    date: matchDate.slice(2),
    sides: [side(homeName), side(awayName)],
    score: score?.[1] ?? '',
    ends: [{ word: result }],
  };
}
