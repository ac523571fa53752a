/*
 * Checks that a ware asks for the second interpretation at each order, not once when it is built.
 */
import type { TjInterpretationService } from '../tj-interpretation-service';
import { jieduWare } from './jiedu-ware';

it('brings the second one of an activity that became known while the pay sheet was open', async () => {
  const asked: unknown[] = [];
  const interpretations = {
    // `pay` and `payFromOffer` take the flag as their last argument, `derectPay` as a field.
    pay: (...order: unknown[]) => asked.push(order.at(-1)),
    payFromOffer: (...order: unknown[]) => asked.push(order.at(-1)),
    derectPay: (order: { isTwoForOne: boolean }) => asked.push(order.isTwoForOne),
  } as unknown as TjInterpretationService;
  // Still false when the ware is built: an answer read that early would put false into `asked`.
  let isKnown = false;
  const ware = jieduWare(interpretations, { interpretation: { id: 5, price: 28 }, isTwoForOne: () => Promise.resolve(isKnown) });
  isKnown = true;
  await ware.take?.({ price: 28 });
  await ware.take?.({ price: 18, offerId: 7, payType: 3 });
  await ware.order?.({ price: 28 }, 2);
  expect(asked).toEqual([true, true, true]);
});
