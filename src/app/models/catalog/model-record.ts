/*
 * Turns a record of recent predictions into figures: a short text of the hits, which templates get
 * through a pipe, and a row of cells with the best run, the recent hits and the hit rate.
 */
import { Component, computed, input, Pipe, type PipeTransform } from '@angular/core';

import { wholePercent } from '@app/core/texts/whole-percent';

import type { ModelRecordSummary } from './model-records';

/**
 * Splitting at each "1" gives one piece more than there are hits: "1101" falls into four pieces,
 * so 3.
 */
const hits = (record: string): number => record.split('1').length - 1;

/** "1101" as "近4中3". */
export const recentHits = (record: string | null | undefined): string => (record ? `近${record.length}中${hits(record)}` : '');

@Pipe({ name: 'recentHits' })
export class RecentHitsPipe implements PipeTransform {
  readonly transform = recentHits;
}

const STREAK = 3;

/** How well a model has done lately. */
@Component({
  selector: 'model-record',
  template: `
    @for (cell of cells(); track cell.label) {
      <p>
        <b>{{ cell.value }}</b>{{ cell.label }}
      </p>
    }
  `,
  styles: `
    :host {
      display: flex;
      justify-content: space-around;
      padding: var(--k-2) 0;
    }

    p {
      font-size: var(--k-fs-meta);
      text-align: center;
      color: var(--k-text-3);
    }

    b {
      display: block;
      font-size: var(--k-fs-title);
      font-weight: var(--k-strong);
      color: var(--k-win);
    }
  `,
})
export class ModelRecord {
  readonly score = input.required<ModelRecordSummary>();

  /**
   * An empty record shows "-" for the recent hits and the rate, which also avoids dividing by its
   * length of 0. For "1101" the rate is made from 3 / 4.
   */
  protected readonly cells = computed(() => {
    const { maxLhCount = 0, lhCount = 0, record } = this.score();
    const cells = [
      { label: '历史最高', value: `${maxLhCount}连红` },
      { label: '近期战绩', value: recentHits(record) || '-' },
      { label: '命中率', value: record ? `${wholePercent(hits(record) / record.length)}%` : '-' },
    ];
    // The current run gets a fourth cell from 3 hits on; at 2 the row keeps its three cells.
    return lhCount >= STREAK ? [...cells, { label: '当前连红', value: `${lhCount}连红` }] : cells;
  });
}
