import { Component, computed, input } from '@angular/core';

import type { Id } from '@app/core/sports/sport';

/** The step of a chat level, which gives its badge the colour: one for ten levels, the last from level 100 on. */
export const getMemberLevel = (level: Id | null | undefined): number => {
  const value = Number(level) || 0;
  return value >= 100 ? 10 : Math.floor(value / 10);
};

const COLORS = ['#94d47f', '#7fd4c2', '#6cb2eb', '#b19cd9', '#c78f5a', '#d84906', '#ef861a', '#6a4c93', '#751db4', '#865119', '#3f1304'];
/** The others are light: white could not be read on them. */
const DARK = [5, 7, 8, 9, 10];

@Component({
  selector: 'level-badge',
  template: `Lv.{{ level() || 1 }}`,
  host: { '[style.background]': 'color()', '[class.is-dark]': 'isDark()' },
  styles: `
    :host {
      display: inline-block;
      height: 16px;
      padding: 0 var(--k-1);
      border-radius: var(--k-r-s);
      font-size: var(--k-fs-tag);
      line-height: 16px;
      color: var(--k-text);
    }
    :host(.is-dark) {
      color: var(--k-on-night);
    }
  `,
})
export class LevelBadge {
  readonly level = input<Id | null>();
  protected readonly color = computed(() => COLORS[getMemberLevel(this.level())]);
  protected readonly isDark = computed(() => DARK.includes(getMemberLevel(this.level())));
}
