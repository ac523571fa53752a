/*
 * Lays out the room's gifts in pages and marks which of them the member's level allows. The parent
 * owns the gift table, the config and the level; the choice is shared with it through a model, and
 * giving or dismissing is only announced.
 */
import { Component, computed, input, model, output } from '@angular/core';

import { PanelPages } from '@app/ui/chat-text/panel-pages';
import { Icon } from '@app/ui/icon/icon';

import { type GiftConfig, type GiftTable, parseCondition } from '../gifts/gift-tables';
import { LevelBadge } from '../lines/level-badge';

const FIRST_PAGE = 8;

/** The gifts of the room, in the place of the input bar. */
@Component({
  selector: 'gift-panel',
  imports: [Icon, LevelBadge, PanelPages],
  templateUrl: './gift-panel.html',
  styleUrl: './gift-panel.css',
})
export class GiftPanel {
  readonly gifts = input.required<GiftTable>();
  readonly config = input<GiftConfig>();
  readonly memberLevel = input(1);
  /** The code of the chosen gift. */
  readonly chosen = model<string>();
  readonly give = output();
  readonly dismiss = output();

  /**
   * With 11 gifts the pages hold 8 and 3. The second takes all that remain, however many; empty
   * pages are dropped, so no gifts means no pages.
   */
  protected readonly pages = computed(() => {
    const gifts = Object.values(this.gifts()).map(gift => ({
      ...gift,
      level: this.config()?.[gift.code]?.text ?? '',
      isAllowed: parseCondition(this.config(), gift.code, this.memberLevel()),
    }));
    return [gifts.slice(0, FIRST_PAGE), gifts.slice(FIRST_PAGE)].filter(page => page.length);
  });
}
