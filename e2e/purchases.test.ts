/*
 * Buys everything in a table of purchases while something goes wrong, and checks that the coins
 * leave the right purse once. Each entry of PURCHASES says how to find the goods, which taps lead
 * to paying and what the page then tells. The first loop crosses these entries with DISTURBANCES:
 * a disturbance gets a Scene, upsets it and returns the user who buys in the end, after which the
 * purchase must go through normally. The second loop lets the payment succeed but cuts the line
 * behind it, for goods that can be read at once.
 */
import type { Locator, Page } from '@playwright/test';

import type { RunningStandIn } from '../server/stand-in.ts';
import type { User } from '../server/world/users.ts';
import type { World } from '../server/world/world.ts';
import { enter, expect, holdBack, keepRouting, onTop, test } from './app.ts';
import { solvePuzzle } from './puzzle.ts';

/**
 * What each buyer starts with. It has to cover the dearest price in the table, as the tests
 * compare the balance with this minus the price.
 */
const COINS = 1000;

interface Purchase {
  /**
   * Begins the titles of its tests, and the last loop also compares it to find the tip.
   */
  of: string;
  /** The request whose first answer gets lost. */
  request: string;
  /** What the tap that opens its sheet asks for last. None where the sheet opens at once. */
  asksFor?: RegExp;
  /** Where it is sold, to whom, and for how much. */
  prepare: (world: World, user: User) => { page: string; price: number };
  /** The page wants its protocol ticked first. */
  hasProtocol?: boolean;
  /** The taps that lead to the pay button, and the button. */
  ways: (page: Page) => Locator[];
  /** Tells the user that he has it. */
  told: string;
  /** Of what is read: shows that it is open. */
  open?: (page: Page) => Locator;
}

/**
 * Fails while the test is being prepared, with a clear reason, instead of later at an address
 * without an id.
 */
const onSale = <T extends { price: number }>(found: T | undefined): T => {
  if (!found) throw new Error('Nothing is on sale');
  return found;
};

