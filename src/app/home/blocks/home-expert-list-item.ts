/*
 * Shows a strip of experts or tipping users and works out the figure, the click keys and the
 * report for each. Everything follows from the inputs, so one component serves both the home tab
 * and the tips tab. A tap on an entry opens that person's page, and the link to more opens the
 * list page with the matching group and sport.
 */
import { Component, computed, inject, input } from '@angular/core';

import { NavService } from '@app/core/navigation/nav-service';
import { BASKETBALL } from '@app/core/sports/sport';
import { RfcDirective } from '@app/core/statistics/rfc';
import { wholePercent } from '@app/core/texts/whole-percent';
import { StrengthIconComponent } from '@app/ui/experts/strength-icon';
import { ScrollPreventRefreshDirective } from '@app/ui/gestures/scroll-prevent-refresh';
import { Icon } from '@app/ui/icon/icon';
import { UserIconComponent } from '@app/ui/pictures/user-icon';

import type { HomeExpertEntry } from '../records';

/** The ranking in which experts stand by their strength. */
const STRENGTH = 4;

/** Experts (type 1) or red-hot users (type 2) side by side, each with the figure that the block ranks by. */
@Component({
  selector: 'home-expert-list-item',
  imports: [Icon, RfcDirective, ScrollPreventRefreshDirective, StrengthIconComponent, UserIconComponent],
  templateUrl: './home-expert-list-item.html',
  styleUrl: './home-expert-list-item.css',
})
export class HomeExpertListItemComponent {
  readonly #nav = inject(NavService);

  readonly experts = input<readonly HomeExpertEntry[] | undefined>();
  /** The figure: 1 hits, 2 returns, 3 followers who won, 4 the strength grade. */
  readonly sortType = input<number>();
  /** The sport of the block. */
  readonly raceType = input<number>();
  readonly type = input.required<1 | 2>();
  /** 1 the home tab, 3 the tips tab. */
  readonly from = input.required<1 | 3>();

  /**
   * On the home tab the sport decides the pair of keys and `type` plays no part; on the tips tab
   * it is the other way round. For instance, `from` 3 with `type` 2 gives "zjhrtj-hrlb" for an
   * entry.
   */
  protected readonly clicks = computed((): { item: string; more: string } => {
    if (this.from() === 1) {
      return this.raceType() === BASKETBALL ? { item: 'fxlqzjjd-zjlb', more: 'fxlqzjjd-zj8' } : { item: 'fxzjjd-zjlb', more: 'fxzjjd-zj8' };
    }
    return this.type() === 1 ? { item: 'zjmjjd-zjlb', more: 'zjmjjd-gdzj' } : { item: 'zjhrtj-hrlb', more: 'zjhrtj-gdhr' };
  });

  /**
   * The text of the figure. A missing ratio reads as 0% and missing followers as 0. Strength (4)
   * and an unset sort give an empty string, as they have no figure in words.
   */
  protected figureOf({ bestGameLeagueScore, followReds }: HomeExpertEntry): string {
    const sortType = this.sortType();
    if (sortType === 1) return percent(bestGameLeagueScore?.d30WinRatio);
    if (sortType === 2) return percent(bestGameLeagueScore?.d30ReturnRatio);
    return sortType === 3 ? `带红：${followReds ?? 0}人` : '';
  }

  protected reportOf(expert: HomeExpertEntry, place: number): object {
    const { nickName, duanType, followReds, bestGameLeagueScore } = expert;
    // The score's fields are spread last, so they would win over a field of the same name; a
    // missing score adds nothing. Places count from 0, the reported index from 1.
    return { index: place + 1, nickName, duanType, followReds, ...bestGameLeagueScore };
  }

  protected open({ memberId }: HomeExpertEntry): void {
    void this.#nav.push('ExpertHomePage', { expertId: memberId });
  }

  protected goExpertList(): void {
    // A missing or zero sport becomes 1, football. The list page takes "hr" for the users and
    // anything else for the experts, and its type 4 is the plain list.
    void this.#nav.push('ExpertListTabPage', { qiuFlag: this.raceType() || 1, tab: this.type() === 2 ? 'hr' : 'mr', type: STRENGTH });
  }
}

/**
 * The default covers a missing ratio. The fixed locale groups thousands with a comma on every
 * device, so 1250 reads "1,250%".
 */
const percent = (share = 0): string => `${wholePercent(share).toLocaleString('en-US')}%`;
