/*
 * Draws a sheet with a tab strip, a table of past matches and one button at the foot, and holds no
 * state of its own. The parent passes in the tabs, the current place and the rows. A tap on a tab
 * or a row only goes out as an event, so the parent has to change `current` and `rows` itself for
 * anything to move.
 */
import { Component, input, output } from '@angular/core';

import { Sheet } from '../../sheet/sheet';
import { Segment } from '../../strips/segment';
import { type PastMatch, PastMatchTable } from '../../past-match-table/past-match-table';

/** The popup 对阵详情 of both sports: past matches of one team and of the other. */
@Component({
  selector: 'versus-sheet',
  imports: [PastMatchTable, Segment, Sheet],
  template: `
    <k-sheet heading="对阵详情" (dismiss)="dismiss.emit()">
      <k-seg [items]="tabs()" [current]="current()" (currentChange)="chooseTab.emit($event)" />
      <past-match-table [heads]="heads()" [rows]="rows()" [click]="click()" [opens]="opens()" (choose)="choose.emit($event)" />
      @if (!rows().length) {
        <p class="k-empty">{{ loading() ? '数据加载中…' : '暂无数据' }}</p>
      }
      <button class="k-btn" sheetFoot (click)="dismiss.emit()">{{ button() }}</button>
    </k-sheet>
  `,
  styles: `
    past-match-table {
      min-height: 30vh;
    }
    past-match-table:has(+ .k-empty) {
      display: none;
    }
    .k-empty {
      min-height: 30vh;
    }
  `,
})
export class VersusSheet {
  readonly tabs = input.required<readonly string[]>();
  readonly current = input.required<number>();
  readonly rows = input.required<readonly PastMatch[]>();
  readonly heads = input<readonly string[]>([]);
  /**
   * Read only while `rows` is empty, to pick the loading text or the no-data text. With rows
   * present they stay in view.
   */
  readonly loading = input(false);
  readonly button = input.required<string>();
  /** Rows can be tapped, with a click key or without one. */
  readonly click = input<string>();
  readonly opens = input(false);
  readonly chooseTab = output<number>();
  readonly choose = output<PastMatch>();
  readonly dismiss = output();
}
