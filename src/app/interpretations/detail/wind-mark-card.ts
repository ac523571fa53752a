import { Component, effect, inject, input, output, signal, untracked } from '@angular/core';

import { AppConfig } from '@app/core/config/app-config';
import { NavPushDirective } from '@app/core/navigation/nav-links';
import { RootService } from '@app/core/root/root-service';
import { type WindMarkAnswer, WindMarkService } from '@app/models';
import { Icon } from '@app/ui/icon/icon';

import type { JieduInfo } from '../jiedu-info';

/** Fewer experts say nothing. */
const FEWEST: Record<number, number> = { 1: 5, 2: 1 };

/** How many experts speak for one of an article's matches, and the way to what they think. */
@Component({
  selector: 'wind-mark-card',
  imports: [Icon, NavPushDirective],
  template: `
    @if (expertCount() && showVip) {
      <button class="k-card" navPush="WindMarkListPage" [navPushParam]="{ qiuFlag: jiedu().qiuFlag }">
        <k-icon name="compass" />
        <span>
          <b>专家风向标 <k-icon name="chevron-forward" /></b>
          <em>{{ expertCount() }}</em>位专家给出了本场方向，用风向标看冷热分布，红单更有把握哦！
        </span>
      </button>
    }
  `,
  styles: `
    button {
      display: flex;
      align-items: center;
      gap: var(--k-3);
      width: 100%;
      text-align: left;
      font-size: var(--k-fs-meta);
      color: var(--k-text-3);
    }
    button > k-icon {
      flex: none;
      font-size: 32px;
      color: var(--k-gold);
    }
    b {
      display: flex;
      align-items: center;
      font-size: var(--k-fs-lead);
      font-weight: var(--k-strong);
      color: var(--k-text);
    }
    em {
      font-style: normal;
      font-weight: var(--k-strong);
      color: var(--k-red);
    }
  `,
})
export class WindMarkCard {
  readonly #windMarks = inject(WindMarkService);
  readonly #root = inject(RootService);
  protected readonly showVip = inject(AppConfig).showVip;

  readonly jiedu = input.required<JieduInfo>();
  /** Whether there is a wind mark, once that is known. */
  readonly found = output<boolean>();
  protected readonly expertCount = signal(0);

  constructor() {
    effect(() => {
      const jiedu = this.jiedu();
      untracked(() => void this.#search(jiedu));
    });
  }

  /** One match after the other, until one has a mark. */
  async #search({ raceMatchList = [], qiuFlag = 1 }: JieduInfo): Promise<void> {
    for (const { fxId } of raceMatchList) {
      if (this.expertCount()) break;
      if (fxId !== undefined) this.expertCount.set(await this.#count(fxId, qiuFlag));
    }
    this.found.emit(this.expertCount() > 0);
  }

  async #count(fxId: number, qiuFlag: number): Promise<number> {
    try {
      const { success, windMark, hasData, vipInfo } = await this.#windMarks.queryWindMarkByFixId(fxId, qiuFlag);
      const count = Object.values(windMark ?? {})[0]?.tjExpertCount ?? 0;
      if (!success || count < (FEWEST[qiuFlag] ?? 1)) return 0;
      this.#root.saveVipInfo(vipInfo);
      return hasData ? count : 0;
    } catch (error) {
      this.#root.saveVipInfo((error as WindMarkAnswer).vipInfo);
      return 0;
    }
  }
}
