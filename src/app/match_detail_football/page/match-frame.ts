/*
 * Lays out a match page: the header on top, the projected tab content below it, and the sidebar of
 * other matches. The page object itself comes in as an input, and the template reads its signals
 * and calls its methods directly, so both sports share one frame. Until a match and a tab are
 * known, a loading or retry block takes the content's place. The sidebar exists only while the
 * header shows something other than the match.
 */
import { Component, input, output, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';

import type { DetailMatch } from '@app/live';
import { EmptyBlock } from '@app/ui/lists/empty-block';

import { LiveSidebarComponent } from '../switch-match/live-sidebar';
import type { HeaderState, HeaderTeam } from './header/header-types';
import { MatchHeader } from './header/match-header';
import { HeaderType } from './header-media';
import type { MatchDetailBase } from './match-detail-base';

/** The screen of a match page in both sports. It holds what the current tab shows. */
@Component({
  selector: 'match-frame',
  imports: [EmptyBlock, IonContent, IonHeader, LiveSidebarComponent, MatchHeader],
  template: `
    @let now = page();
    @let media = now.media;
    <ion-header class="k-head k-night" [class.is-live]="now.isPlaying()">
      <match-header [page]="now" [state]="state()" [reports]="reports()" [content]="content" (team)="team.emit($event)" />
    </ion-header>

    <ion-content #content [scrollY]="false">
      @if (now.match() && now.tab() !== undefined) {
        <ng-content />
      } @else {
        <k-empty-block waiting="数据加载中..." [loading]="!now.loadFailed()" [failed]="now.loadFailed()" (retry)="now.getMatchData()" />
      }
    </ion-content>

    @if (media.headerType() !== HeaderType.match) {
      <live-sidebar [raceType]="now.raceType" [showMenu]="media.showLiveMenu()" (closeMenu)="media.closeLiveMenu()" />
    }
  `,
  host: { class: 'ion-page' },
})
export class MatchFrame {
  /**
   * Templates see only members of their class, so the enum has to be repeated here.
   */
  protected readonly HeaderType = HeaderType;
  /**
   * The tab is compared with undefined in the template, as a plain truth test would also turn away
   * a tab numbered 0.
   */
  readonly page = input.required<MatchDetailBase<DetailMatch>>();
  readonly state = input<HeaderState>();
  /** What taps on the tab bar and on the star report. */
  readonly reports = input.required<{ tab: object; follow: object }>();
  readonly team = output<HeaderTeam>();
  private readonly header = viewChild(MatchHeader);

  /** Shows the whole header again. */
  unfold(): void {
    // Does nothing while the header or its scroll area is not there yet.
    this.header()?.scrollTabArea()?.recoverHeight();
  }
}
