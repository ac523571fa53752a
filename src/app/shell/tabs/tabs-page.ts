import { Component, inject } from '@angular/core';
import { IonTabBar, IonTabButton, IonTabs } from '@ionic/angular';

import { TabsShown } from '@app/core/screens/shown-page';
import { Icon } from '@app/ui/icon/icon';

/** The tab bar and the pages in it. */
@Component({
  selector: 'tabs-page',
  imports: [IonTabs, IonTabBar, IonTabButton, Icon],
  template: `
    <ion-tabs>
      <ion-tab-bar slot="bottom">
        @for (tab of tabs; track tab.route) {
          <ion-tab-button [tab]="tab.route"><k-icon [name]="tab.icon" />{{ tab.label }}</ion-tab-button>
        }
      </ion-tab-bar>
    </ion-tabs>
  `,
})
export class TabsPage {
  readonly #tabsShown = inject(TabsShown);
  protected readonly tabs = [
    { route: 'home', label: '发现', icon: 'compass-outline' },
    { route: 'match', label: '比分', icon: 'football-outline' },
    { route: 'plan', label: '专家', icon: 'ribbon-outline' },
    { route: 'news', label: '资讯', icon: 'newspaper-outline' },
    { route: 'user', label: '我的', icon: 'person-outline' },
  ];

  ionViewDidEnter(): void {
    this.#tabsShown.shown.set(true);
  }
  ionViewWillLeave(): void {
    this.#tabsShown.shown.set(false);
  }
}
