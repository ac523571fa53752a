import { Component, effect, inject, input, signal, untracked } from '@angular/core';

import { NavPushDirective } from '@app/core/navigation/nav-links';
import { wholePercent } from '@app/core/texts/whole-percent';
import { Icon } from '@app/ui/icon/icon';

import { SpecialModelIconComponent } from '../catalog/special-model-icon';
import type { BestModel } from '../catalog/model-records';
import { MODEL_TYPES } from '../catalog/model-types';
import { SpecialService } from '../catalog/special-service';

/** Shown elsewhere and never sold. */
const HEAT = 5;
const MOST = 4;
const RUN = 3;

/** The models that hit best lately, on the home tab. */
@Component({
  selector: 'home-vip-model-list',
  imports: [Icon, NavPushDirective, SpecialModelIconComponent],
  templateUrl: './home-vip-model-list.html',
  styleUrl: './home-vip-model-list.css',
})
export class HomeVipModelListComponent {
  readonly #service = inject(SpecialService);
  /** Counts the page's refreshes. */
  readonly refreshes = input(0);
  protected readonly list = signal<readonly BestModel[]>([]);
  /** The first ones keep their place until they are here. */
  protected readonly waiting = signal(true);
  protected readonly types = MODEL_TYPES;
  protected readonly most = MOST;
  protected readonly run = RUN;

  constructor() {
    effect(() => {
      this.refreshes();
      untracked(() => void this.#load());
    });
  }

  protected percent(ratio: number | undefined): string {
    return ratio === undefined ? '' : `${wholePercent(ratio)}%`;
  }

  /** A failure leaves the models that are there. */
  async #load(): Promise<void> {
    const answer = await this.#service.queryBestModelList().catch((error: unknown) => console.error(error));
    if (answer?.isSuccess && answer.list?.length) this.list.set(answer.list.filter(({ modelType }) => Number(modelType) !== HEAT));
    this.waiting.set(false);
  }
}
