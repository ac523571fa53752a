import { Component, computed, inject, input, type OnInit, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';

import { AlertService } from '@app/core/overlays/alert-service';
import { PageBar } from '@app/ui/page-bar/page-bar';

import type { DrawMoneyDetail } from '../money-types';
import { UserMoneyService } from '../user-money-service';
import { drawSteps, timeText } from './draw-steps';

/** One withdrawal and how far it has come. */
@Component({
  selector: 'page-draw-detail',
  imports: [IonContent, IonHeader, PageBar],
  templateUrl: './draw-detail-page.html',
  styleUrl: './draw-detail-page.css',
})
export class DrawDetailPage implements OnInit {
  readonly #money = inject(UserMoneyService);
  readonly #alert = inject(AlertService);

  readonly id = input<string>();
  readonly #answer = signal<DrawMoneyDetail | undefined>(undefined);

  protected readonly detail = computed(() => {
    const { drawMoneyLog: log, drawMoneyWay: way } = this.#answer() ?? {};
    if (!log || !way) return undefined;
    const end = Number(way.drawWay) === 1 ? '' : '尾号';
    return { log, wayText: `${way.bankName} (${end}${way.drawBankInfo})`, steps: drawSteps(log, way) };
  });
  protected readonly timeText = timeText;

  ngOnInit(): void {
    const id = this.id();
    if (id) void this.#load(id);
  }

  async #load(id: string): Promise<void> {
    void this.#alert.loading();
    try {
      const answer = await this.#money.queryDrawMoneyLogDetail(id);
      if (answer.success === true) this.#answer.set(answer);
    } catch {
      void this.#alert.msg('数据加载失败');
    }
    this.#alert.hideLoading();
  }
}
