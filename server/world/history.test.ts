/*
 * Checks that the made-up past of the sample users agrees with itself: ledgers, reading lists,
 * settlements and withdrawals must tell the same story. Both tests only read from one shared
 * world.
 */
import { expect, it } from 'vitest';

import { TEST_TIME } from '../../scripts/test-clock.ts';
import { DAY } from '../../src/app/core/dates/spans.ts';
import { World } from './world.ts';

/**
 * Built at module level because `it.each` needs its users while the tests are collected.
 */
const world = new World(7, TEST_TIME);

it.each(world.users.all.filter(({ coins }) => coins > 0))('$account: the ledger tells of what he read, to the coin', user => {
  const { wallet, tips, articles } = world;
  const rows = wallet.ledger(user, 'coins');
  // Reads through a package have no `paid` and leave no row. The 80 days stay within the 90 that
  // the ledger covers.
  const looks = [...tips.looksOf(user), ...articles.looksOf(user)].filter(({ paid, time }) => paid && time > TEST_TIME - 80 * DAY);
  for (const { planNo, paid } of looks)
    expect(rows.find(row => row.planNo === planNo && row.walletOpType === 1)).toMatchObject({ happenAmount: paid });

  // Rows run from the latest back, so each one is undone: 300 left after spending 50 means 350
  // before.
  let balance = user.coins;
  for (const { endAbleBalance, walletOpType, happenAmount, planNo } of rows) {
    expect(endAbleBalance).toBe(balance);
    balance += walletOpType === 1 ? happenAmount : -happenAmount;
    expect(balance).toBeGreaterThanOrEqual(0);
    if (!planNo) continue;
    const tip = tips.byNo(planNo);
    // A private text has its own number, but reading rights and settlement hang on its article.
    const article = articles.privateById(planNo)?.article ?? articles.byId(planNo);
    expect(tip ? tips.mayRead(user, tip) : article && articles.mayRead(user, article)).toBe(true);
    const settled = tip ? tips.settled(tip) : article && articles.settled(article);
    // Type 2 gives coins back, so it needs a refund; a refunded purchase must show exactly two
    // rows.
    if (walletOpType === 2) expect(settled?.refund).toBeDefined();
    else if (settled?.refund) expect(rows.filter(row => row.planNo === planNo)).toHaveLength(2);
  }
});

it('pays an expert his share of what his readers paid, down to the balance that he began with', () => {
  const expert = world.users.all.find(({ level, ableBalance }) => level === 2 && ableBalance > 0)!;
  const rows = world.wallet.ledger(expert, 'cash');
  const [latest] = rows.filter(({ bizType }) => bizType === 1);
  const tip = world.tips.byNo(latest!.planNo)!;
  expect(latest!.happenAmount).toBeCloseTo(world.buyers.of(tip).length * tip.amount * 0.3);
  expect(rows.every(({ endAbleBalance }) => endAbleBalance >= 0)).toBe(true);
  const [draw] = rows.filter(({ bizTypeDesc }) => bizTypeDesc === '提款');
  expect(world.withdrawals.detail(expert, String(draw!.bizId))?.drawMoneyLog).toMatchObject({ amount: draw!.happenAmount, status: 2 });
});
