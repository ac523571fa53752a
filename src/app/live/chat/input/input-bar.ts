import { Component, computed, inject, model, output, signal, viewChild, ViewEncapsulation } from '@angular/core';

import { AppConfig } from '@app/core/config/app-config';
import { EmojiPanel } from '@app/ui/chat-text/emoji-panel';
import { RichInput } from '@app/ui/chat-text/rich-input';
import { Icon } from '@app/ui/icon/icon';

/** Where messages are written. */
@Component({
  selector: 'chat-input-bar',
  imports: [EmojiPanel, Icon, RichInput],
  templateUrl: './input-bar.html',
  styleUrl: './input-bar.css',
  // The mark of the caret is made outside of the template.
  encapsulation: ViewEncapsulation.None,
})
export class InputBar {
  readonly #config = inject(AppConfig);
  readonly showEmoji = model(false);
  readonly send = output();
  readonly gift = output();
  readonly quick = output();
  readonly setting = output();
  readonly emojiTap = output();

  protected readonly input = viewChild.required(RichInput);
  protected readonly isFocused = signal(false);
  /** The message area behind is covered: a tap there only puts the keyboard and the panel away. */
  readonly isBusy = computed(() => this.isFocused() || this.showEmoji());

  get content(): string {
    return this.input().content;
  }

  clear(): void {
    this.input().clear();
  }

  protected showOrHideEmoji(): void {
    this.emojiTap.emit();
    this.showEmoji.update(shown => !shown);
    if (this.showEmoji()) {
      this.input().markCaret();
      this.input().hideKeyboard();
    } else if (!this.#config.isIOS) this.input().showKeyboard();
  }

  protected clickDiv(): void {
    this.showEmoji.set(false);
    this.input().showKeyboard();
  }

  protected enter(event: Event): void {
    // The one that ends a word of the input method is none of ours.
    if ((event as KeyboardEvent).isComposing) return;
    event.preventDefault();
    this.send.emit();
  }

  /** Puts the keyboard and the panel away. */
  fold(): void {
    this.showEmoji.set(false);
    this.input().hideKeyboard();
  }
}
