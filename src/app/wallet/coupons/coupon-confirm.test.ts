/*
 * Runs the coupon picker against canned lists and records each choice it emits. The real
 * CouponService stays in place, so sorting and fitting are tested too; just its two list requests
 * are replaced. The tests then change inputs, tap coupons or reload, and compare the last choice
 * with the price to pay.
 */
import { TestBed } from '@angular/core/testing';

import { AlertService } from '@app/core/overlays/alert-service';

import { CouponConfirmComponent } from './coupon-confirm';
import { CouponService } from './coupon-service';
import type { CouponInfo, CouponSelection } from './coupon-types';

/**
 * The id is added to the end time, so of two coupons of one kind the lower id ends first and is
 * sorted to the front.
 */
const coupon = (id: number, fields: Partial<CouponInfo>): CouponInfo => ({
  id,
  couponType: 2,
  validStartTime: 0,
  validEndTime: Date.now() + 1e10 + id,
  ...fields,
});

async function open(inputs: Record<string, unknown>, answer: () => Promise<object>) {
  const chosen: CouponSelection[] = [];
  TestBed.configureTestingModule({
    providers: [{ provide: AlertService, useValue: { closeDialog: () => Promise.resolve() } }],
  });
  const service = TestBed.inject(CouponService);
  // Both requests get the same answer, so a test needn't care which one its category leads to.
  const byPlan = vi.spyOn(service, 'getCouponToUseByPlan').mockImplementation(answer);
  const byCategory = vi.spyOn(service, 'getCouponToUseByCategory').mockImplementation(answer);
  const fixture = TestBed.createComponent(CouponConfirmComponent);
  for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
  // Subscribed before the first wait, because an output doesn't repeat what it emitted earlier and
  // the picker's own first choice would be missed.
  fixture.componentInstance.couponSelect.subscribe(selection => chosen.push(selection));
  await fixture.whenStable();
  return { fixture, picker: fixture.componentInstance, chosen, byPlan, byCategory };
}

it('chooses the best top-up coupon again when another package is chosen', async () => {
  const list = [coupon(1, { couponType: 3, useCondition: 100, worth: 10 }), coupon(2, { couponType: 3, useCondition: 30, worth: 2 })];
  const { fixture, picker, chosen } = await open({ couponType: 2, amount: 100, pay: 100 }, () => Promise.resolve({ success: true, list }));
  expect(chosen.at(-1)).toMatchObject({ empty: false, coupon: { id: 1 }, type: 1 });

  // At 100 both coupons fit and id 1 ends first. At 50 its condition of 100 is no longer met, so
  // it moves to the disabled list and id 2, with a condition of 30, is chosen.
  fixture.componentRef.setInput('amount', 50);
  fixture.componentRef.setInput('pay', 50);
  await fixture.whenStable();
  expect(chosen.at(-1)).toMatchObject({ coupon: { id: 2 }, type: 1 });
  expect(picker.disabled().map(({ id }) => id)).toEqual([1]);
  expect(picker.payPrice()).toBe(50);
});

it('takes a choice back at the second tap, and none that does not fit', async () => {
  const lists = { success: true, ableList: [coupon(1, { worth: 15 })], disableList: [coupon(2, {})] };
  const { fixture, picker, chosen, byCategory } = await open({ amount: 10, category: 3 }, () => Promise.resolve(lists));
  expect(byCategory).toHaveBeenCalledWith(10, 3);
  expect(picker.payPrice()).toBe(0);
  // Chosen, but the user's discount card lowers the price.
  fixture.componentRef.setInput('isApplied', false);
  // The picker compares by identity and keeps copies of the loaded coupons, so a tap must pass the
  // object from able(), not the one in lists.
  picker.toSelectCoupon(picker.able()[0]!);
  expect(chosen.at(-1)).toMatchObject({ coupon: { id: 1 }, type: 2 });
  fixture.componentRef.setInput('isApplied', true);
  picker.toSelectCoupon(picker.able()[0]!);
  expect(chosen.at(-1)).toEqual({ empty: false, coupon: undefined, type: 2 });
  expect(picker.payPrice()).toBe(10);

  picker.changeShowType(2);
  picker.toSelectCoupon(picker.disabled()[0]!);
  // The three are the picker's own choice, the tap that kept the coupon and the tap that took it
  // back. The tap on the disabled coupon emits nothing.
  expect(chosen).toHaveLength(3);

  // After a payment the spent coupon must go, whichever tab was open.
  lists.ableList = [];
  picker.refreshList();
  await vi.waitFor(() => expect(chosen.at(-1)).toEqual({ empty: true, coupon: undefined, type: 1 }));
});

// Category 3 loads by category and 1 by plan. Category 1 would wait for the host's lists if
// pageFrom were not 2.
it.each([3, 1])('lets the host go on without coupons when they cannot be loaded (category %i)', async category => {
  vi.spyOn(console, 'error').mockReturnValue();
  const { chosen } = await open({ amount: 10, category, pageFrom: 2 }, () => Promise.reject({ errorCode: 'network_error' }));
  await vi.waitFor(() => expect(chosen).toEqual([{ empty: true, coupon: undefined, type: 1 }]));
});

it('keeps the choice while the line is down: who tries again would pay in full', async () => {
  vi.spyOn(console, 'error').mockReturnValue();
  const answer = vi.fn().mockRejectedValue({ errorCode: 'network_error' });
  answer.mockResolvedValueOnce({ success: true, ableList: [coupon(1, { couponType: 1 })] });
  const { fixture, picker, chosen } = await open({ amount: 10, pageFrom: 2 }, answer);
  picker.refreshList();
  await fixture.whenStable();
  // Shows that the reload did ask again and fail, so the single choice below was kept through a
  // failure and not for want of a request.
  expect(answer).toHaveBeenCalledTimes(2);
  expect([chosen.length, picker.payPrice()]).toEqual([1, 0]);
});
