import { DestroyRef, Directive, ElementRef, inject, output, signal } from '@angular/core';

import { KeyboardService } from '@app/platform/keyboard';

import { EmojiMap } from './emoji';
import { messagePieces } from './message-text';

const CARET_ID = 'cursor';

/**
 * A field for text and emoji pictures. It can be edited only while the keyboard is up; at other times an element with the
 * id "cursor" marks where the caret stood, so that emoji can be put there without the keyboard coming back.
 */
@Directive({
  selector: '[richInput]',
  exportAs: 'richInput',
  host: { '(focus)': 'onDivFocus()', '(blur)': 'onDivBlur()', '(input)': 'dealInput()' },
})
export class RichInput {
  readonly #box = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  readonly #keyboard = inject(KeyboardService);

  readonly isEmpty = signal(true);
  readonly focusChange = output<boolean>();

  #blur?: ReturnType<typeof setTimeout>;

  constructor() {
    this.#watchKeyboard();
    inject(DestroyRef).onDestroy(() => clearTimeout(this.#blur));
  }

  showKeyboard(): void {
    clearTimeout(this.#blur);
    // Pasted text comes without its markup.
    this.#box.contentEditable = 'plaintext-only';
    this.#box.focus();
  }

  hideKeyboard(): void {
    clearTimeout(this.#blur);
    this.#blur = setTimeout(() => {
      this.#box.blur();
      void this.#keyboard.hide();
    }, 10);
  }

  /** What was written, without the mark of the caret; nothing when it is only blanks. */
  get content(): string {
    const copy = this.#box.cloneNode(true) as HTMLElement;
    copy.querySelectorAll(`#${CARET_ID}`).forEach(caret => caret.remove());
    return copy.querySelector('img') || copy.textContent.trim() ? copy.innerHTML : '';
  }

  clear(): void {
    this.#box.replaceChildren();
    this.isEmpty.set(true);
  }

  /** Starts from an earlier text, of which words and emoji are kept. */
  fill(markup: string): void {
    this.#box.replaceChildren(...messagePieces(markup).map(piece => ('text' in piece ? piece.text : pictureOf(piece.code))));
    this.#changed();
  }

  chooseEmoji(code: string): void {
    const picture = pictureOf(code);
    const caret = this.#caret;
    if (caret) caret.before(picture);
    else this.#box.append(picture);
    this.#changed();
  }

  /** Removes what stands before the caret: one character, or a whole picture. */
  backSpace(): void {
    const caret = this.#caret;
    // Emptied pieces of text are left behind by some keyboards.
    while (caret?.previousSibling instanceof Text && !caret.previousSibling.data) caret.previousSibling.remove();
    const before = caret?.previousSibling;
    if (before instanceof Text) {
      before.data = Array.from(before.data).slice(0, -1).join('');
      if (!before.data) before.remove();
    } else before?.remove();
    this.#changed();
  }

  /** Marks the place of the caret, or the end when there is none. */
  markCaret(): void {
    if (this.#caret) return;
    const caret = Object.assign(document.createElement('i'), { id: CARET_ID, className: 'app_cursor' });
    const selection = getSelection();
    const range = selection?.rangeCount ? selection.getRangeAt(0) : undefined;
    if (range && this.#box.contains(range.commonAncestorContainer)) {
      range.deleteContents();
      range.insertNode(caret);
    } else this.#box.append(caret);
  }

  protected onDivFocus(): void {
    this.focusChange.emit(true);
    const caret = this.#caret;
    if (!caret) return;
    const range = document.createRange();
    range.setStartAfter(caret);
    getSelection()?.removeAllRanges();
    getSelection()?.addRange(range);
    caret.remove();
  }

  protected onDivBlur(): void {
    this.markCaret();
    // Else the emoji put in from now on would look selected.
    getSelection()?.removeAllRanges();
    this.#box.contentEditable = 'false';
    this.focusChange.emit(false);
  }

  /** Addresses are not welcome in the rooms. */
  protected dealInput(): void {
    const texts = document.createTreeWalker(this.#box, NodeFilter.SHOW_TEXT);
    for (let text = texts.nextNode() as Text | null; text; text = texts.nextNode() as Text | null) {
      const place = text.data.indexOf('http');
      if (place < 0) continue;
      // In this order the caret stays behind the stars.
      text.insertData(place, '****');
      text.deleteData(place + 4, 4);
      break;
    }
    this.#changed();
  }

  get #caret(): Element | null {
    return this.#box.querySelector(`#${CARET_ID}`);
  }

  #changed(): void {
    this.isEmpty.set(!this.#box.textContent && !this.#box.querySelector('img'));
  }

  /** The back button of Android closes the keyboard and leaves the focus. */
  #watchKeyboard(): void {
    const full = innerHeight;
    let quiet: ReturnType<typeof setTimeout>;
    const resized = (): void => {
      clearTimeout(quiet);
      quiet = setTimeout(() => {
        if (innerHeight > full - 50 && document.activeElement === this.#box) this.#box.blur();
      }, 50);
    };
    addEventListener('resize', resized);
    inject(DestroyRef).onDestroy(() => {
      clearTimeout(quiet);
      removeEventListener('resize', resized);
    });
  }
}

function pictureOf(code: string): HTMLImageElement {
  const picture = Object.assign(document.createElement('img'), { alt: code });
  picture.setAttribute('width', '20px');
  picture.setAttribute('height', '20px');
  picture.setAttribute('src', EmojiMap[code] ?? '');
  return picture;
}
