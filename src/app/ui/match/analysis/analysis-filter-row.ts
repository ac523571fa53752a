/*
 * Draws a heading and three buttons for a block that is handed in, and keeps no filter state of
 * its own. A tap calls the block, which changes its `opt` signal and loads again; the pressed look
 * and the count text follow from that signal. A `number` of 10 reads "近10场", null reads "全部". A
 * `league` of 2, which the popup can set, leaves the second button unlit, and a tap there then
 * makes it 1.
 */
import { Component, input } from '@angular/core';

import { RfcDirective } from '@app/core/statistics/rfc';

import { dimLeaving } from '../../lists/dim-leaving';
import { Icon } from '../../icon/icon';
import type { AnalysisFilterBase } from './analysis-filter-base';

/**
 * The head of an analysis block with its filter: `<analysis-filter-row heading="近期状态" [block]="this" [clicks]="CLICKS" />`.
 */
@Component({
  selector: 'analysis-filter-row',
  imports: [RfcDirective, Icon],
  template: `
    @let opt = block().opt();
    <h2>
      {{ heading() }}
      @if (block().isLeaving()) {
        <small>加载中…</small>
      }
    </h2>
    <button
      class="k-pick"
      [rfc]="clicks()[0]"
      [class.is-on]="opt.host === 1"
      [attr.aria-pressed]="opt.host === 1"
      (click)="block().selectHost()"
    >
      <span>同主客</span>
    </button>
    <button
      class="k-pick"
      [rfc]="clicks()[1]"
      [class.is-on]="opt.league === 1"
      [attr.aria-pressed]="opt.league === 1"
      (click)="block().selectLeague()"
    >
      <span>同赛事</span>
    </button>
    <button class="k-pick" [rfc]="clicks()[2]" (click)="block().showConfirm()">
      {{ opt.number ? '近' + opt.number + '场' : '全部' }}<k-icon name="chevron-down" />
    </button>
  `,
  styles: `
    :host {
      margin: -10px -8px -4px 0;
    }
    h2 {
      flex: 1;
    }
    /* Quick answers need no word. */
    small {
      font-size: var(--k-fs-meta);
      font-weight: var(--k-regular);
      color: var(--k-text-3);
      animation: k-appear var(--k-base) 0.3s both;
    }
    .k-pick {
      flex: none;
      margin: 0;
      padding: 0 var(--k-1);
      font-weight: var(--k-regular);
    }
    .k-pick > span {
      padding: 3px var(--k-2);
      border-radius: var(--k-r-full);
      background: var(--k-press);
    }
    .k-pick.is-on > span {
      background: var(--k-brand-tint);
      font-weight: var(--k-strong);
      color: var(--k-brand);
    }
  `,
  host: { class: 'k-sec' },
})
export class AnalysisFilterRow {
  readonly heading = input.required<string>();
  /**
   * Narrowed to what the template and the constructor use, so a block of either sport fits. `opt`
   * and `isLeaving` are signals, so the row follows them while the block itself stays the same
   * object.
   */
  readonly block = input.required<Pick<AnalysisFilterBase, 'opt' | 'isLeaving' | 'selectHost' | 'selectLeague' | 'showConfirm'>>();
  /** Click keys of the three controls. */
  readonly clicks = input.required<readonly [host: string, league: string, count: string]>();

  constructor() {
    // Read inside the arrow: a required input has no value yet while the constructor runs, and
    // reading it there would throw.
    dimLeaving(() => this.block().isLeaving());
  }
}
