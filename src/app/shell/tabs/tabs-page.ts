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
          <ion-tab-button [tab]="tab.route">
            <k-icon [name]="tab.icon" /><k-icon class="is-filled" [name]="tab.filled" />{{ tab.label }}
          </ion-tab-button>
        }
      </ion-tab-bar>
    </ion-tabs>
  `,
})
export class TabsPage {
  readonly #tabsShown = inject(TabsShown);
  protected readonly tabs = [
    { route: 'home', label: '发现', icon: 'compass-outline', filled: 'compass' },
    { route: 'match', label: '比分', icon: 'football-outline', filled: 'football' },
    { route: 'plan', label: '专家', icon: 'ribbon-outline', filled: 'ribbon' },
    { route: 'news', label: '资讯', icon: 'newspaper-outline', filled: 'newspaper' },
    { route: 'user', label: '我的', icon: 'person-outline', filled: 'person' },
  ] as const;

  ionViewDidEnter(): void {
    this.#tabsShown.shown.set(true);
  }
  ionViewWillLeave(): void {
    this.#tabsShown.shown.set(false);
  }
}
