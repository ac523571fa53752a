import { Component, computed, input, model, output, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';

import { RfcDirective } from '@app/core/statistics/rfc';

import { OptionSheet, type SheetOption } from '../../sheet/option-sheet';
import { FoldingHead } from '../folding-head/folding-head';
import { RuleSheet } from './rule-sheet';

export interface LeagueTab {
  tab: number;
  label: string;
  /** Its click key. */
  click: string;
}

/**
 * The frame of a league's page in both sports: season and its picker, rules, a header that folds away above the tabs. The
 * line under the league's name takes the attribute `leagueLine`; the rest of what it holds is the current tab's content.
 */
@Component({
  selector: 'league-frame',
  imports: [FoldingHead, IonContent, IonHeader, OptionSheet, RfcDirective, RuleSheet],
  templateUrl: './league-frame.html',
  styleUrl: './league-frame.css',
  host: { class: 'ion-page' },
})
export class LeagueFrame {
  readonly name = input<string>();
  readonly icon = input<string>();
  /** The chosen season as its control shows it. */
  readonly season = input.required<SheetOption>();
  readonly seasons = input.required<readonly SheetOption[]>();
  readonly seasonPlace = input.required<number>();
  readonly tabs = input.required<readonly LeagueTab[]>();
  readonly tab = model.required<number>();
  /** Without any there is no way to them. */
  readonly rules = input<readonly string[]>();
  readonly showRule = model(false);
  /** Click keys of the season's control and of the rules, and what is told with each tap. */
  readonly clicks = input.required<{ season: string; rule: string }>();
  readonly report = input.required<object>();
  readonly chooseSeason = output<number>();

  protected readonly showSeasons = signal(false);
  protected readonly tabIndex = computed(() => this.tabs().findIndex(({ tab }) => tab === this.tab()));
  protected readonly reportedTabs = computed(() => this.tabs().map(tab => ({ ...tab, report: this.report() })));

  protected pick(place: number): void {
    this.showSeasons.set(false);
    this.chooseSeason.emit(place);
  }
}
