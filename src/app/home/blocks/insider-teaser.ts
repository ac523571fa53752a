/*
 * Shows one insider report as a card that opens the list of them all. A load runs when the
 * component starts, with each new refresh count and whenever forEachUser calls back, and what
 * arrives goes into one signal that the template draws. Until the first load has ended, an empty
 * card of fixed height stands in; after that, no report means no card.
 */
import { Component, effect, inject, input, signal, untracked } from '@angular/core';

import { forEachUser } from '@app/core/login/for-each-user';
import { NavPushDirective } from '@app/core/navigation/nav-links';
import { type BrokeNewsItem, BrokeNewsService } from '@app/match_detail_football';
import { TimeAgoPipe } from '@app/ui/pipes/time-ago-pipe';

/** The latest report of an insider. */
@Component({
  selector: 'insider-teaser',
  imports: [NavPushDirective, TimeAgoPipe],
  template: `
    @if (brokeNews(); as news) {
      <button class="k-card" navPush="BrokeNewsList">
        <span class="hint"
          ><svg class="k-ico" aria-hidden="true"><use href="#flash-outline" /></svg>最具价值的情报，助力科学决策</span
        >
        <b>{{ news.title }}</b>
        <span class="time"
          ><svg class="k-ico" aria-hidden="true"><use href="#time-outline" /></svg>{{ news.createTime | timeAgo }}发布</span
        >
        <span class="content">{{ news.content }}</span>
        <span class="more"
          >更多爆料<svg class="k-ico" aria-hidden="true"><use href="#chevron-forward" /></svg
        ></span>
      </button>
    } @else if (waiting()) {
      <div class="k-card"></div>
    }
  `,
  styles: `
    div {
      height: 157px;
    }
    .k-card {
      display: grid;
      gap: var(--k-1);
      width: 100%;
      text-align: left;
    }
    .k-card:active {
      background: var(--k-press);
    }
    span {
      display: flex;
      align-items: center;
      gap: var(--k-1);
      font-size: var(--k-fs-meta);
      color: var(--k-text-3);
    }
    .k-ico {
      font-size: 14px;
    }
    b {
      font-size: var(--k-fs-lead);
      font-weight: var(--k-strong);
    }
    .hint {
      color: var(--k-gold-text);
    }
    .content {
      display: -webkit-box;
      overflow: hidden;
      -webkit-box-orient: vertical;
      -webkit-line-clamp: 3;
      font-size: 14px;
      color: var(--k-text-2);
    }
    .more {
      font-size: var(--k-fs-note);
      color: var(--k-brand);
    }
  `,
})
export class InsiderTeaser {
  readonly #service = inject(BrokeNewsService);
  /** Counts the page's refreshes. */
  readonly refreshes = input.required<number>();
  /**
   * Filled only by a successful answer with data, and emptied only by the forget callback above
   * the effect. While it holds a report the template never looks at waiting.
   */
  protected readonly brokeNews = signal<BrokeNewsItem | undefined>(undefined);
  /** The first one keeps its place until it is here. */
  protected readonly waiting = signal(true);

  constructor() {
    // A member's report is not for who comes after him.
    forEachUser(() => this.#load(), { forget: () => this.brokeNews.set(undefined) });
    // The effect also runs once at the start, so the first load needs no refresh. Reading
    // refreshes() is what makes it run again; untracked keeps signals read during the load from
    // becoming further triggers.
    effect(() => {
      this.refreshes();
      untracked(() => void this.#load());
    });
  }

  /** A failure leaves the report that is there. */
  async #load(): Promise<void> {
    // A rejected request becomes undefined here, so the lines below still run and the placeholder
    // goes away after a failure too.
    const answer = await this.#service.queryOneLatestMatchScoop().catch(() => undefined);
    if (answer?.isSuccess && answer.data) this.brokeNews.set(answer.data);
    // Never set back to true: a later load with nothing on screen shows no placeholder.
    this.waiting.set(false);
  }
}
