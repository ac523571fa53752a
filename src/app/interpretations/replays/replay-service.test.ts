/*
 * Checks that ReplayService turns numbers and flags sent as text into real ones, with a fake
 * AppHttp in place of the server.
 */
import { TestBed } from '@angular/core/testing';

import { AppHttp } from '@app/core/http/app-http';

import { ReplayService } from './replay-service';

it('reads a replay and what the user thinks of it alike when a server writes numbers and flags as text', async () => {
  const answers = [
    { expertReplayDetail: { typeId: '6009' }, interpretation: { raceType: '3', raceStatus: '2', issueNo: '26031' } },
    { isAttention: '0', isLike: '1' },
  ];
  // Hands the answers out in order, so the detail has to be requested before the info.
  const http = { get: () => Promise.resolve(answers.shift()) };
  TestBed.configureTestingModule({ providers: [{ provide: AppHttp, useValue: http }] });
  const replays = TestBed.inject(ReplayService);
  // issueNo stays text although it looks like a number.
  expect(await replays.queryExpertReplayDetail(1)).toEqual({
    expertReplayDetail: { typeId: 6009 },
    interpretation: { raceType: 3, raceStatus: 2, issueNo: '26031' },
  });
  expect(await replays.queryExpertReplayInfo(1, 2)).toEqual({ isAttention: false, isLike: 1 });
});
