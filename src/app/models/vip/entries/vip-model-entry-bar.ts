/*
 * Shows a button for each of four models and one for the spread of bets, unless the configuration
 * hides them. A model's button leads to its summary and passes through the purchase popup first
 * when the user is no member; the spread needs no membership but is opened only when all three
 * outcomes were traded. Both ways wait for answers, so they check that the user is still on the
 * page before they open anything.
 */
import { Component, computed, inject, input, type OnInit } from '@angular/core';

import { AppConfig } from '@app/core/config/app-config';
import { wait } from '@app/core/dates/wait';
import { LoginCache } from '@app/core/login/login-cache';
import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { RootService } from '@app/core/root/root-service';
import { RfcDirective } from '@app/core/statistics/rfc';
import { codeText } from '@app/ui/pipes/code-text-pipe';
import { openVipPurchase, VipService } from '@app/vip';

import { DISPERSION, EXCHANGE, KELLY, SAME_ODDS } from '../catalog/vip-model-types';
import { VipSpecialDataService } from '../catalog/vip-special-data-service';
import { hasHeat, openHeatDistribution } from './heat-distribution';
import type { ModelledMatch } from './match-models';
import { openModelSummary } from './vip-model-bottom-confirm';

/**
 * The click names are keys of rfcKeyMap, which the template looks up by them; a new model needs
 * its key there too.
 */
const MODELS = [
  { dataType: SAME_ODDS, name: '同指', click: 'tp' },
  { dataType: KELLY, name: codeText('K1L1'), click: 'kl' },
  { dataType: DISPERSION, name: codeText('L2S1'), click: 'ls' },
  { dataType: EXCHANGE, name: codeText('B1F1'), click: 'bf' },
] as const;
/** Where clicks are counted, by the place of the bar. */
const PLACES: Record<number, string | undefined> = { 1: 'zqbf-fenxi', 2: 'zqbs-shuju' };

/** A match's way to the models that the membership opens, and to the bets on the exchange, which everybody may see. */
@Component({
  selector: 'vip-model-entry-bar',
  imports: [RfcDirective],
  template: `
    @if (showWaiwei) {
      @for (model of models; track model.dataType) {
        <button [rfc]="rfcKeyMap()?.[model.click] ?? ''" (click)="open(model.dataType)">
          <span>{{ model.name }}</span>
        </button>
      }
      <button [rfc]="rfcKeyMap()?.tzb ?? ''" (click)="openHeat()"><span>热度</span></button>
    }
  `,
  styleUrl: './vip-model-entry-bar.css',
})
export class VipModelEntryBarComponent implements OnInit {
  readonly #alert = inject(AlertService);
  readonly #login = inject(LoginCache);
  readonly #nav = inject(NavService);
  readonly #root = inject(RootService);
  readonly #special = inject(VipSpecialDataService);
  readonly #vip = inject(VipService);

  readonly match = input.required<ModelledMatch>();
  /** 1 below the analysis, 2 below the odds. */
  readonly from = input.required<number>();

  protected readonly models = MODELS;
  protected readonly showWaiwei = inject(AppConfig).showWaiwei;
  /**
   * With from = 1 the exchange's button gets the key 'zqbf-fenxi-bf'. For a place that isn't in
   * PLACES there is no map, and the template falls back to an empty key.
   */
  protected readonly rfcKeyMap = computed(() => {
    const place = PLACES[this.from()];
    if (!place) return undefined;
    return { tp: `${place}-tp`, kl: `${place}-kl`, ls: `${place}-ls`, bf: `${place}-bf`, tzb: `${place}-tzb` };
  });

  ngOnInit(): void {
    // Refreshed early, so that a member's tap on a model finds his membership known. A failure is
    // only logged, as open asks again when needed.
    if (this.#login.isLogin()) this.#vip.refreshVipInfo().catch((error: unknown) => console.warn('membership', error));
  }

  protected async open(dataType: number): Promise<void> {
    if (!this.#root.isVipNow()) {
      // Taken before the popup opens, because it has to remember the page from which the user
      // started.
      const isHere = this.#nav.onThisPage();
      await openVipPurchase(this.#alert, { from: 2, dataType });
      // On a slow line his membership isn't known yet.
      if (!this.#root.isVipNow() && this.#login.isLogin())
        await this.#vip.refreshVipInfo().catch((error: unknown) => console.warn('membership', error));
      // Stops when the popup was left without a purchase, or when the user has meanwhile gone to
      // another page.
      if (!this.#root.isVipNow() || !isHere()) return;
      await wait(50);
    }
    await openModelSummary(this.#alert, { dataType, match: this.match() });
  }

  protected async openHeat(): Promise<void> {
    const id = this.match().qtMatchId;
    const isHere = this.#nav.onThisPage();
    try {
      // The amounts are checked before the sheet opens, so that a match without trades gets a
      // message instead of an empty table. The sheet receives only the id and asks for the figures
      // itself.
      const { bfMatch } = await this.#special.queryBFMatch(id ?? '');
      if (!isHere()) return;
      if (hasHeat(bfMatch)) await openHeatDistribution(this.#alert, id);
      else void this.#alert.msg('暂无数据');
    } catch (error) {
      // An error is told only to a user who is still on the page.
      if (isHere()) void tellFailure(this.#alert, error);
    }
  }
}
