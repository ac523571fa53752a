import type { Locator, Page } from '@playwright/test';

import type { User } from '../server/world/users.ts';
import type { World } from '../server/world/world.ts';
import { enter, expect, test } from './app.ts';

const COINS = 1000;

interface Purchase {
  of: string;
  /** The request whose first answer gets lost. */
  request: string;
  /** Where it is sold, to whom, and for how much. */
  prepare: (world: World, user: User) => { page: string; price: number };
  /** The page wants its protocol ticked first. */
  hasProtocol?: boolean;
  /** The taps that lead to the pay button, and the button. */
  ways: (page: Page) => Locator[];
  /** Tells the user that he has it. */
  told: string;
}

const onSale = <T extends { price: number }>(found: T | undefined): T => {
  if (!found) throw new Error('Nothing is on sale');
  return found;
};

const PURCHASES: Purchase[] = [
  {
    of: 'a tip',
    request: '**/api/plan/pay/*',
    prepare: ({ tips }) => {
      const tip = tips.recent(1).find(one => tips.stateOf(one) === 0 && one.amount > 20 && !one.inAdvance && !one.shareFree);
      return { page: `/plan/${tip?.planNo}`, price: tip?.amount ?? 0 };
    },
    ways: page => [page.getByRole('button', { name: '阅读全文' }), page.getByRole('button', { name: /^立即支付 \d+金币/ })],
    told: '恭喜您支付成功',
  },
  {
    of: 'an interpretation',
    request: '**/api/uc/interpretation/pay/*',
    prepare: ({ articles }) => {
      const { id, price } = onSale(
        articles.recent(1).find(one => articles.stateOf(one) === 0 && one.price > 20 && !one.refundGold && !one.discount),
      );
      return { page: `/tjInterpretation/${id}`, price };
    },
    ways: page => [page.getByRole('button', { name: '阅读全文', exact: true }), page.getByRole('button', { name: /^立即支付 \d+金币/ })],
    told: '购买解读成功',
  },
  {
    of: 'one match of a model',
    request: '**/api/vip/windmarkPayByGildo*',
    prepare: ({ models }) => ({ page: '/special/list?type=4', price: models.price(4).price }),
    ways: page => [page.getByText('8金币解锁结果').first(), page.getByRole('button', { name: '立即支付 ￥8金币' })],
    told: '恭喜您解锁成功',
  },
  {
    of: 'a model',
    request: '**/api/member/model/vip/walletCanPay*',
    prepare: ({ models }) => ({ page: '/special/list?type=4', price: models.offer(4).price }),
    ways: page => [page.getByRole('button', { name: '立即订购' }), page.getByRole('button', { name: /^立即支付 ￥\d+金币/ })],
    told: '恭喜您成功订阅',
  },
  {
    of: 'a wind mark',
    request: '**/api/vip/windmarkPayByGildo*',
    prepare: ({ windMarks, memberships, models, sports }, user) => {
      memberships.try(user);
      while (!windMarks.freeIsUsed(user)) windMarks.unlockFree(user, sports.matchesOf(sports.today, 2)[0]!);
      return { page: '/wind-mark-lis', price: models.price(6).price };
    },
    ways: page => [page.getByRole('button', { name: /金币解锁结果/ }).first(), page.getByRole('button', { name: /^立即支付 ￥\d+金币/ })],
    told: '恭喜您解锁成功',
  },
  {
    of: 'a membership',
    request: '**/api/member/vip/walletCanPay*',
    prepare: () => ({ page: '/vip/buy', price: 198 }),
    ways: page => [page.getByRole('button', { name: '立即支付198金币开通会员' }), page.getByRole('button', { name: '立即支付 ￥198金币' })],
    told: '欢迎您加入',
  },
  {
    of: 'a package',
    request: '**/api/setMeal/pay*',
    prepare: ({ setMeals }) => ({ page: '/set-meal-list', price: setMeals.onSale(1)[2]!.discountAmount }),
    ways: page => [page.getByRole('button', { name: '立即订购' }).nth(2), page.getByRole('button', { name: /^立即支付 ￥\d+金币/ })],
    told: '恭喜您订购专家套餐成功',
  },
  {
    of: "an expert's monthly pushes",
    request: '**/api/push/charge*',
    prepare: ({ experts, expertPushes }) => {
      const expert = experts.all.find(one => expertPushes.sells(one))!;
      const terms = expertPushes.prices(expert)['1'] ?? [];
      return { page: `/expert-push/order/${expert.id}`, price: (terms.findLast(term => term.default) ?? terms[0]!).saleAmount };
    },
    hasProtocol: true,
    ways: page => [page.getByRole('button', { name: /立即/ }), page.getByRole('button', { name: '确认支付' })],
    told: '您已订购该专家的包月服务',
  },
];

for (const { of, request, prepare, hasProtocol, ways, told } of PURCHASES) {
  test(`${of} is paid once when the first answer gets lost`, async ({ page, standIn }) => {
    const user = standIn.world.users.register({ nickName: '在路上', coins: COINS });
    const { page: address, price } = prepare(standIn.world, user);
    await enter(page, user);
    await page.goto(`/#${address}`);
    if (hasProtocol) await page.getByRole('button', { name: '同意协议' }).click();
    const buy = async (): Promise<void> => {
      const steps = ways(page);
      const pay = steps.at(-1)!;
      // Some sheets stay open after a failure.
      if (!(await pay.isVisible())) for (const step of steps.slice(0, -1)) await step.click();
      await expect(pay.or(page.getByText(told)).first()).toBeVisible();
      if (await pay.isVisible()) await pay.click();
    };

    // The payment arrives, and the line breaks before its answer.
    await page.route(
      request,
      async route => {
        await route.fetch();
        await page.route('**/api/**', other => other.abort());
        await route.abort();
      },
      { times: 1 },
    );
    await buy();
    await expect(page.getByText('网络异常').first()).toBeVisible();
    expect(user.coins).toBe(COINS - price);
    // Whatever the page asks for by itself fails as well.
    const [first, pay] = [ways(page)[0]!, ways(page).at(-1)!];
    await expect((await pay.isVisible()) ? pay : first).toBeEnabled();

    await page.unroute('**/api/**');
    await buy();
    await expect(page.getByText(told).first()).toBeVisible();
    expect(user.coins).toBe(COINS - price);
  });
}
