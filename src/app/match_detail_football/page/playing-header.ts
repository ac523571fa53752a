/*
 * Shows either the match animation or a live room's video under a bar with a back and a menu
 * button. The type input chooses: animation draws the cartoon, and any other value draws the
 * video. The component changes nothing by itself; taps and stream errors go out as events, and the
 * parent answers by changing the inputs.
 */
import { Component, computed, input, output } from '@angular/core';

import { FOOTBALL, type RaceType } from '@app/core/sports/sport';
import { type LiveRoom, MatchLiveCartoonComponent, MatchLiveVideo2Component, type MatchMediaInfo } from '@app/live';
import { Icon } from '@app/ui/icon/icon';

import { HeaderType } from './header-media';

/** Stands in place of the match's header while its animation or a live room plays. */
@Component({
  selector: 'playing-header',
  imports: [Icon, MatchLiveCartoonComponent, MatchLiveVideo2Component],
  template: `
    <div class="k-bar">
      <button class="k-icon-btn" aria-label="关闭直播" (click)="back.emit()"><k-icon name="chevron-back" /></button>
      <div class="k-bar-end">
        <ng-content />
        <button class="k-icon-btn" aria-label="切换比赛" (click)="menu.emit()"><k-icon name="menu-outline" /></button>
      </div>
    </div>
    @if (type() === HeaderType.animation) {
      @let page = animation();
      <match-live-cartoon [cartoonType]="raceType()" [cartoonUrl]="page.url" [originalWidth]="page.width" [originalHeight]="page.height" />
    } @else {
      <match-live-video2 [roomInfo]="room()" [liveStatus]="room().liveStatus" (onerror)="streamError.emit()" />
    }
  `,
})
export class PlayingHeader {
  protected readonly HeaderType = HeaderType;
  readonly raceType = input.required<RaceType>();
  readonly type = input.required<HeaderType>();
  readonly media = input<MatchMediaInfo>();
  /**
   * Turns a missing room into an empty object, so the template can read room().liveStatus without
   * a check.
   */
  readonly room = input<LiveRoom, LiveRoom | undefined>({}, { transform: room => room ?? {} });
  readonly back = output();
  readonly menu = output();
  /**
   * Comes from the video alone; the animation reports no errors here.
   */
  readonly streamError = output();

  /**
   * The two sports keep address and size in different fields of the same record. Address, width
   * and height must be taken from the same branch, or the drawing gets the wrong proportions.
   * Without media all three are undefined.
   */
  protected readonly animation = computed(() => {
    const media = this.media();
    return this.raceType() === FOOTBALL
      ? { url: media?.cartoonNewUrl, width: media?.ftWidth, height: media?.ftHeight }
      : { url: media?.cartoonUrl, width: media?.bkWidth, height: media?.bkHeight };
  });
}
