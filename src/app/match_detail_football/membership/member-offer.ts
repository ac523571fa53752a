import { DestroyRef, effect, inject, Injectable, signal } from '@angular/core';

import { wait } from '@app/core/dates/wait';
import { Events } from '@app/core/events/events';
import { forEachUser } from '@app/core/login/for-each-user';
import { LoginCache } from '@app/core/login/login-cache';
import { NavService, type PageParams } from '@app/core/navigation/nav-service';
import type { PageKey } from '@app/core/navigation/pages';
import { RootService } from '@app/core/root/root-service';
import { VipService } from '@app/vip';

const ON_SALE = 7;
const SETTLING = 300;

/** What the tabs with something for members have in common. Each tab provides its own. */
@Injectable()
export class MemberOffer {
  readonly #vip = inject(VipService);
  readonly #events = inject(Events);
  readonly #login = inject(LoginCache);
  readonly #nav = inject(NavService);
  readonly #root = inject(RootService);
  readonly #destroy = inject(DestroyRef);

  /** Yuan a day, with two decimals; empty until it is known. */
  readonly vipPrice = signal('');

  async queryVipPrice(): Promise<void> {
    try {
      const { isSuccess, vipPrice, day2 } = await this.#vip.getVipPageInfoOf640(ON_SALE);
      if (isSuccess && vipPrice && day2) this.vipPrice.set((vipPrice / day2).toFixed(2));
    } catch (error) {
      console.error(error);
    }
  }

  /** Opens a page of the membership, or the login popup. */
  open(page: PageKey, params?: PageParams): void {
    if (this.#login.isLogin()) void this.#nav.push(page, params);
    else this.#login.goLoginPage();
  }

  /** Calls back while the user is a member: after a login that may turn out late. */
  whenMember(then: () => void): void {
    effect(() => {
      if (this.#root.isVipNow() > 0) then();
    });
  }

  /** Calls back after a login, and after a purchase as soon as the new membership is known. */
  whenChanged(reload: () => void): void {
    forEachUser(reload);
    const purchase = this.#events.subscribe('buyVipSuccess', () => {
      void Promise.allSettled([this.#vip.refreshVipInfo(), wait(SETTLING)]).then(() => {
        if (!this.#destroy.destroyed) reload();
      });
    });
    this.#destroy.onDestroy(() => purchase.unsubscribe());
  }
}
