import { Directive, inject, input, output, type Signal } from '@angular/core';

import { BASKETBALL, type Id, type RaceType } from '@app/core/sports/sport';
import { StatisticsService } from '@app/core/statistics/statistics-service';

import { MatchListUtilsService } from '../data/match-list-utils-service';
import type { MatchRow } from '../data/match-records';
import type { BkListSetting } from '../settings/setting-service';
import type { MatchView, MatchViewOptions } from './match-view';

/**
 * One match as a card, drawn by match-row.html. There may be hundreds on a page: no component, pipe or timer inside, one
 * listener, and texts that are made once for each record.
 */
@Directive({ host: { class: 'k-match-row', '(click)': 'tap($event)' } })
export abstract class MatchRowBase<Row extends MatchRow, Setting extends BkListSetting> {
  readonly #utils = inject(MatchListUtilsService);
  readonly #statistics = inject(StatisticsService);

  readonly item = input.required<Row>();
  readonly setting = input<Setting>();
  /** The game tab of the list. */
  readonly game = input<Id>('0');
  /** 1 the day list, 2 and 3 lists of the home page, 4 the followed matches. */
  readonly from = input<number>();
  readonly showFollowNote = input(true);

  readonly onUpdateFollow = output();
  readonly onUpdateMatchFollowNote = output();

  protected abstract readonly raceType: RaceType;
  protected abstract readonly view: Signal<MatchView>;

  protected viewOptions(showOdds: boolean): MatchViewOptions<Setting> {
    return { game: this.game(), setting: this.setting(), showOdds, withNotes: this.from() === 4 && this.showFollowNote() };
  }

  protected tap({ target }: Event): void {
    const touched = target as Element;
    if (touched.closest('.k-star')) this.onUpdateFollow.emit();
    else if (touched.closest('.k-match-note')) this.onUpdateMatchFollowNote.emit();
    else this.#open();
  }

  #open(): void {
    const { leagueName, homeName, awayName, status } = this.item();
    const [click, name] =
      this.raceType === BASKETBALL ? ['lqbfbslb', `${awayName}VS${homeName}`] : ['zqbfbslb', `${homeName}VS${awayName}`];
    this.#statistics.reportTap(click, { gameId: this.game(), leagueName, name, status });
    void this.#utils.toMatchDetail(this.item(), this.game(), this.raceType);
  }
}
