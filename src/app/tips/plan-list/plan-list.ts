import { booleanAttribute, Component, computed, inject, input } from '@angular/core';

import { NavService } from '@app/core/navigation/nav-service';
import { StatisticsService } from '@app/core/statistics/statistics-service';
import { LevelIcon } from '@app/ui/experts/level-icon';
import { SalePrice } from '@app/ui/experts/sale-price';
import { SideName } from '@app/ui/experts/side-name';
import { UserIconComponent } from '@app/ui/pictures/user-icon';

import type { PlanInfo } from '../data/plan-info';
import { PlanService } from '../data/plan-service';
import { asPlan } from '../data/plan-types';
import { expertTab } from '../data/play-types';
import { planView } from './plan-view';

/** The rows of every list of tips. Loading, paging and the empty state are the host's. */
@Component({
  selector: 'plan-list',
  imports: [LevelIcon, SalePrice, SideName, UserIconComponent],
  templateUrl: './plan-list.html',
  styleUrl: './plan-list.css',
})
export class PlanListComponent {
  readonly #nav = inject(NavService);
  readonly #statistics = inject(StatisticsService);
  readonly #plans = inject(PlanService);

  readonly list = input<readonly PlanInfo[] | undefined>();
  /** 2 shows how much the expert's tips returned, all others how many hit. */
  readonly sortType = input<number>();
  /** Without the expert. */
  readonly noHeader = input(false, { transform: booleanAttribute });
  readonly needPublishTime = input(false, { transform: booleanAttribute });
  readonly myPublish = input(false, { transform: booleanAttribute });
  /** When and how the user opened each tip, instead of who may. */
  readonly myLooked = input(false, { transform: booleanAttribute });
  /** Under this key taps on rows are reported. */
  readonly rfcKey = input('');

  protected readonly rows = computed(() => {
    const options = {
      sortType: this.sortType(),
      noHeader: this.noHeader(),
      needPublishTime: this.needPublishTime(),
      myPublish: this.myPublish(),
      myLooked: this.myLooked(),
    };
    return (this.list() ?? []).map(asPlan).map(plan => planView({ ...plan, isLooked: this.#plans.isOpened(plan) }, options));
  });

  protected open({ planNo, exportName }: PlanInfo, place: number): void {
    this.#statistics.reportTap(this.rfcKey(), { index: place + 1, nickName: exportName, id: planNo });
    void this.#nav.push('PlanDetailPage', { id: planNo });
  }

  protected goExpertHome({ memberId, gameId, passType }: PlanInfo, tap: Event): void {
    tap.stopPropagation();
    void this.#nav.push('ExpertHomePage', { expertId: memberId, gameId: expertTab(gameId, passType) });
  }
}
