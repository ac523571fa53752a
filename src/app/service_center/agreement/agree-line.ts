import { Component, computed, effect, ElementRef, inject, input } from '@angular/core';

import { BrowserService } from '@app/core/browser/browser-service';
import { AppConfig } from '@app/core/config/app-config';
import { StatisticsService } from '@app/core/statistics/statistics-service';
import { Icon } from '@app/ui/icon/icon';

import type { ProtocolAgreement } from './protocol-agreement';

export interface ProtocolLink {
  /** With its book-title marks. */
  name: string;
  /** Where the protocol stands on the product's web site. */
  path: string;
  /** The page is told which of the app's names to write. */
  namesApp?: boolean;
  /** The key under which taps are reported. */
  rfc?: string;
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
          <a role="link" tabindex="0" (click)="toProtocol($event, link)" (keydown.enter)="toProtocol($event, link)">{{ link.name }}</a>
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
  readonly #statistics = inject(StatisticsService);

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

  toProtocol(event: Event, { path, namesApp, rfc }: ProtocolLink): void {
    event.stopPropagation();
    if (rfc) this.#statistics.reportTap(rfc);
    const appName = namesApp ? `&appName=${encodeURIComponent(this.#config.appName)}` : '';
    this.#browser.openDocument(`${this.#config.h5Host}/#${path}?from=app${appName}`);
  }
}
