import { Component, computed, inject, input, linkedSignal, output, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { DEPLOYMENT } from '@app/core/config/deployment';
import { AlertService } from '@app/core/overlays/alert-service';
import { TeamLogo } from '@app/ui/pictures/team-logo';
import { Tabs } from '@app/ui/strips/tabs';

import { type ApplyLeague, leagueNames, REGIONS } from './apply-leagues';

const MOST = 3;

/** The leagues that an applicant is good at: up to three of one sport. */
@Component({
  selector: 'page-apply-league',
  imports: [IonContent, Tabs, TeamLogo],
  template: `
    <k-tabs class="is-bar" [tabs]="regionNames()" [(current)]="region" />
    <ion-content class="is-plain">
      <div class="leagues">
        @for (league of leagues(); track league.leagueId) {
          <button
            class="k-chip"
            [class.is-on]="picked().includes(league)"
            [attr.aria-pressed]="picked().includes(league)"
            (click)="togglePick(league)"
          >
            <team-logo [src]="league.logo && host + league.logo" [size]="32" />{{ league.name }}
          </button>
        }
      </div>
    </ion-content>
    <footer>
      <p class="chosen">已选：{{ names() }}</p>
      <div class="k-foot">
        <button class="k-btn is-plain" (click)="picked.set([])">清空</button>
        <button class="k-btn" (click)="confirmPick()">确定</button>
      </div>
    </footer>
  `,
  styles: `
    :host {
      display: flex;
      flex: 1;
      flex-direction: column;
      min-height: 0;
    }
    .leagues {
      display: grid;
      grid-template-columns: repeat(3, minmax(0, 1fr));
      gap: var(--k-2);
      padding: var(--k-3) var(--k-gutter);
    }
    .k-chip {
      flex-direction: column;
      height: 80px;
    }
    .chosen {
      padding: var(--k-2) var(--k-gutter);
      background: var(--k-surface);
    }
    .k-foot {
      border-top: 0;
    }
  `,
})
export class LeaguePicker {
  readonly #alert = inject(AlertService);
  protected readonly host = inject(DEPLOYMENT).imageHost ?? '';

  /** 1 football, 2 basketball. */
  readonly qiuFlag = input.required<number>();
  readonly pick = output<ApplyLeague[]>();

  readonly #regions = computed(() => REGIONS.filter(({ qiuFlag }) => qiuFlag === this.qiuFlag()));
  protected readonly regionNames = computed(() => this.#regions().map(({ name }) => name));
  protected readonly region = linkedSignal({ source: this.qiuFlag, computation: () => 0 });
  protected readonly leagues = computed(() => this.#regions()[this.region()]?.leagues ?? []);
  protected readonly picked = signal<ApplyLeague[]>([]);
  protected readonly names = computed(() => leagueNames(this.picked()));

  protected togglePick(league: ApplyLeague): void {
    const picked = this.picked();
    if (picked.includes(league)) this.picked.set(picked.filter(one => one !== league));
    else if (picked.length === MOST) void this.#alert.msg('最多选择3个联赛', 'short');
    else if (picked.some(({ leagueId }) => leagueId === league.leagueId)) void this.#alert.msg('该联赛已选中', 'short');
    else this.picked.set([...picked, league]);
  }

  protected confirmPick(): void {
    if (this.picked().length > 0) this.pick.emit(this.picked());
    else void this.#alert.msg('请选择擅长的联赛', 'short');
  }
}
