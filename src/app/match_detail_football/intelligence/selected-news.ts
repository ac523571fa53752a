/*
 * Shows a list of intelligence items as tinted articles, each with a title, a text, the side it
 * concerns and, where there is one, a tag. An item's belongIeam decides both the side-N class for
 * the tint and the label from sideOf, so the styles and SIDES have to agree on what 1 and 2 mean.
 * The tag's text picks its colour class through tagOf. A key that neither table holds falls back
 * to a default.
 */
import { Component, input } from '@angular/core';

import type { IntelNewsItem } from './intelligence';

const SIDES: Record<string, string | undefined> = { 1: '主队', 2: '客队' };
/**
 * The values are class names from the styles below, so a new colour needs a rule there as well.
 */
const TAGS: Record<string, string | undefined> = {
  状态: 'orange',
  实力: 'orange',
  阵容: 'brand',
  伤停: 'brand',
  新闻: 'grey',
  独家爆料: 'grey',
  渊源: 'grey',
  爆料: 'grey',
  突发: 'grey',
  数据: 'blue',
};

/** 精选情报: reports on either team and on neither. */
@Component({
  selector: 'selected-news',
  template: `
    <section class="k-card">
      <h2 class="k-sec">精选情报</h2>
      @for (item of list(); track $index) {
        <article [class]="'side-' + item.belongIeam">
          <h3>{{ item.title }}</h3>
          <p>{{ item.content }}</p>
          <p class="tags">
            <b>{{ sideOf(item) }}</b>
            @if (item.tagInfoName) {
              <i [class]="tagOf(item)">{{ item.tagInfoName }}</i>
            }
          </p>
        </article>
      }
    </section>
  `,
  styles: `
    article {
      margin-top: var(--k-2);
      padding: var(--k-3);
      border-radius: var(--k-r-m);
      color: var(--k-text-2);
    }
    h3 {
      font-weight: var(--k-strong);
      color: var(--k-text);
    }
    .side-0 {
      background: var(--k-well);
    }
    .side-1 {
      background: var(--k-red-tint);
    }
    .side-2 {
      background: var(--k-blue-tint);
    }
    .tags {
      display: flex;
      gap: var(--k-3);
      margin-top: var(--k-1);
      font-size: var(--k-fs-meta);
    }
    .tags > b {
      font-weight: var(--k-strong);
      color: var(--k-blue);
    }
    .side-1 b {
      color: var(--k-red);
    }
    .tags > i {
      font-style: normal;
    }
    .orange {
      color: var(--k-orange);
    }
    .brand {
      color: var(--k-brand);
    }
    .grey {
      color: var(--k-text-3);
    }
    .blue {
      color: var(--k-blue);
    }
  `,
})
export class SelectedNews {
  readonly list = input.required<readonly IntelNewsItem[]>();

  /**
   * String() lets 1 and '1' find the same label; 0 or a missing side gives 中立.
   */
  protected sideOf({ belongIeam }: IntelNewsItem): string {
    return SIDES[String(belongIeam)] ?? '中立';
  }

  /**
   * A tag without an entry gets no class and keeps the text colour of its article.
   */
  protected tagOf({ tagInfoName = '' }: IntelNewsItem): string {
    return TAGS[tagInfoName] ?? '';
  }
}
