/*
 * Tells the user how many diamonds can be collected, or how many purchases the next ones still
 * need. The service is asked once, on construction, and a successful answer is kept in a signal.
 * From it and the type a computed offer picks the figures for the template; without an offer
 * nothing is drawn. The offer also decides the button: it opens the collecting page when enough
 * are ready, and otherwise leaves the current page.
 */
import { Component, computed, inject, input, signal } from '@angular/core';

import { type DiamondInfo, JdTjAdService } from '@app/core/ads/jd-tj-ad-service';
import { BrowserService } from '@app/core/browser/browser-service';
import { AppConfig } from '@app/core/config/app-config';
import { NavService } from '@app/core/navigation/nav-service';

import { Icon } from '../icon/icon';

/** Diamonds for buying interpretations (type 1) or tips (type 2): how many wait, or what is missing for the next ones. */
@Component({
  selector: 'jd-tj-ad',
  imports: [Icon],
  template: `
    @if (offer(); as offer) {
      <aside class="k-card">
        <k-icon name="diamond" />
        <div>
          <b>看推荐集钻石，抽大奖</b>
          @if (offer.ready) {
            <p>
              您目前可领取<em>{{ offer.count }}</em
              >颗钻石
            </p>
          } @else {
            <p>
              今天再买<em>{{ offer.missing }}</em
              >篇{{ type() === 1 ? '解读' : '推荐' }}即可领取<em>{{ offer.each }}</em
              >颗钻石
            </p>
          }
        </div>
        @if (offer.ready) {
          <button class="k-btn is-small is-pay" (click)="collect()">立即领取</button>
        } @else {
          <button class="k-btn is-small is-plain" (click)="nav.pop()">继续购买</button>
        }
      </aside>
    }
  `,
  styles: `
    aside {
      display: flex;
      align-items: center;
      gap: var(--k-3);
    }
    k-icon {
      font-size: var(--k-fs-large);
      color: var(--k-blue);
    }
    div {
      flex: 1;
      min-width: 0;
    }
    p {
      font-size: var(--k-fs-meta);
      color: var(--k-text-2);
    }
    em {
      margin: 0 2px;
      font-style: normal;
      font-weight: var(--k-strong);
      color: var(--k-red);
    }
    button {
      flex: none;
    }
  `,
})
export class JdTjAdComponent {
  readonly #browser = inject(BrowserService);
  readonly #config = inject(AppConfig);
  protected readonly nav = inject(NavService);

  readonly type = input.required<1 | 2>();

  /**
   * Stays undefined until a successful answer arrives, and for good after a failure, since nothing
   * asks again.
   */
  readonly #info = signal<DiamondInfo | undefined>(undefined);

  protected readonly offer = computed(() => {
    const info = this.#info();
    if (!info?.ad) return undefined;
    // Both types have the same four facts under different names; picked in one order here, they
    // share the rest of the code.
    const [isOn, count, each, missing] =
      this.type() === 1
        ? [info.jdCanZs, info.canZuanshi_Jd, info.everyTimeCanZs_Jd, info.nextZsNeedJd]
        : [info.tjCanZs, info.canZuanshi_Tj, info.everyTimeCanZs_Tj, info.nextZsNeedTj];
    // Compared with undefined and not tested for truth, because a count of 0 is a real number: the
    // banner must then still say what is missing.
    if (!isOn || count === undefined || each === undefined) return undefined;
    // With 2 waiting and 5 for each collection it is not ready and the template names the missing
    // purchases; with 5 of 5 it is ready.
    return { count, each, missing, ready: count >= each };
  });

  constructor() {
    // The required type input has no value yet during construction, so it is read only later, in
    // offer. The answer counts only when isSuccess is exactly true; a rejection is logged and the
    // banner stays away.
    inject(JdTjAdService)
      .getZsBasicInfo()
      .then(
        ({ isSuccess, data }) => isSuccess === true && this.#info.set(data),
        (error: unknown) => console.error('diamond banner', error),
      );
  }

  protected collect(): void {
    const url = this.#info()?.url || '/#/hd/turnaround';
    // A full address is opened as it is. Anything else is put straight behind the host with no
    // slash added, so a path such as "/#/hd/other" has to bring its own.
    this.#browser.openBrowser(url.startsWith('http') ? url : this.#config.h5Host + url);
  }
}
