/*
 * Offers two buttons that open sheets for the competition and the season, and writes the pick into
 * the SeasonChoice it is given. The sheets speak in positions, so a chosen position is looked up
 * in the same list that supplied the options. The choice decides whether a pick changed anything,
 * and only then is changed emitted. A single open signal keeps the two sheets from showing
 * together.
 */
import { Component, computed, input, output, signal } from '@angular/core';

import { Icon } from '@app/ui/icon/icon';
import { OptionSheet } from '@app/ui/sheet/option-sheet';

import type { SeasonChoice } from './season-choice';

/**
 * Stands among the competition names as a label; chooseLeague translates it to 'all', the word
 * SeasonChoice knows.
 */
const ALL = '全部赛事';

/** The competition and the season, each with its list of others. */
@Component({
  selector: 'season-picks',
  imports: [Icon, OptionSheet],
  template: `
    <div class="k-picks">
      <button class="k-pick" [class.is-on]="open() === 'leagues'" [attr.aria-expanded]="open() === 'leagues'" (click)="open.set('leagues')">
        <span class="k-cut">{{ choice().league() === 'all' ? '全部比赛' : (choice().entry()?.leagueName ?? '赛事') }}</span>
        <k-icon name="chevron-down" />
      </button>
      <button class="k-pick" [class.is-on]="open() === 'seasons'" [attr.aria-expanded]="open() === 'seasons'" (click)="open.set('seasons')">
        {{ choice().season() ?? '赛季' }}<k-icon name="chevron-down" />
      </button>
    </div>
    @switch (open()) {
      @case ('leagues') {
        <option-sheet
          heading="请选择赛事"
          [options]="leagueOptions()"
          [current]="leaguePlace()"
          (choose)="chooseLeague($event)"
          (dismiss)="open.set(undefined)"
        />
      }
      @case ('seasons') {
        <option-sheet
          heading="请选择赛季"
          [options]="seasonOptions()"
          [current]="seasonPlace()"
          (choose)="chooseSeason($event)"
          (dismiss)="open.set(undefined)"
        />
      }
    }
  `,
  styles: `
    .k-picks {
      margin: 0;
      border-bottom: 1px solid var(--k-line);
    }
    .k-pick {
      min-width: 0;
    }
  `,
})
export class SeasonPicks {
  readonly choice = input.required<SeasonChoice>();
  /** Tables stand for one competition at a time. */
  readonly withAll = input(true);
  /** Another competition or season was picked. */
  readonly changed = output();
  protected readonly open = signal<'leagues' | 'seasons' | undefined>(undefined);

  /**
   * With the entry for all competitions, position 0 is that entry and the first competition is 1;
   * without it the first competition is 0.
   */
  protected readonly leagues = computed(() => [...(this.withAll() ? [ALL] : []), ...this.choice().leagueSeasons().keys()]);
  protected readonly leagueOptions = computed(() => this.leagues().map(label => ({ label })));
  /**
   * When the entry for all is left out and no single competition is chosen, this is -1, which
   * matches no position.
   */
  protected readonly leaguePlace = computed(() => this.leagues().indexOf(this.choice().entry()?.leagueName ?? ALL));
  /**
   * For a single competition only the seasons it was played in, otherwise every season of the map.
   */
  protected readonly seasonOptions = computed(() =>
    this.choice()
      .seasonsOfChoice()
      .map(label => ({ label })),
  );
  protected readonly seasonPlace = computed(() =>
    this.choice()
      .seasonsOfChoice()
      .indexOf(this.choice().season() ?? ''),
  );

  /**
   * The sheet closes whatever follows. A position outside the list gives no name and changes
   * nothing.
   */
  protected chooseLeague(place: number): void {
    this.open.set(undefined);
    const name = this.leagues()[place];
    if (name && this.choice().chooseLeague(name === ALL ? 'all' : name)) this.changed.emit();
  }

  /**
   * Picking the season already shown just closes the sheet, since chooseSeason then answers false.
   */
  protected chooseSeason(place: number): void {
    this.open.set(undefined);
    const season = this.choice().seasonsOfChoice()[place];
    if (season && this.choice().chooseSeason(season)) this.changed.emit();
  }
}
