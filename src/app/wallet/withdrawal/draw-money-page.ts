import { Component, computed, inject, input, type OnInit, signal, viewChild } from '@angular/core';
import { Router } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';

import { promotionDefaults } from '@app/core/config/promotion';
import { forEachUser } from '@app/core/login/for-each-user';
import { LoginCache } from '@app/core/login/login-cache';
import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { RootService } from '@app/core/root/root-service';
import { afterAbsence } from '@app/core/screens/after-absence';
import { UserCenterService } from '@app/core/user-center/user-center-service';
import { PageBar } from '@app/ui/page-bar/page-bar';

import type { DrawInfo } from '../money-types';
import { MoneyResult } from '../results/money-result';
import { Cashier } from '../payments/cashier';
import { UserMoneyService } from '../user-money-service';
import { DrawMoneyAlipayComponent } from './draw-money-alipay';
import { DrawMoneyBankComponent } from './draw-money-bank';
import { type Drawn, DrawRequests } from './draw-requests';

const BANK = 1;
const ALIPAY = 2;
const VERIFIED = 3;

/** Takes an expert's earnings out, by the way that the server chooses. */
@Component({
  selector: 'page-draw-money',
  imports: [DrawMoneyAlipayComponent, DrawMoneyBankComponent, IonContent, IonHeader, MoneyResult, PageBar],
  templateUrl: './draw-money-page.html',
})
export class DrawMoneyPage implements OnInit {
  readonly #money = inject(UserMoneyService);
  readonly #user = inject(UserCenterService);
  readonly #root = inject(RootService);
  readonly #alert = inject(AlertService);
  readonly #nav = inject(NavService);
  readonly #router = inject(Router);

  /** The draw type; only the server knows others than 1. */
  readonly type = input<string>();

  protected readonly ways = { BANK, ALIPAY };
  protected readonly contact = promotionDefaults;
  protected readonly drawType = computed(() => this.type() || 1);
  protected readonly drawInfo = signal<DrawInfo | undefined>(undefined);
  protected readonly drawWay = computed(() => Number(this.drawInfo()?.drayWay) || ALIPAY);
  protected readonly drawn = signal<Drawn | undefined>(undefined);
  protected readonly bankForm = viewChild(DrawMoneyBankComponent);
  #visits = 0;

  constructor() {
    const requests = inject(DrawRequests);
    inject(Cashier).watch(() => requests.lost);
    // A login that the same user renews leaves the form as it is. Who declines to renew it is not asked again.
    const login = inject(LoginCache);
    const forget = (): void => {
      this.drawInfo.set(undefined);
      this.drawn.set(undefined);
    };
    forEachUser(() => !login.isLogin() || this.drawInfo() || this.#getDrawInfo(), { forget });
    // Earnings come in meanwhile.
    afterAbsence(() => this.#load());
  }

  ngOnInit(): void {
    void this.#getDrawInfo();
  }

  ionViewWillEnter(): void {
    if (!this.drawn()) void this.#isRealNameAuth();
  }

  ionViewWillLeave(): void {
    this.#visits++;
  }

  protected back(): void {
    if (!this.drawn() && this.bankForm()?.back()) return;
    void this.#nav.pop();
  }

  protected finish(drawn: Drawn): void {
    this.drawn.set(drawn);
    this.#root.setUserInfoNeedUpdate();
  }

  /** A withdrawal whose number got lost stands in the ledger. */
  protected showDetail({ id }: Drawn): void {
    void (id ? this.#nav.push('DrawDetailPage', { id }) : this.#nav.push('MoneyDetailPage'));
  }

  async #getDrawInfo(): Promise<void> {
    void this.#alert.loading();
    try {
      await this.#load();
    } catch (error) {
      void tellFailure(this.#alert, error);
    }
    this.#alert.hideLoading(200);
  }

  async #load(): Promise<void> {
    const info = await this.#money.queryMemberBank(this.drawType());
    // What was chosen from the lists before stays chosen.
    this.drawInfo.update(known => ({ ...info, banks: known?.banks ?? info.banks, provinces: known?.provinces ?? info.provinces }));
  }

  async #isRealNameAuth(): Promise<void> {
    const visit = this.#visits;
    try {
      if (Number((await this.#user.checkCompleteInfo()).code) === VERIFIED) {
        const known = this.drawInfo();
        // Given on the page that he comes back from.
        if (known && !(known.realName && known.phone)) void this.#getDrawInfo();
        return;
      }
    } catch (error) {
      void tellFailure(this.#alert, error, 'short');
      return;
    }
    const isLeft = (): boolean => visit !== this.#visits;
    // Nothing is asked above the page that came next.
    if (isLeft()) return;
    this.#alert.confirm2('为了资金安全，请先核实您的实名信息后再提款!', '去核实信息', '返回').then(
      () => this.#nav.push('UserInfoCompletePage'),
      // Another page that opens closes the question as well.
      () => (isLeft() || this.#router.currentNavigation() ? undefined : this.#nav.pop()),
    );
  }
}
