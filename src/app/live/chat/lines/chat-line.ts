/*
 * Decides in what form a chat message is drawn, if at all, and holds the state its line needs. The
 * rule is the plain function lineKind, which works on the message and a few options; the component
 * feeds it from its inputs and the app's config through a computed. The gift lookup builds on that
 * result, and taps leave through outputs.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, inject, input, output } from '@angular/core';

import { AppConfig } from '@app/core/config/app-config';
import { isGoal } from '@app/core/sports/match-event';
import { MessageText } from '@app/ui/chat-text/message-text';
import { Icon } from '@app/ui/icon/icon';
import type { EventGif } from '@app/ui/match/event-gif-viewer/event-gif';
import { MatchEventIconComponent } from '@app/ui/match/match-event-icon/match-event-icon';

import type { Gift, GiftTable } from '../gifts/gift-tables';
import { ChatKind, type ChatMessage, isItOfficial, sameId } from '../room/chat-message';
import { LevelBadge } from './level-badge';

export type LineKind = 'user' | 'official' | 'enter' | 'gift' | 'event';

export interface LineOptions {
  userId: number;
  gifts: GiftTable;
  onlyShowText: boolean;
  showVip: boolean;
}

/**
 * Kinds that must not fall through to the text branch; a ctType that is not listed here is drawn
 * as text.
 */
const NEVER_TEXT: readonly number[] = [3, ChatKind.enter, ChatKind.gift, ChatKind.event];

/** As what a message is drawn; nothing for those that aren't. */
export function lineKind(message: ChatMessage, { userId, gifts, onlyShowText, showVip }: LineOptions): LineKind | undefined {
  const { ctType, from, vipLevel, ct, event } = message;
  if (!NEVER_TEXT.includes(ctType)) {
    // Asked before onlyShowText, so official lines stay when that option hides other people's.
    if (isItOfficial(message)) return 'official';
    // The written report has senders below zero.
    return !onlyShowText || Number(from) < 0 ? 'user' : undefined;
  }
  // Also ahead of the onlyShowText check, so events remain in that mode. Without a parsed event
  // there is nothing to draw.
  if (ctType === ChatKind.event) return event && 'event';
  if (onlyShowText) return undefined;
  // Arrivals need level 2 or more, while the isVip flag starts at 1: a member of level 1 is
  // flagged but gets no line on entering.
  if (ctType === ChatKind.enter) return (vipLevel ?? 0) > 1 && showVip ? 'enter' : undefined;
  // Only the user's own gifts get a line. The own-key test rejects unknown codes and inherited
  // names such as "toString".
  return ctType === ChatKind.gift && sameId(from, userId) && Object.hasOwn(gifts, ct) ? 'gift' : undefined;
}

/** One line of the talk. */
@Component({
  selector: 'chat-line',
  imports: [NgTemplateOutlet, Icon, LevelBadge, MatchEventIconComponent, MessageText],
  templateUrl: './chat-line.html',
  styleUrl: './chat-line.css',
})
export class ChatLine {
  readonly #config = inject(AppConfig);

  readonly message = input.required<ChatMessage>();
  readonly userId = input.required<number>();
  readonly gifts = input.required<GiftTable>();
  readonly onlyShowText = input(false);
  /** What the bubble above the line offers. */
  readonly bubble = input<'report' | 'withdraw'>();
  readonly sender = output();
  readonly content = output();
  readonly chosen = output();
  readonly highlight = output<EventGif>();

  protected readonly kind = computed(() =>
    lineKind(this.message(), {
      userId: this.userId(),
      gifts: this.gifts(),
      onlyShowText: this.onlyShowText(),
      showVip: this.#config.showVip,
    }),
  );
  protected readonly isVip = computed(() => (this.message().vipLevel ?? 0) > 0 && this.#config.showVip);
  /**
   * The lookup relies on lineKind having found the code in the table already.
   */
  protected readonly gift = computed<Gift | undefined>(() => (this.kind() === 'gift' ? this.gifts()[this.message().ct] : undefined));

  protected readonly isGoal = isGoal;

  /** A tap on the list itself closes the bubbles. */
  protected tap(event: Event, done: { emit(): void }): void {
    event.preventDefault();
    event.stopPropagation();
    done.emit();
  }
}
