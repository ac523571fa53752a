/*
 * Shows the membership packages as a group of radio buttons and reports the chosen one to the
 * parent. The parent owns the list and its loading; this component reads the rows and leaves
 * loading and empty states to `ListState`. A tap writes the package into the two-way `selected`,
 * and the mark follows from it.
 */
import { Component, input, model } from '@angular/core';

import type { PagedList } from '@app/core/lists/paged-list';
import { RfcDirective } from '@app/core/statistics/rfc';
import { Icon } from '@app/ui/icon/icon';
import { ListState } from '@app/ui/lists/list-state';

import type { VipPackage } from '../vip-types';

/** The lengths of the membership to choose from. */
@Component({
  selector: 'vip-packages',
  imports: [ListState, RfcDirective, Icon],
  template: `
    <div class="packs" role="radiogroup">
      @for (pack of list().rows(); track pack.id; let i = $index) {
        <button
          class="pack"
          role="radio"
          [class.is-on]="pack.id === selected()?.id"
          [attr.aria-checked]="pack.id === selected()?.id"
          [rfc]="'hydgpage-ys' + pack.month"
          [jsonParams]="{ index: i + 1, month: pack.month, price: pack.price }"
          (click)="selected.set(pack)"
        >
          {{ pack.month }}个月
          <b><i>￥</i>{{ pack.price }}</b>
          @if (pack.originalPrice) {
            <s>原价：￥{{ pack.originalPrice }}</s>
          } @else {
            <span class="desc">{{ pack.shortDesc }}</span>
          }
          @if (pack.cornerMark) {
            <span class="k-tag is-red">{{ pack.cornerMark }}</span>
          }
          @if (pack.id === selected()?.id) {
            <i class="chosen"><k-icon name="checkmark-circle" /></i>
          }
        </button>
      }
    </div>
    <k-list-state [list]="list()" empty="暂无可用的套餐哦" />
  `,
  styleUrl: './vip-packages.css',
})
export class VipPackages {
  readonly list = input.required<PagedList<VipPackage>>();
  /**
   * Undefined marks no package; nothing is preselected here, so a default has to come from the
   * parent. Choices are compared by `id`, so the mark survives a reload that brings new objects
   * for the same packages.
   */
  readonly selected = model<VipPackage>();
}
