import { Component, computed, effect, ElementRef, inject, input } from '@angular/core';

import { BrowserService } from '@app/core/browser/browser-service';
import { AppConfig } from '@app/core/config/app-config';
import { Icon } from '@app/ui/icon/icon';

import type { ProtocolAgreement } from './protocol-agreement';

export interface ProtocolLink {
  /** With its book-title marks. */
  name: string;
  /** Where the protocol stands on the product's web site. */
  path: string;
}

/** A tick, a few words and the protocols they speak of. A tap anywhere but on a protocol's name turns the tick. */
@Component({
  selector: 'agree-line',
  imports: [Icon],
  template: `
    <div class="k-agree" (click)="agreement().agree = !agreement().agree">
      <button
        class="k-icon-btn k-tick"
        type="button"
        aria-label="同意协议"
        [class.is-on]="agreement().agree"
        [attr.aria-pressed]="agreement().agree"
      >
        <k-icon [name]="agreement().agree ? 'checkmark-circle' : 'ellipse-outline'" />
      </button>
      <span>
        {{ words() }}
        @for (link of links(); track link.path; let first = $first) {
          {{ first ? '' : '和' }}
          <a role="link" tabindex="0" (click)="toProtocol($event, link.path)" (keydown.enter)="toProtocol($event, link.path)">{{
            link.name
          }}</a>
        }
      </span>
      @if (agreement().showTip) {
        <div class="tip" role="alert">请勾选同意{{ names() }}</div>
      }
    </div>
  `,
  styleUrl: './agree-line.css',
})
export class AgreeLine {
  readonly #browser = inject(BrowserService);
  readonly #config = inject(AppConfig);

  readonly agreement = input.required<ProtocolAgreement>();
  /** Such as "我已阅读并同意". */
  readonly words = input.required<string>();
  readonly links = input.required<ProtocolLink[]>();

  protected readonly names = computed(() =>
    this.links()
      .map(({ name }) => name)
      .join('和'),
  );

  constructor() {
    const line = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // With the keyboard open the line may lie below the screen's edge.
    effect(() => {
      if (this.agreement().showTip) line.scrollIntoView({ block: 'nearest', behavior: 'smooth' });
    });
  }

  toProtocol(event: Event, path: string): void {
    event.stopPropagation();
    this.#browser.openUrl(`${this.#config.h5Host}/#${path}?from=app`);
  }
}
