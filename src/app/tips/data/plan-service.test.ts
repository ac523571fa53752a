/*
 * Checks, with a stubbed `AppHttp`, that `planDetail` turns the numbers, flags and texts of a tip
 * into the types the screens compare.
 */
import { TestBed } from '@angular/core/testing';

import { AppHttp } from '@app/core/http/app-http';

import { PlanService } from './plan-service';

it('reads a tip that is on sale alike when a server writes its numbers as text', async () => {
  // Both directions count: "88" becomes 88 and "0" becomes false, while the handicap -1 becomes
  // the text "-1".
  const tip = {
    ...{ planNo: '55441149', raceStatus: '0', amount: '88', freeType: '0', isLooked: '0', refundGold: '1' },
    raceMatchList: [{ matchName: '德甲', status: '0', playList: [{ gameId: '4076', handicapDesc: -1 }] }],
  };
  TestBed.configureTestingModule({ providers: [{ provide: AppHttp, useValue: { get: () => Promise.resolve(tip) } }] });
  expect(await TestBed.inject(PlanService).planDetail('55441149')).toEqual({
    ...{ planNo: '55441149', raceStatus: 0, amount: 88, freeType: 0, isLooked: false, refundGold: true },
    raceMatchList: [{ matchName: '德甲', status: 0, playList: [{ gameId: 4076, handicapDesc: '-1' }] }],
  });
});
