import { Component, contentChild, type ElementRef, input, model, viewChild } from '@angular/core';

import { Icon } from '@app/ui/icon/icon';

import { CodeButton } from './code-button';

/**
 * A one-line field with a mark that empties it. Buttons that belong to it stand inside:
 * `<k-text-field placeholder="请输入验证码" [maxlength]="6" [(value)]="code"><code-button … /></k-text-field>`.
 */
@Component({
  selector: 'k-text-field',
  // The placeholder belongs to the input alone, for whoever looks a field up by it.
  host: { '[attr.placeholder]': 'null' },
  imports: [Icon],
  template: `
    <label class="k-field" [class.is-error]="!!hint()">
      @if (label()) {
        <span class="label">{{ label() }}</span>
      }
      <input
        #native
        class="k-input"
        autocapitalize="off"
        spellcheck="false"
        [type]="secret() && !open() ? 'password' : 'text'"
        [inputMode]="inputmode()"
        [attr.autocomplete]="codeButton() ? 'one-time-code' : 'off'"
        [attr.maxlength]="maxlength()"
        [attr.aria-label]="label() || placeholder()"
        [placeholder]="placeholder()"
        [readOnly]="readonly()"
        [value]="value()"
        (beforeinput)="dropBlanks($event)"
        (input)="value.set(native.value)"
        (compositionend)="value.set((native.value = withoutBlanks(native.value)))"
      />
      @if (value() && !readonly()) {
        <button class="k-icon-btn" type="button" aria-label="清空" (click)="clear()"><k-icon name="close-circle" /></button>
      }
      @if (secret()) {
        <button class="k-icon-btn" type="button" [attr.aria-label]="open() ? '隐藏密码' : '显示密码'" (click)="open.set(!open())">
          <k-icon [name]="open() ? 'eye-outline' : 'eye-off-outline'" />
        </button>
      }
      <ng-content />
    </label>
    @if (hint()) {
      <p class="k-hint" role="alert">{{ hint() }}</p>
    }
  `,
  styles: `
    :host {
      display: block;
    }

    .label {
      flex: none;
      min-width: 4em;
      margin-right: var(--k-3);
      color: var(--k-text-2);
    }
  `,
})
export class TextField {
  readonly value = model('');
  readonly placeholder = input('');
  /** Stands before the text, where the placeholder doesn't say what the field is for. */
  readonly label = input('');
  readonly maxlength = input<number>();
  /** Which keyboard the phone shows. */
  readonly inputmode = input<'text' | 'tel' | 'numeric' | 'decimal'>('text');
  /** Only shows what is known already. */
  readonly readonly = input(false);
  /** A password: masked, with an eye mark. */
  readonly secret = input(false);
  /** The password is shown. Fields bound to one signal switch together. */
  readonly open = model(false);
  /** What is wrong, under the field. */
  readonly hint = input('');

  /** What is typed beside it comes by SMS, from where the phone can fill it in. */
  protected readonly codeButton = contentChild(CodeButton);
  protected readonly field = viewChild.required<ElementRef<HTMLInputElement>>('native');

  focus(): void {
    this.field().nativeElement.focus();
  }

  protected readonly withoutBlanks = withoutBlanks;

  /** Copied numbers and codes have them, and `maxlength` would cut off what follows. */
  protected dropBlanks(event: InputEvent): void {
    if (!event.cancelable || !event.data || withoutBlanks(event.data) === event.data) return;
    event.preventDefault();
    const native = this.field().nativeElement;
    const [start, end] = [native.selectionStart ?? 0, native.selectionEnd ?? 0];
    const room = (this.maxlength() ?? Infinity) - native.value.length + end - start;
    native.setRangeText(withoutBlanks(event.data).slice(0, Math.max(0, room)), start, end, 'end');
    this.value.set(native.value);
  }

  protected clear(): void {
    this.value.set('');
    this.focus();
  }
}

/** No field takes any, nor the country in front of a phone's number. */
const withoutBlanks = (text: string): string => text.replace(/^\+86|\s/g, '');
