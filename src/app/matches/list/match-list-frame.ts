/*
 * Puts header, scroll area, refresher, empty state and list end around the rows that a score tab
 * projects into it. The page object passed in supplies the list they all share. When the list gets
 * a new head, the frame scrolls to the top and unfolds the header. It also lets a caller move a
 * row without the others jumping.
 */
import { afterNextRender, Component, effect, ElementRef, inject, Injector, input, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonRefresher } from '@ionic/angular/ion-refresher';

import { AppConfig } from '@app/core/config/app-config';
import { ScrollToTopDirective } from '@app/ui/gestures/scroll-to-top';
import { ListEnd } from '@app/ui/lists/list-end';
import { ListState } from '@app/ui/lists/list-state';
import { RefreshListDirective } from '@app/ui/lists/refresh-list';
import { VmoxRefresherContentComponent } from '@app/ui/refresher/vmox-refresher-content';

import type { MatchRow } from '../data/match-records';
import { MatchListHeader } from './match-list-header';
import type { MatchListPageBase } from './match-list-page-base';

/** The screen of a score tab around its rows. */
@Component({
  selector: 'match-list-frame',
  imports: [
    IonContent,
    IonRefresher,
    ListEnd,
    ListState,
    MatchListHeader,
    RefreshListDirective,
    ScrollToTopDirective,
    VmoxRefresherContentComponent,
  ],
  template: `
    @let now = page();
    <match-list-header #header [page]="now" [content]="content" />
    <ion-content #content scroll-to-top (toTop)="header.unfold()" [bottom]="appConfig.showWaiwei ? 20 : 60">
      @defer (on idle) {
        <ion-refresher slot="fixed" [refreshList]="now.list"><vmox-refresher-content /></ion-refresher>
      }
      <div>
        <ng-content />
        <div class="to-come" [style.--rows]="now.rows.left()"></div>
      </div>
      @if (!isFilled()) {
        <k-list-state
          [list]="now.list"
          [empty]="now.isFollowed() ? '暂无关注的比赛' : '暂无数据'"
          [waiting]="now.raceType === 2 ? '数据查询中...' : '数据加载中...'"
        />
      }
      <k-list-end [list]="now.list" />
    </ion-content>
  `,
  styleUrl: './match-list-frame.css',
})
export class MatchListFrame {
  readonly page = input.required<MatchListPageBase<MatchRow>>();
  /** Something besides rows is shown: without them the page isn't empty. */
  readonly isFilled = input(false);
  private readonly ionContent = viewChild.required(IonContent);
  /**
   * The same element as above, read as a DOM node, because measuring positions needs the element
   * and not the component.
   */
  private readonly contentElement = viewChild.required<IonContent, ElementRef<HTMLElement>>(IonContent, { read: ElementRef });
  private readonly header = viewChild.required(MatchListHeader);
  /**
   * Kept for holdRows: the function it returns runs later, outside an injection context, where
   * afterNextRender needs an injector passed in.
   */
  readonly #injector = inject(Injector);
  protected readonly appConfig = inject(AppConfig);

  constructor() {
    effect(() => {
      // Reading the head is what ties the effect to first pages; while there is none, the scroll
      // position is left alone.
      if (!this.page().list.head()) return;
      void this.ionContent().scrollToTop(50);
      this.header().unfold();
    });
  }

  /** Call what it gives once the row at this place has moved: the others on screen then stand where they stood. */
  holdRows(place: number): () => void {
    const content = this.contentElement().nativeElement;
    const { top } = content.getBoundingClientRect();
    // Taken in document order, so place must be the index of the row among all .k-match elements
    // on the page.
    const rows = [...content.querySelectorAll('.k-match')];
    // The first row that reaches below the top edge of the scroll area, skipping the one that
    // moves, since its own shift would say nothing about the others.
    const anchor = rows.find((row, at) => at !== place && row.getBoundingClientRect().bottom > top);
    const before = anchor?.getBoundingClientRect().top ?? 0;
    const settle = (): void => {
      // Scrolls by as much as the anchor was pushed: from 120 to 180 pixels gives 60, at once and
      // without animation. With no anchor there is nothing to hold.
      if (anchor) void this.ionContent().scrollByPoint(0, anchor.getBoundingClientRect().top - before, 0);
    };
    // Positions are measured again after the next render, as the moved row isn't in its new place
    // in the DOM before that. holdRows itself must run before the move, or the old position is
    // lost.
    return () => afterNextRender({ read: settle }, { injector: this.#injector });
  }
}
