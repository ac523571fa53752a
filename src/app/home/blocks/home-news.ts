/*
 * Shows the news that came with a home module and leads to the information page. It loads nothing
 * itself: the list is taken straight from the module, and both buttons share one handler and
 * differ only in the click key they report.
 */
import { Component, inject, input } from '@angular/core';

import { NavService } from '@app/core/navigation/nav-service';
import { RfcDirective } from '@app/core/statistics/rfc';
import { ReplayListComponent } from '@app/interpretations';
import { Icon } from '@app/ui/icon/icon';

import type { HomeModule } from '../records';

/** The day's news, and two ways to all of them. */
@Component({
  selector: 'home-news',
  imports: [Icon, ReplayListComponent, RfcDirective],
  template: `
    <button class="title" rfc="fxjryb-qb" (click)="moreReplay()">今日研报<k-icon name="chevron-forward" /></button>
    <replay-list [from]="4" [list]="modelItem().snsMsgResultList" />
    <button class="more" rfc="fxjryb-gdyb" (click)="moreReplay()">全部资讯<k-icon name="chevron-forward" /></button>
  `,
  styles: `
    :host {
      display: block;
      margin-bottom: var(--k-2);
      background: var(--k-surface);
    }
    button {
      display: flex;
      align-items: center;
      width: 100%;
      height: 48px;
      padding: 0 var(--k-gutter);
      background: none;
    }
    button:active {
      background: var(--k-press);
    }
    .title {
      justify-content: space-between;
      font-size: var(--k-fs-lead);
      font-weight: var(--k-strong);
      color: var(--k-text);
    }
    .more {
      justify-content: center;
      font-size: 14px;
      color: var(--k-brand);
    }
  `,
})
export class HomeNewsComponent {
  readonly #nav = inject(NavService);
  /**
   * Required, so the host has to pass the module; its `snsMsgResultList` goes to the list
   * unchanged, even when it is missing.
   */
  readonly modelItem = input.required<HomeModule>();

  /**
   * Goes through `popToRoot`, unlike the video strip beside it, which pushes the same page with an
   * id.
   */
  protected moreReplay(): void {
    this.#nav.popToRoot('InformationPage');
  }
}
