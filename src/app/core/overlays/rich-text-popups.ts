import { Component, Directive, inject, input } from '@angular/core';
import { IonModalToken } from '@ionic/angular/ion-modal-token';

import type { Markup } from './markup';

export interface PopupAnswer {
  type: string;
}

/** A popup drawn by its caller's markup: a tap on an element with a class "alert-submit" answers "submit". */
@Directive()
abstract class RichTextPopup {
  readonly #modal = inject(IonModalToken);
  readonly content = input.required<Markup>();

  clickHandler(event: Event): void {
    event.stopPropagation();
    const type = /alert-(\S+)/.exec((event.target as Element).getAttribute('class') ?? '')?.[1];
    if (type) this.#answer(type);
  }

  close(): void {
    this.#answer('close');
  }

  #answer(type: string): void {
    void this.#modal.dismiss({ type } satisfies PopupAnswer);
  }
}

/** The popup of `show`, placed a share of the screen's height from the top. */
@Component({
  selector: 'rich-text-modal',
  template: `
    <div class="outside" (click)="close()">
      <div
        [style.margin-top.vh]="top()"
        [innerHTML]="content().html"
        (click)="clickHandler($event)"
        (keydown.enter)="clickHandler($event)"
      ></div>
    </div>
  `,
  styles: `
    .outside {
      height: 100%;
      overflow: hidden auto;
    }
  `,
})
export class RichTextModalComponent extends RichTextPopup {
  readonly top = input(30);
}

/** The popup of `confirmNew`, in the middle of the screen. */
@Component({
  selector: 'rich-text-confirm',
  template: `
    <div class="outside" (click)="backdropDismiss() && close()">
      <div [innerHTML]="content().html" (click)="clickHandler($event)" (keydown.enter)="clickHandler($event)"></div>
    </div>
  `,
  styles: `
    .outside {
      display: grid;
      align-content: center;
      height: 100%;
      overflow: hidden auto;
    }
  `,
})
export class RichTextConfirmComponent extends RichTextPopup {
  readonly backdropDismiss = input(true);
}

/** Actions to choose from, one below the other; answers the position of the chosen one. */
@Component({
  selector: 'action-sheet',
  template: `
    <div class="k-shade" (click)="choose('close')"></div>
    <div class="k-sheet" role="dialog" aria-modal="true">
      @for (text of texts(); track $index) {
        <button class="k-btn is-plain" (click)="choose($index)">{{ text }}</button>
      }
    </div>
  `,
  styles: `
    .k-sheet {
      display: grid;
      gap: var(--k-2);
      padding-top: var(--k-4);
    }
  `,
})
export class ActionSheetComponent {
  readonly #modal = inject(IonModalToken);
  readonly texts = input.required<string[]>();

  protected choose(answer: number | 'close'): void {
    void this.#modal.dismiss({ type: String(answer) } satisfies PopupAnswer);
  }
}
