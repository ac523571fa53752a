import { Component, inject, input, numberAttribute, type OnInit, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';

import { NavPushDirective } from '@app/core/navigation/nav-links';
import { UserCenterService } from '@app/core/user-center/user-center-service';
import { PageBar } from '@app/ui/page-bar/page-bar';

import type { LeagueHit } from './league-types';

/** From this share of hits on an expert is good at a league. */
const GOOD = 0.6;

/** The leagues in which an expert's interpretations hit most often. */
@Component({
  selector: 'page-expert-league-distribution',
  imports: [IonContent, IonHeader, NavPushDirective, PageBar],
  templateUrl: './expert-league-distribution-page.html',
  styles: `
    .k-table {
      --cols: minmax(0, 1fr) 88px 88px;
    }
    .k-tr {
      width: 100%;
    }
    .is-head > .help {
      display: flex;
      align-items: center;
      justify-content: flex-end;
      gap: 2px;
      height: var(--k-hit);
      padding: 0;
      border: 0;
      background: none;
      font: inherit;
      color: inherit;
    }
    .help > .k-ico {
      font-size: 14px;
    }
    .rate {
      font-weight: var(--k-strong);
      color: var(--k-win);
    }
    .note {
      position: absolute;
      z-index: 50;
      inset: 30% 0 auto;
    }
    .wait {
      padding: var(--k-8);
      text-align: center;
      color: var(--k-text-3);
    }
  `,
})
export class ExpertLeagueDistributionPage implements OnInit {
  readonly #users = inject(UserCenterService);

  readonly expertId = input<string>();
  /** 1 football, 2 basketball. */
  readonly qiuFlag = input(0, { transform: numberAttribute });

  protected readonly list = signal<LeagueHit[]>([]);
  protected readonly loading = signal(false);
  protected readonly showMsg = signal(false);

  ngOnInit(): void {
    void this.#load();
  }

  protected hits({ d30OpenCount, d30WinCount }: LeagueHit): string {
    return `${d30OpenCount ?? 0}中${d30WinCount ?? 0}`;
  }

  protected percent({ d30WinRatio }: LeagueHit): string {
    return `${Math.round(Number(d30WinRatio) * 100)}%`;
  }

  async #load(): Promise<void> {
    const expertId = this.expertId();
    if (!expertId || !this.qiuFlag()) return;
    this.loading.set(true);
    try {
      const leagues = (await this.#users.queryExpertDistribution(expertId, this.qiuFlag())) as unknown as LeagueHit[];
      this.list.set(leagues.filter(({ leagueName, d30WinRatio }) => leagueName && Number(d30WinRatio) >= GOOD));
    } catch (error) {
      console.error('请求联赛分布信息失败', error);
    } finally {
      this.loading.set(false);
    }
  }
}