const PURCHASES: Purchase[] = [
  {
    of: 'a tip',
    request: '**/api/plan/pay/*',
    asksFor: /inter\/setMeal/,
    prepare: ({ tips }) => {
      const tip = tips.recent(1).find(one => tips.stateOf(one) === 0 && one.amount > 20 && !one.inAdvance && !one.shareFree);
      return { page: `/plan/${tip?.planNo}`, price: tip?.amount ?? 0 };
    },
    ways: page => [page.getByRole('button', { name: '阅读全文' }), page.getByRole('button', { name: /^立即支付 \d+金币/ })],
    told: '恭喜您支付成功',
    open: page => page.getByRole('img', { name: '专家选择' }),
  },
  {
    of: 'an interpretation',
    request: '**/api/uc/interpretation/pay/*',
    asksFor: /inter\/setMeal/,
    prepare: ({ articles }) => {
      // An article with a discount or a refund is passed over, since the price returned here must
      // be exactly what leaves the purse.
      const { id, price } = onSale(
        articles.recent(1).find(one => articles.stateOf(one) === 0 && one.price > 20 && !one.refundGold && !one.discount),
      );
      return { page: `/tjInterpretation/${id}`, price };
    },
    ways: page => [page.getByRole('button', { name: '阅读全文', exact: true }), page.getByRole('button', { name: /^立即支付 \d+金币/ })],
    told: '购买解读成功',
    open: page => page.getByText('理性购彩'),
  },
  {
    of: 'one match of a model',
    request: '**/api/vip/windmarkPayByGildo*',
    asksFor: /vip\/queryBalance/,
    prepare: ({ models }) => ({ page: '/special/list?type=4', price: models.price(4).noVipPrice }),
    ways: page => [page.getByText('12金币解锁结果').first(), page.getByRole('button', { name: '立即支付 ￥12金币' })],
    told: '恭喜您解锁成功',
    open: page => page.getByText('模型观点'),
  },
  {
    of: 'a model',
    request: '**/api/member/model/vip/walletCanPay*',
    asksFor: /vip\/queryBalance/,
    prepare: ({ models }) => ({ page: '/special/list?type=4', price: models.offer(4).price }),
    ways: page => [page.getByRole('button', { name: '立即订购' }), page.getByRole('button', { name: /^立即支付 ￥\d+金币/ })],
    told: '恭喜您成功订阅',
    open: page => page.getByText('有效期：'),
  },
  {
    of: 'a wind mark',
    request: '**/api/vip/windmarkPayByGildo*',
    asksFor: /vip\/checkMoney/,
    prepare: ({ windMarks, memberships, models, sports }, user) => {
      memberships.try(user);
      // While a free unlock is left, the page would not ask for coins. The loop spends them on a
      // match of today until none remains.
      while (!windMarks.freeIsUsed(user)) windMarks.unlockFree(user, sports.matchesOf(sports.today, 2)[0]!);
      return { page: '/wind-mark-lis', price: models.price(6).price };
    },
    ways: page => [page.getByRole('button', { name: /金币解锁结果/ }).first(), page.getByRole('button', { name: /^立即支付 ￥\d+金币/ })],
    told: '恭喜您解锁成功',
    open: page => page.locator('wind-mark-map'),
  },
  {
    of: 'a membership',
    request: '**/api/member/vip/walletCanPay*',
    // The price also stands in the names of both buttons below, so the three have to change
    // together. A buyer ends with 1000 - 198 = 802 coins.
    prepare: () => ({ page: '/vip/buy', price: 198 }),
    ways: page => [page.getByRole('button', { name: '立即支付198金币开通会员' }), page.getByRole('button', { name: '立即支付 ￥198金币' })],
    told: '欢迎您加入',
  },
  {
    of: 'a package',
    request: '**/api/setMeal/pay*',
    asksFor: /setMeal\/new\/count/,
    // Index 2 is the third package on sale, and nth(2) below taps the third button: both count
    // from zero and must point to the same one.
    prepare: ({ setMeals }) => ({ page: '/set-meal-list', price: setMeals.onSale(1)[2]!.discountAmount }),
    ways: page => [page.getByRole('button', { name: '立即订购' }).nth(2), page.getByRole('button', { name: /^立即支付 ￥\d+金币/ })],
    told: '恭喜您订购专家套餐成功',
  },
  {
    of: "an expert's monthly pushes",
    request: '**/api/push/charge*',
    asksFor: /countExpertTodaySendSuccMatch/,
    prepare: ({ experts, expertPushes }) => {
      const expert = experts.all.find(one => expertPushes.sells(one))!;
      const terms = expertPushes.prices(expert)['1'] ?? [];
      // No step picks a term, so this must be the one the page has chosen by itself: the last one
      // marked as default, or the first if none is. Of three terms with the marks no, yes, yes it
      // is the third.
      return { page: `/expert-push/order/${expert.id}`, price: (terms.findLast(term => term.default) ?? terms[0]!).saleAmount };
    },
    hasProtocol: true,
    ways: page => [page.getByRole('button', { name: /立即/ }), page.getByRole('button', { name: '确认支付' })],
    told: '您已订购该专家的包月服务',
  },
];

/** Someone is about to buy it. */
interface Scene extends Purchase {
  page: Page;
  standIn: RunningStandIn;
  user: User;
  address: string;
  price: number;
  steps: Locator[];
  /**
   * The last of the steps. The disturbances use steps.slice(0, -1) to open the sheet without
   * paying.
   */
  pay: Locator;
  /**
   * Goes on from wherever the page stands, so it can be called again after a failure.
   */
  buy: () => Promise<void>;
}

/** What only a screen can show. All else that can come between stands in `purchases/`. Each answers who buys it in the end. */
const DISTURBANCES: Record<string, (scene: Scene) => Promise<User>> = {
  'is paid once when the first answer gets lost': async ({ page, request, user, price, steps, pay, buy }) => {
    // The payment arrives, and the line breaks before its answer.
    await keepRouting(page);
    // This catches one payment, so the second try reaches the server. Fetching first lets the
    // server take the coins. The other calls are cut before the abort, or the page could learn at
    // once that it has paid.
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
    // The server has charged already, though the page saw a failure. The same balance is expected
    // after the second try, which shows that it cost nothing more.
    expect(user.coins).toBe(COINS - price);
    // Whatever the page asks for by itself fails as well.
    await expect((await pay.isVisible()) ? pay : steps[0]!).toBeEnabled();
    await page.unroute('**/api/**');
    return user;
  },

  'is offered on no page that comes next': async ({ page, asksFor, address, user, steps }) => {
    // Listening starts before the taps, as the request could otherwise pass unseen. Without
    // asksFor both constants stay undefined and the sheet is simply opened and left.
    const asked = asksFor && page.waitForRequest(asksFor);
    const late = asksFor && (await holdBack(page, asksFor));
    for (const step of steps.slice(0, -1)) await step.click();
    await asked;
    await page.goBack();
    await onTop(page, 'about-us-page').waitFor();
    // Let go when the page that asked has been left. A sheet opened by this answer would now lie
    // above the wrong page.
    await late?.();
    await expect(page.locator('ion-modal')).toHaveCount(0);
    await page.goto(`/#${address}`);
    return user;
  },

  "isn't sold to who logs in above its sheet": async ({ page, standIn, prepare, user, steps, pay }) => {
    const { world } = standIn;
    for (const step of steps.slice(0, -1)) await step.click();
    // It asks for this and that by itself until it knows its price.
    await expect(pay).toBeEnabled();
    // The session ends behind the page's back, so the tap on the pay button brings up the login
    // instead of a purchase.
    world.users.lapse(user);
    const next = world.users.register({ nickName: '同车的人', phone: '13900000002', password: 'qiumi2026', coins: COINS });
    // Called for what it does to the second user, such as using up his free unlocks. The address
    // and price it returns are those already known.
    prepare(world, next);
    await pay.click();
    const login = page.locator('login-pop');
    await login.getByText('账号密码登录').click();
    await login.getByPlaceholder('请输入手机号或用户名').fill(next.phone);
    await login.getByPlaceholder('请输入密码').fill(next.password);
    await login.getByRole('button', { name: '同意协议' }).click();
    await login.getByRole('button', { name: '登录', exact: true }).click();
    await solvePuzzle(page, standIn);
    await expect(login).toHaveCount(0);
    await expect(pay).toHaveCount(0);
    // Logging in must not carry the interrupted payment over to anyone: both still have their 1000
    // coins.
    expect([user.coins, next.coins]).toEqual([COINS, COINS]);
    return next;
  },
};

