/*
 * Turns the summed rates of a team's finished matches into what the record card shows: a win rate,
 * a sentence, three counted parts and three figures. It keeps no state of its own; all values are
 * computed from the two inputs and follow them when another page of matches is added.
 */
import { Component, computed, input } from '@angular/core';

import { RecordCard, type RecordPart } from '@app/ui/data/record-card/record-card';
import { codeText } from '@app/ui/pipes/code-text-pipe';

import { average, percent, type TeamMatchRate } from './team-match-rate';

/** How a team fared over the finished matches that are listed. */
@Component({
  selector: 'team-trend',
  imports: [RecordCard],
  template: `<record-card [rate]="rate()" [summary]="summary()" [parts]="parts()" [figures]="figures()" />`,
})
export class TeamTrend {
  readonly rates = input.required<TeamMatchRate>();
  readonly teamName = input<string>();

  protected readonly rate = computed(() => percent(this.rates().win, this.rates().played));
  protected readonly summary = computed(() => {
    // Without a team name the sentence begins with the numbers: 3 wins, 1 draw and 2 losses give
    // "3胜1平2负".
    const { win, draw, lose } = this.rates();
    return `${this.teamName() ?? ''}${win}胜${draw}平${lose}负`;
  });
  protected readonly parts = computed((): RecordPart[] => [
    { kind: 'win', word: '胜', count: this.rates().win },
    { kind: 'draw', word: '平', count: this.rates().draw },
    { kind: 'lose', word: '负', count: this.rates().lose },
  ]);

  /**
   * The first figure is a share of the matches played, but the second is a share of its own three
   * counts: 6 big, 1 even and 3 small give percent(6, 10), whatever played says. Goals for and
   * against are both averaged over the matches played.
   */
  protected readonly figures = computed(() => {
    const { played, winTapeNum, drawTapeNum, loseTapeNum, bigNum, bsEvenNum, smallNum, goals, goalsAgainst } = this.rates();
    return [
      {
        name: `${codeText('R1Q1')}赢率`,
        value: percent(winTapeNum, played),
        detail: `${winTapeNum}赢${drawTapeNum}走${loseTapeNum}输`,
      },
      { name: '大率', value: percent(bigNum, bigNum + bsEvenNum + smallNum), detail: `${bigNum}大${bsEvenNum}走${smallNum}小` },
      {
        name: '场均进失',
        value: average(goals, played),
        against: average(goalsAgainst, played),
        detail: `进${goals}失${goalsAgainst}`,
      },
    ];
  });
}
