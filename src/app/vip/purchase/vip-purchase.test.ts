/*
 * Pins down the two calculations that the user sees before he pays: the discounted price and the
 * dates of the membership. Both are plain functions, so the tables of cases need no component.
 */
import type { VipPackage } from '../vip-types';
import { validityLines } from './vip-purchase-confirm';
import { packagesFor } from './vip-ware';

/**
 * 9.5 is in tenths of the price: 99 * 9.5 / 10 = 94.05.
 */
const FIRST: VipPackage = { id: 1, month: 1, price: 99, featuresDo: { firstDiscount: true, discount: 9.5 } };

it.each([
  ['a user without a record', {}, 94.05],
  ['a member whom the server favours', { isDiscount: true, vipInfo: {} }, 94.05],
  ['any other member', { isDiscount: false, vipInfo: {} }, 99],
  ['any other member, told as text', { isDiscount: '0' as unknown as boolean, vipInfo: {} }, 99],
])('gives the first-purchase discount to the right users: %s', (_, answer, price) => {
  // The price comes as text and must leave as a number; without `featuresDo` it stays
  // undiscounted.
  const other = { id: 2, month: 3, price: '78' as unknown as number };
  expect(packagesFor({ configs: [FIRST, other], ...answer })).toMatchObject([{ price }, { id: 2, price: 78 }]);
});

const time = (text: string): number => new Date(text).getTime();

// All cases count from 31 January, so the first also covers a month that is too short.
it.each([
  ['a first membership', undefined, ['开通后会员有效期至：2026年3月3日']],
  ['a renewal', { vipMemberLevel: 7, endTime: time('2026-03-05T08:00') }, [/至：2026年03月05日$/, /至：2026年4月5日$/]],
  ['an earlier level', { vipMemberLevel: 2, endTime: time('2026-03-05T08:00') }, [/老版会员有效期结束后生效$/, /原超级红单会员剩余/]],
])('tells until when the membership will last: %s', (_, current, lines) => {
  expect(validityLines(current, 1, time('2026-01-31T08:00'))).toEqual(lines.map(line => expect.stringMatching(line) as string));
});
