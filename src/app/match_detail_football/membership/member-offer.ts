import { effect, inject, Injectable, signal } from '@angular/core';

import { LoginCache } from '@app/core/login/login-cache';
import { NavService, type PageParams } from '@app/core/navigation/nav-service';
import type { PageKey } from '@app/core/navigation/pages';
import { RootService } from '@app/core/root/root-service';
import { VipService } from '@app/vip';

const ON_SALE = 7;

/** What the tabs with something for members have in common. Each tab provides its own. */
@Injectable()
export class MemberOffer {
  readonly #vip = inject(VipService);
  readonly #login = inject(LoginCache);
  readonly #nav = inject(NavService);
  readonly #root = inject(RootService);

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
}
