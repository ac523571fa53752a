/*
 * A text box with an icon, and a clear button as long as there is text. Typing is written to
 * `word` first and then announced through `typed`, so a listener already reads the new text.
 * Clearing is left to the parent, which hears of it through `cleared`.
 */
import { Component, type ElementRef, input, model, output, viewChild } from '@angular/core';

import { Icon } from '../icon/icon';

/** The search box in a page's bar: `<k-search-field placeholder="请输入关键词" [(word)]="word" (cleared)="clear()" />`. */
@Component({
  selector: 'k-search-field',
  imports: [Icon],
  template: `
    <k-icon name="search-outline" />
    <input
      #field
      class="k-input"
      type="search"
      enterkeyhint="search"
      autocomplete="off"
      [placeholder]="placeholder()"
      [attr.aria-label]="placeholder()"
      [value]="word()"
      (input)="word.set(field.value); typed.emit()"
    />
    @if (word()) {
      <button class="k-icon-btn" aria-label="清除" (click)="cleared.emit()"><k-icon name="close-circle" /></button>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex: 1;
      align-items: center;
      height: 36px;
      padding-left: var(--k-3);
      border-radius: var(--k-r-full);
      background: var(--k-page);
      color: var(--k-text-3);
    }
    .k-input {
      min-width: 0;
      margin-left: var(--k-1);
      font-size: var(--k-fs-body);
      color: var(--k-text);
    }
    .k-input::-webkit-search-cancel-button {
      display: none;
    }
  `,
})
export class SearchField {
  readonly word = model.required<string>();
  /**
   * Also the box's spoken name, as it has no visible label.
   */
  readonly placeholder = input.required<string>();
  /** By the user, not by the page. */
  readonly typed = output();
  /**
   * The clear button doesn't touch `word`: text and button stay until the parent empties it.
   */
  readonly cleared = output();
  private readonly field = viewChild.required<ElementRef<HTMLInputElement>>('field');

  /**
   * For the parent, once the view exists; before that the required query throws.
   */
  focus(): void {
    this.field().nativeElement.focus();
  }
}
