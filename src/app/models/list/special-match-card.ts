import { Component, computed, output } from '@angular/core';

import { DateFormatPipe } from '@app/core/dates/date-format';
import { MatchStatus } from '@app/core/sports/match-status';
import { Icon } from '@app/ui/icon/icon';
import { TeamLogo } from '@app/ui/pictures/team-logo';
import { TeamNamePipe } from '@app/ui/pipes/team-name-pipe';

import { ModelShowLockBase } from '../purchase/model-show-lock-base';

const IN_LIST = 1;

/** One match of a model. While its verdict is for sale, a tap buys it. */
@Component({
  selector: 'special-match-card',
  imports: [TeamLogo, TeamNamePipe, DateFormatPipe, Icon],
  templateUrl: './special-match-card.html',
  styleUrl: './special-match-card.css',
})
export class SpecialMatchCardComponent extends ModelShowLockBase {
  /** Other values of `from` leave out the verdict's mark and the lock. */
  protected readonly inList = computed(() => this.from() === IN_LIST);
  readonly choseMatch = output();

  protected readonly showLock = computed(() => !this.modelItem().data && Number(this.modelItem().matchStatus) === 0 && this.canSingleBuy());
  protected readonly state = computed(() => {
    const { matchStatus } = this.modelItem();
    if (MatchStatus.matchComplete(matchStatus)) return 'final';
    return MatchStatus.matching(matchStatus) ? 'live' : undefined;
  });
  protected readonly score = computed(() => this.modelItem().matchScore?.split(':'));

  protected clickItem(): void {
    if (this.showLock()) void this.showPayConfirm();
    else this.choseMatch.emit();
  }
}
