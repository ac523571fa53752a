import { Component, effect, inject, input, viewChild } from '@angular/core';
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
    <match-list-header [page]="now" [content]="content" />
    <ion-content #content scroll-to-top [bottom]="appConfig.showWaiwei ? 20 : 60">
      <ion-refresher slot="fixed" [refreshList]="now.list"><vmox-refresher-content /></ion-refresher>
      <div>
        <ng-content />
        <div class="to-come" [style.--rows]="now.rows.left()"></div>
      </div>
      @if (!isFilled()) {
        <k-list-state [list]="now.list" [empty]="now.isFollowed() ? '暂无关注的比赛' : '暂无数据'" />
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
  protected readonly appConfig = inject(AppConfig);

  constructor() {
    effect(() => {
      if (this.page().list.head()) void this.ionContent().scrollToTop(50);
    });
  }
}
