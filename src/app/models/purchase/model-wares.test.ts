/*
 * Checks what `look` of a match ware reports: whether the verdict already belongs to the user, and
 * which price applies to him.
 */
import { TestBed } from '@angular/core/testing';

import { AppHttp } from '@app/core/http/app-http';

import { SpecialService } from '../catalog/special-service';
import { matchWare } from './model-wares';

it.each([
  ['who unlocked it before the match', { unlock: true, status: 0 }, true],
  ['nobody once it is judged, and open to all', { unlock: true, status: 2 }, false],
  ['nobody while it is closed', { unlock: false }, false],
])('takes a verdict for bought by %s', async (_, verdict, isHis) => {
  // Answers are keyed by match id, hence the 5 here and in the ware below.
  const special = {
    getPredictionByMatchIds: () => Promise.resolve({ data: { 5: verdict } }),
    queryModelVipPrice: () => Promise.resolve({ price: 8, noVipPrice: 12 }),
  } as unknown as SpecialService;
  const ware = (isMember: boolean) => matchWare(special, { matchId: 5, modelType: 4 }, 8, 1, () => Promise.resolve(isMember));
  // Membership moves the price, 8 for members and 12 for others, but never whose verdict it is.
  expect([await ware(true).look(), await ware(false).look()]).toEqual([8, 12].map(price => ({ isHis, price })));
});

// The text '0' is truthy in JavaScript, so a plain truth test would take this match for unlocked.
// The real SpecialService runs here over a fake AppHttp, so its handling of the answer is tested
// as well.
it('sells a verdict that a server calls closed by a text', async () => {
  const http = { post: () => Promise.resolve({ data: { 5: { unlock: '0' } } }), get: () => Promise.resolve({ price: 8 }) };
  TestBed.configureTestingModule({ providers: [{ provide: AppHttp, useValue: http }] });
  const ware = matchWare(TestBed.inject(SpecialService), { matchId: 5, modelType: 4 }, 8, 1, () => Promise.resolve(false));
  expect(await ware.look()).toEqual({ isHis: false, price: 8 });
});
