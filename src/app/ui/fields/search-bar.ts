import { Component, type ElementRef, input, model, output, viewChild } from '@angular/core';

import { NavPopDirective } from '@app/core/navigation/nav-links';

import { Icon } from '../icon/icon';

/** The header of a search page: `<search-bar placeholder="…" [(word)]="word" [hasSearched]="…" (submitted)="search()" />`. */
@Component({
  selector: 'search-bar',
  imports: [Icon, NavPopDirective],
  template: `
    <button class="k-icon-btn" aria-label="返回" navPop><k-icon name="chevron-back" /></button>
    <div class="field">
      <k-icon name="search-outline" />
      <input
        #field
        class="k-input"
        type="search"
        autocomplete="off"
        [attr.enterkeyhint]="returnSubmits() ? 'search' : 'done'"
        [placeholder]="placeholder()"
        [attr.aria-label]="placeholder()"
        [value]="word()"
        (input)="word.set(field.value); begin.emit()"
        (focus)="begin.emit()"
        (keydown.enter)="field.blur(); returnSubmits() && submitted.emit()"
      />
      @if (word()) {
        <button class="k-icon-btn" aria-label="清除" (click)="word.set(''); cleared.emit()"><k-icon name="close-circle" /></button>
      }
    </div>
    @if (hasSearched()) {
      <button class="k-text-btn" navPop>取消</button>
    } @else {
      <button class="k-text-btn" (click)="word().trim() ? submitted.emit() : focus()">搜索</button>
    }
  `,
  styles: `
    .field {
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
  host: { class: 'k-bar' },
})
export class SearchBar {
  readonly placeholder = input.required<string>();
  readonly word = model.required<string>();
  /** An answer is on screen: the way out takes the place of the search. */
  readonly hasSearched = input(false);
  /** The return key searches too; else it only puts the keyboard away. */
  readonly returnSubmits = input(true);
  readonly submitted = output();
  /** The field was tapped, or is being typed in. */
  readonly begin = output();
  readonly cleared = output();
  private readonly field = viewChild.required<ElementRef<HTMLInputElement>>('field');

  focus(): void {
    this.field().nativeElement.focus();
  }
}
