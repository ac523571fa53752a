/*
 * Assembles the sample components into one page with three tabs. The tab strip and the switch
 * share one index signal, and the switch creates just the chosen tab's content. The page itself
 * owns the sample list, which the refresher and the list tab both receive, so its rows and choice
 * outlive a change of tab. The header gets a reference to the scrolling content declared further
 * down in the template.
 */
import { Component, DestroyRef, inject, signal, ViewEncapsulation } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonRefresher } from '@ionic/angular/ion-refresher';

import { ScrollTabAreaDirective } from '../gestures/scroll-tab-area';
import { ScrollToTopDirective } from '../gestures/scroll-to-top';
import { Icon } from '../icon/icon';
import { RefreshListDirective } from '../lists/refresh-list';
import { VmoxRefresherContentComponent } from '../refresher/vmox-refresher-content';
import { Tabs } from '../strips/tabs';
import { GestureSample } from './gesture-sample';
import { ListSample, sampleList } from './list-sample';
import { MatchControls } from './match-controls';
import { PopupControls } from './popup-controls';
import { PictureControls } from './picture-controls';
import { SAMPLE_PICTURES } from './samples';
import { TipControls } from './tip-controls';

/** Every control in every state, in development builds only. */
@Component({
  selector: 'kit-page',
  imports: [
    IonContent,
    IonHeader,
    IonRefresher,
    Icon,
    Tabs,
    ScrollTabAreaDirective,
    ScrollToTopDirective,
    RefreshListDirective,
    VmoxRefresherContentComponent,
    MatchControls,
    TipControls,
    PopupControls,
    PictureControls,
    ListSample,
    GestureSample,
  ],
  template: `
    <ion-header class="k-head">
      <div scroll-tab-area [content]="content">
        <div class="k-bar hideArea">
          <div class="k-words"><button class="k-word is-on">控件</button></div>
          <div class="k-bar-end">
            <button class="k-icon-btn" aria-label="筛选"><k-icon name="funnel-outline" /></button>
          </div>
        </div>
        <k-tabs class="is-bar fixationArea" [tabs]="['控件', '列表', '手势']" [(current)]="tab" />
      </div>
    </ion-header>
    <ion-content scroll-to-top #content>
      @switch (tab()) {
        @case (0) {
          <div class="k-gallery">
            <match-controls />
            <tip-controls />
            <popup-controls />
            <picture-controls />
          </div>
        }
        @case (1) {
          <ion-refresher slot="fixed" [refreshList]="list"><vmox-refresher-content /></ion-refresher>
          <list-sample [list]="list" />
        }
        @case (2) {
          <gesture-sample />
        }
      }
    </ion-content>
  `,
  styleUrl: './kit-page.css',
  encapsulation: ViewEncapsulation.None,
})
export class KitPage {
  /**
   * Zero-based, in the order of the names given to the tab strip. A new tab needs both a name
   * there and a case in the switch.
   */
  protected readonly tab = signal(0);
  /**
   * A field initialiser still runs in the injection context that sampleList needs.
   */
  protected readonly list = sampleList();

  constructor() {
    // The wrapper makes the whole sprite one node, so a single call can take it away when the page
    // is destroyed.
    const pictures = document.createElement('div');
    pictures.innerHTML = `<svg class="k-sprite">${SAMPLE_PICTURES.join('')}</svg>`;
    document.body.append(pictures);
    inject(DestroyRef).onDestroy(() => pictures.remove());
    // Loads before the list tab is opened. A failure here is swallowed, unlike one after a tap on
    // a chip, which is reported.
    void this.list.first('正常').catch(() => undefined);
  }
}
