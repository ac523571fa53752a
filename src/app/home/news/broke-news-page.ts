/*
 * Shows the insider news list under a title and a picture, with a pull to refresh. The page loads
 * nothing itself: it reads the picture and the loading state from its child `news`, hands the
 * child's list to the refresher, and calls `doRefresh` when the user comes back.
 */
import { Component, signal, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonRefresher } from '@ionic/angular/ion-refresher';

import { ShownPage, whileShown } from '@app/core/screens/shown-page';
import { ScrollToTopDirective } from '@app/ui/gestures/scroll-to-top';
import { RefreshListDirective } from '@app/ui/lists/refresh-list';
import { PageBar } from '@app/ui/page-bar/page-bar';
import { VmoxRefresherContentComponent } from '@app/ui/refresher/vmox-refresher-content';

import { BrokeNewsList } from './broke-news-list';

/**
 * In pixels: at 50 the bar is still empty, at 51 it shows the heading.
 */
const SCROLLED = 50;

/** Insider news on a page of its own. */
@Component({
  selector: 'page-broke-news',
  imports: [
    BrokeNewsList,
    IonContent,
    IonHeader,
    IonRefresher,
    PageBar,
    RefreshListDirective,
    ScrollToTopDirective,
    VmoxRefresherContentComponent,
  ],
  template: `
    <ion-header class="k-head is-lined"><page-bar [heading]="showHead() ? 'Velqo爆料' : ''" /></ion-header>
    <ion-content scroll-to-top [scrollEvents]="true" (ionScroll)="contentScroll($any($event))">
      <ion-refresher slot="fixed" [refreshList]="news.list"><vmox-refresher-content /></ion-refresher>
      <header class="top">
        <h1>Velqo爆料</h1>
        @if (news.answer()?.img; as img) {
          <img class="picture" alt="" decoding="async" [src]="img" />
        } @else if (news.list.state() === 'waiting') {
          <div class="picture"></div>
        }
      </header>
      <broke-news-list blPage #news />
    </ion-content>
  `,
  styles: `
    .top {
      padding: 0 var(--k-gutter) var(--k-1);
      background: var(--k-surface);
    }
    .top > h1 {
      font-size: var(--k-fs-large);
      font-weight: var(--k-strong);
      line-height: 40px;
    }
    .picture {
      display: block;
      width: 100%;
      margin: var(--k-1) 0 var(--k-2);
      border-radius: var(--k-r-l);
      background: var(--k-press);
      aspect-ratio: 343 / 120;
      object-fit: cover;
    }
  `,
})
export class BrokeNewsPage extends ShownPage {
  /**
   * A required query throws when it is read before the view exists, so it may not be read in the
   * constructor.
   */
  private readonly news = viewChild.required(BrokeNewsList);
  protected readonly showHead = signal(false);

  constructor() {
    super();
    // The first showing only sets the flag, as the list loads itself in `ngOnInit`; a refresh then
    // would ask twice. Each later showing reloads the chosen sport.
    let isReturn = false;
    // A match may be over by now, or the user a member.
    whileShown(this.shown, () => {
      if (isReturn) void this.news().doRefresh();
      isReturn = true;
      return () => undefined;
    });
  }

  /**
   * Runs for each scroll event, but a signal set to the value it has tells nobody, so the bar is
   * drawn anew only when the mark is crossed.
   */
  protected contentScroll({ detail }: CustomEvent<{ scrollTop: number }>): void {
    this.showHead.set(detail.scrollTop > SCROLLED);
  }
}
