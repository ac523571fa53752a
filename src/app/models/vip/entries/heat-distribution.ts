/*
 * Shows in a sheet how the amounts traded on the exchange for one match are spread over home win,
 * draw and away win. openHeatDistribution opens the popup with an id alone; the component asks for
 * the match itself once its inputs are set and keeps the answer in tzbMatch, from which heatRows
 * derives the table. hasHeat decides both here and in the entry bar whether there is anything to
 * show.
 */
import { Component, computed, inject, input, type OnInit, signal } from '@angular/core';

import { AlertService } from '@app/core/overlays/alert-service';
import type { Id } from '@app/core/sports/sport';
import { codeText } from '@app/ui/pipes/code-text-pipe';
import { Sheet } from '@app/ui/sheet/sheet';

import type { VipExchangeMatch } from '../catalog/vip-records';
import { VipSpecialDataService } from '../catalog/vip-special-data-service';

interface HeatRow {
  /**
   * Also the track key of the template's loop, so it has to differ from row to row.
   */
  title: string;
  values: (number | string | undefined)[];
}

/** Whether all three outcomes were traded. */
export const hasHeat = (match: VipExchangeMatch | undefined): match is VipExchangeMatch =>
  [match?.homeAmount, match?.drawAmount, match?.awayAmount].every(amount => Number(amount) > 0);

/** Price, volume and share of each outcome. The draw takes what is left, so that the shares add up to 100. */
export function heatRows(match: VipExchangeMatch | undefined): HeatRow[] {
  // A match that lacks one of the amounts is replaced by {}, so its odds disappear too and the
  // amounts become 0. The shares are then NaN, which is why the rows below test sum before they
  // use them.
  const { homeAmount = 0, drawAmount = 0, awayAmount = 0, homeOdds, drawOdds, awayOdds } = hasHeat(match) ? match : {};
  const sum = homeAmount + drawAmount + awayAmount;
  // Amounts of 1, 1 and 1 give 33 for home and for away, and the draw gets 100 - 33 - 33 = 34.
  // Rounding all three would add up to 99.
  const [home, away] = [homeAmount, awayAmount].map(amount => Math.round((100 * amount) / sum)) as [number, number];
  return [
    { title: '价格', values: [homeOdds, drawOdds, awayOdds] },
    { title: '交易量', values: sum ? [homeAmount, drawAmount, awayAmount] : ['', '', ''] },
    { title: '比例', values: sum ? [`${home}%`, `${100 - home - away}%`, `${away}%`] : ['', '', ''] },
  ];
}

/** How the bets on an exchange are spread over the outcomes. */
@Component({
  selector: 'heat-distribution',
  imports: [Sheet],
  template: `
    <k-sheet heading="热度分布" (dismiss)="close()">
      <div class="k-table" style="--cols: 64px 1fr 1fr 1fr">
        <div class="k-tr is-head"><span></span><span>主胜</span><span>平局</span><span>客胜</span></div>
        @for (row of rows(); track row.title) {
          <div class="k-tr">
            <span>{{ row.title }}</span>
            @for (value of row.values; track $index) {
              <span>{{ value }}</span>
            }
          </div>
        }
      </div>
      <p>{{ note }}</p>
    </k-sheet>
  `,
  styles: `
    p {
      padding: var(--k-3) 0 var(--k-4);
      font-size: var(--k-fs-meta);
      color: var(--k-text-3);
    }
  `,
})
class HeatDistributionComponent implements OnInit {
  readonly #alert = inject(AlertService);
  readonly #special = inject(VipSpecialDataService);

  /** The provider's id of the match. */
  readonly leagueMatchId = input<Id>();
  readonly modalId = input('');

  protected readonly note = `根据${codeText('B1F1')}数据计算出分布比例，根据用户的热度分布比例来预测比赛的走向。`;
  protected readonly tzbMatch = signal<VipExchangeMatch | undefined>(undefined);
  protected readonly rows = computed(() => heatRows(this.tzbMatch()));

  ngOnInit(): void {
    void this.#load();
  }

  async #load(): Promise<void> {
    const id = this.leagueMatchId();
    if (!id) {
      await this.#alert.msg('赛事id异常');
      this.close();
      return;
    }
    try {
      this.tzbMatch.set((await this.#special.queryBFMatch(id)).bfMatch);
    } catch (error) {
      // The failure is only logged; tzbMatch stays undefined and the table keeps its titles beside
      // empty cells.
      console.warn('heat', error);
    }
  }

  protected close(): void {
    void this.#alert.closeDialog(this.modalId());
  }
}

/**
 * The id goes to queryBFMatch as it is, so the entry bar passes the match's qtMatchId under this
 * name.
 */
export async function openHeatDistribution(alertService: AlertService, leagueMatchId: Id | undefined): Promise<void> {
  await alertService.createModal(HeatDistributionComponent, { leagueMatchId }, true, 'heat-distribution');
}
