import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, input, output } from '@angular/core';

import { Icon } from '../../icon/icon';
import { TeamLogo } from '../../pictures/team-logo';
import { BracketBox } from './bracket-box';
import type { Pairing } from './pairing';

interface Column {
  level: number;
  /** Pairs that feed the same place stand together. */
  pairs: readonly (readonly string[])[];
  side: 'left' | 'right';
}

const LEFT: readonly Column[] = [
  {
    level: 1,
    pairs: [
      ['1_1', '1_2'],
      ['1_3', '1_4'],
    ],
    side: 'left',
  },
  { level: 2, pairs: [['2_1', '2_2']], side: 'left' },
  { level: 3, pairs: [['3_1']], side: 'left' },
];
const RIGHT: readonly Column[] = [
  { level: 3, pairs: [['3_2']], side: 'right' },
  { level: 2, pairs: [['2_3', '2_4']], side: 'right' },
  {
    level: 1,
    pairs: [
      ['1_5', '1_6'],
      ['1_7', '1_8'],
    ],
    side: 'right',
  },
];

/**
 * The knockout draw of 16 teams, wider than the screen: it scrolls sideways by itself. A pairing stands under its level and
 * place: 1_1 to 1_8, 2_1 to 2_4, 3_1 and 3_2, 4_1 the final, 4_2 the third place.
 */
@Component({
  selector: 'knockout-bracket',
  imports: [NgTemplateOutlet, BracketBox, Icon, TeamLogo],
  templateUrl: './knockout-bracket.html',
  styleUrl: './knockout-bracket.css',
})
export class KnockoutBracket {
  readonly pairings = input.required<Readonly<Record<string, Pairing | undefined>>>();
  /** The key of the place that was tapped, empty ones too. */
  readonly choose = output<string>();

  /** A draw of fewer teams begins at a later level. */
  readonly #first = computed(() => [1, 2, 3].find(level => Object.keys(this.pairings()).some(key => key.startsWith(`${level}_`))) ?? 4);
  protected readonly left = computed(() => LEFT.filter(({ level }) => level >= this.#first()));
  protected readonly right = computed(() => RIGHT.filter(({ level }) => level >= this.#first()));
  protected readonly wonBy = (key: string): 'home' | 'away' | undefined => {
    const pairing = this.pairings()[key];
    return pairing?.home.isWinner ? 'home' : pairing?.away.isWinner ? 'away' : undefined;
  };
  protected readonly champion = computed(() => {
    const final = this.pairings()['4_1'];
    const side = this.wonBy('4_1');
    return side && !final?.withoutTrophy ? final?.[side] : undefined;
  });
}
