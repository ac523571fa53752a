import { Component, computed, inject, input, output } from '@angular/core';

import { AppConfig } from '@app/core/config/app-config';
import { StatisticsService } from '@app/core/statistics/statistics-service';

import { MatchListUtilsService } from '../data/match-list-utils-service';
import type { FtMatchRow, Id } from '../data/match-records';
import type { FtListSetting } from '../settings/setting-service';
import { ftMatchView } from './ft-match-view';

/**
 * One football match as a card. There may be hundreds on a page: no component, pipe or timer inside, one listener, and
 * texts that are made once for each record.
 */
@Component({
  selector: 'ft-match-list-item-component',
  templateUrl: './ft-match-list-item.html',
  host: { class: 'k-match-row', '(click)': 'tap($event)' },
})
export class FtMatchListItemComponent {
  readonly #config = inject(AppConfig);
  readonly #utils = inject(MatchListUtilsService);
  readonly #statistics = inject(StatisticsService);

  readonly item = input.required<FtMatchRow>();
  readonly setting = input<FtListSetting>();
  /** The game tab of the list. */
  readonly game = input<Id>('0');
  /** 1 the day list, 2 and 3 lists of the home page, 4 the followed matches. */
  readonly from = input<number>();
  readonly showFollowNote = input(true);

  readonly onUpdateFollow = output();
  readonly onUpdateMatchFollowNote = output();

  protected readonly view = computed(() =>
    ftMatchView(this.item(), {
      game: this.game(),
      setting: this.setting(),
      showOdds: this.#config.iosSwitchOff && !this.#config.isOppo,
      withNotes: this.from() === 4 && this.showFollowNote(),
    }),
  );

  protected tap({ target }: Event): void {
    const touched = target as Element;
    if (touched.closest('.k-star')) this.onUpdateFollow.emit();
    else if (touched.closest('.k-match-note')) this.onUpdateMatchFollowNote.emit();
    else this.#open();
  }

  #open(): void {
    const { leagueName, homeName, awayName, status } = this.item();
    const params = { gameId: this.game(), leagueName, name: `${homeName}VS${awayName}`, status };
    this.#statistics.reportTap('zqbfbslb', params);
    void this.#utils.toMatchDetail(this.item(), this.game(), 1);
  }
}
