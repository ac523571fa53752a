/*
 * Shows a single withdrawal with its account and its steps. The id feeds LatestAnswer, which loads
 * through UserMoneyService, and the template's data is computed from the answer it holds. The same
 * answer is refreshed for a logged-in user and after an absence, and cleared when the user is to
 * be forgotten.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';

import { LatestAnswer } from '@app/core/lists/latest-answer';
import { forEachUser } from '@app/core/login/for-each-user';
import { LoginCache } from '@app/core/login/login-cache';
import { AlertService } from '@app/core/overlays/alert-service';
import { afterAbsence } from '@app/core/screens/after-absence';
import { EmptyBlock } from '@app/ui/lists/empty-block';
import { PageBar } from '@app/ui/page-bar/page-bar';

import { UserMoneyService } from '../user-money-service';
import { drawSteps, timeText } from './draw-steps';

/** One withdrawal and how far it has come. */
@Component({
  selector: 'page-draw-detail',
  imports: [EmptyBlock, IonContent, IonHeader, PageBar],
  templateUrl: './draw-detail-page.html',
  styleUrl: './draw-detail-page.css',
})
export class DrawDetailPage {
  readonly #money = inject(UserMoneyService);
  readonly #alert = inject(AlertService);

  readonly id = input<string>();
  protected readonly answer = new LatestAnswer(
    this.id,
    id => this.#money.queryDrawMoneyLogDetail(id),
    () => void this.#alert.msg('数据加载失败'),
  );

  constructor() {
    const login = inject(LoginCache);
    // Who declines to renew his login is not asked again.
    forEachUser(() => login.isLogin() && this.answer.refresh().catch(console.error), { forget: () => this.answer.clear() });
    afterAbsence(() => this.answer.refresh());
  }

  /**
   * Undefined until the answer has both the log and the account. The prefix 尾号 is left out for
   * drawWay 1: there drawBankInfo stands alone, while 工商银行 with 1234 and drawWay 0 reads 工商银行
   * (尾号1234).
   */
  protected readonly detail = computed(() => {
    const { drawMoneyLog: log, drawMoneyWay: way } = this.answer.value() ?? {};
    if (!log || !way) return undefined;
    const end = Number(way.drawWay) === 1 ? '' : '尾号';
    return { log, wayText: `${way.bankName ?? ''} (${end}${way.drawBankInfo})`, steps: drawSteps(log, way) };
  });
  /**
   * A template reaches only members of its class, so the imported function is handed on here.
   */
  protected readonly timeText = timeText;
}
