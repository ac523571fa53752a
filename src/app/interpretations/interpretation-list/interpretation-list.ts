import { booleanAttribute, Component, computed, inject, input } from '@angular/core';

import { NavService } from '@app/core/navigation/nav-service';
import { StatisticsService } from '@app/core/statistics/statistics-service';
import { LevelIcon, StrengthIconComponent } from '@app/experts';
import { Icon } from '@app/ui/icon/icon';
import { UserIconComponent } from '@app/ui/pictures/user-icon';

import { interpretationView } from './interpretation-view';
import type { JieduListItem } from './jiedu-list-item';

/** The rows of every list of interpretations. Loading, paging and the empty state are the host's. */
@Component({
  selector: 'interpretation-list',
  imports: [Icon, LevelIcon, StrengthIconComponent, UserIconComponent],
  templateUrl: './interpretation-list.html',
  styleUrl: './interpretation-list.css',
})
export class InterpretationListComponent {
  readonly #nav = inject(NavService);
  readonly #statistics = inject(StatisticsService);

  readonly list = input<readonly JieduListItem[] | undefined>();
  readonly needExpert = input(false, { transform: booleanAttribute });
  readonly myPublish = input(false, { transform: booleanAttribute });
  /** Under this key taps on rows are reported. */
  readonly rfcKey = input('');

  protected readonly rows = computed(() => (this.list() ?? []).map(interpretationView));

  protected open({ tjInterpretationSimple: { id }, vmoxMember }: JieduListItem, place: number): void {
    if (this.rfcKey()) this.#statistics.reportTap(this.rfcKey(), { index: place + 1, nickName: vmoxMember?.nickName, id });
    void this.#nav.push('JieduDetailPage', { id });
  }

  protected goExpertHome({ tjExpertInfo }: JieduListItem, tap: Event): void {
    tap.stopPropagation();
    void this.#nav.push('ExpertHomePage', { expertId: tjExpertInfo?.memberId });
  }
}
