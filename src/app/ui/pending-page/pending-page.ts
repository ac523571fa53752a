import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';

import { NavPopDirective } from '@app/core/navigation/nav-links';
import { Icon } from '../icon/icon';

/** Stands behind every page key whose page isn't there. */
@Component({
  selector: 'pending-page',
  imports: [IonContent, IonHeader, NavPopDirective, Icon],
  template: `
    <ion-header class="k-head is-lined">
      <div class="k-bar">
        <button class="k-icon-btn" aria-label="返回" navPop><k-icon name="chevron-back" /></button>
        <h1 class="k-bar-title">敬请期待</h1>
      </div>
    </ion-header>
    <ion-content><div class="k-empty">该页面暂未开放</div></ion-content>
  `,
})
export class PendingPage {}