for (const purchase of PURCHASES) {
  // Eight purchases and three disturbances make 24 tests.
  for (const [what, happens] of Object.entries(DISTURBANCES)) {
    test(`${purchase.of} ${what}`, async ({ page, standIn }) => {
      const { prepare, hasProtocol, ways, told } = purchase;
      const user = standIn.world.users.register({ nickName: '在路上', coins: COINS });
      const { page: address, price } = prepare(standIn.world, user);
      await enter(page, user);
      // Gives the history a page to go back to, which one of the disturbances relies on.
      await page.goto('/#/user/about-us');
      await onTop(page, 'about-us-page').waitFor();
      await page.goto(`/#${address}`);
      // Matches while the box is unticked, so it is no longer found once the protocol has been
      // agreed to.
      const agree = page.getByRole('button', { name: '同意协议', pressed: false });
      const steps = ways(page);
      const pay = steps.at(-1)!;
      const buy = async (): Promise<void> => {
        // Some sheets stay open after a failure.
        if (!(await pay.isVisible())) for (const step of steps.slice(0, -1)) await step.click();
        // After a lost answer the steps may end in the message itself, as the thing is already
        // paid. Then there is no button left to press.
        await expect(pay.or(page.getByText(told)).first()).toBeVisible();
        if (await pay.isVisible()) await pay.click();
      };
      if (hasProtocol) await agree.click();

      const buyer = await happens({ ...purchase, page, standIn, user, address, price, steps, pay, buy });
      if (hasProtocol) {
        // A page that was opened anew is on its way.
        await page.getByRole('button', { name: '同意协议' }).waitFor();
        if (await agree.isVisible()) await agree.click();
      }
      await buy();
      await expect(page.getByText(told).first()).toBeVisible();
      expect(buyer.coins).toBe(COINS - price);
    });
  }
}

for (const { of, request, prepare, ways, told, open } of PURCHASES) {
  // Skips the membership, the package and the pushes, which have no content of their own to look
  // at.
  if (!open) continue;
  test(`${of} opens although the line breaks after the payment`, async ({ page, standIn }) => {
    const user = standIn.world.users.register({ nickName: '在路上', coins: COINS });
    await enter(page, user);
    await page.goto(`/#${prepare(standIn.world, user).page}`);
    await keepRouting(page);
    await page.route(request, async route => {
      const response = await route.fetch();
      // The line is cut before the page gets its answer. Otherwise the requests that follow the
      // payment could slip through.
      await page.route('**/api/**', other => other.abort());
      await route.fulfill({ response });
    });
    const steps = ways(page);
    await steps[0]!.waitFor();
    // Makes sure that the content is closed before paying, or finding it at the end would prove
    // nothing.
    await expect(open(page)).toHaveCount(0);
    for (const step of steps) await step.click();
    await expect(page.getByText(told)).toBeVisible();
    await page.unroute('**/api/**');
    if (of === 'a tip') await page.locator('ion-modal').getByRole('button', { name: '查看推荐' }).click();
    await expect(open(page).first()).toBeVisible();
  });
}
