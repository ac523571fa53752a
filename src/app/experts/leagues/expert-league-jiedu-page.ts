import { Component, inject, input, numberAttribute, type OnInit, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';

import { UserCenterService } from '@app/core/user-center/user-center-service';
import { InterpretationListComponent, type JieduListItem } from '@app/interpretations';
import { PageBar } from '@app/ui/page-bar/page-bar';

/** An expert's interpretations of one league. */
@Component({
  selector: 'page-expert-league-jiedu',
  imports: [InterpretationListComponent, IonContent, IonHeader, PageBar],
  template: `
    <ion-header class="k-head is-lined"><page-bar heading="{{ leagueName() }}解读" /></ion-header>
    <ion-content>
      @if (list().length > 0) {
        <interpretation-list [list]="list()" [from]="5" myPublish />
      } @else {
        <div class="k-empty" [class.is-loading]="loading()">
          <svg viewBox="0 0 80 56" aria-hidden="true"><use href="#no-data" /></svg>
          {{ loading() ? '加载中' : '暂时没有解读' }}
        </div>
      }
    </ion-content>
  `,
})
export class ExpertLeagueJieDuPage implements OnInit {
  readonly #users = inject(UserCenterService);

  readonly expertId = input<string>();
  readonly leagueId = input(0, { transform: numberAttribute });
  readonly leagueName = input<string>();

  protected readonly list = signal<JieduListItem[]>([]);
  protected readonly loading = signal(false);

  ngOnInit(): void {
    void this.#load();
  }

  async #load(): Promise<void> {
    const expertId = this.expertId();
    if (!expertId || !this.leagueId()) return;
    this.loading.set(true);
    try {
      const { list } = await this.#users.queryExpertGoodAtLeaguePlans(expertId, this.leagueId());
      this.list.set((list ?? []) as unknown as JieduListItem[]);
    } catch (error) {
      console.error('请求联赛解读数据失败', error);
    } finally {
      this.loading.set(false);
    }
  }
}
