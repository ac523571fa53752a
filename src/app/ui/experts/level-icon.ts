/*
 * Maps a member's level to a badge with its own icon, colour class and spoken name, or to no
 * badge.
 */
import { Component, computed, input } from '@angular/core';

import { Icon } from '../icon/icon';
import type { IconName } from '../icon/names';

const BADGES: Record<number, { kind: string; icon: IconName; name: string }> = {
  1: { kind: 'is-lab', icon: 'flask', name: '实验室用户' },
  2: { kind: 'is-official', icon: 'checkmark', name: '红人' },
  4: { kind: 'is-vip', icon: 'diamond', name: '专家' },
};
/**
 * For levels without an entry above, such as 3: the name of level 2, but another icon and no
 * colour class.
 */
const PLAIN = { kind: '', icon: 'ribbon', name: '红人' } as const;
/** Members that are no experts. */
const WITHOUT = [0, 5];

/** An expert's badge, on the corner of his picture: `<span class="k-face"><user-icon /><level-icon [level]="level" /></span>`. */
@Component({
  selector: 'level-icon',
  imports: [Icon],
  template: `
    @if (badge(); as badge) {
      <i class="k-badge" [class]="badge.kind" role="img" [attr.aria-label]="badge.name"><k-icon [name]="badge.icon" /></i>
    }
  `,
})
export class LevelIcon {
  readonly level = input<number | string | undefined>();
  protected readonly badge = computed(() => {
    // A missing level counts as 0 and shows nothing. The conversion matters because `includes`
    // compares strictly: the text "5" must become 5 to be left out.
    const level = Number(this.level() ?? 0);
    return WITHOUT.includes(level) ? undefined : (BADGES[level] ?? PLAIN);
  });
}
