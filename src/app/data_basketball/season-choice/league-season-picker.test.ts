/*
 * Checks how the picker moves from leagues to season to stages, with the service replaced by one
 * mock. Both requests go through the same method, so the queued replies must stand in the order of
 * the calls: leagues first, then stages.
 */
import { TestBed } from '@angular/core/testing';

import { BtDataService } from '@app/core/sports/bt-data-service';

import { LeagueSeasonPicker } from './league-season-picker';

/**
 * The ids run against the order, so a test can tell the first entry from the lowest id.
 */
const seasons = [
  { id: 2, name: '2026' },
  { id: 1, name: '2025' },
];
const leagues = { code: '1', seasonList: [{ leagueId: 7, leagueName: '联赛', seasonList: seasons }] };
const ask = vi.fn<(...request: unknown[]) => Promise<object>>();

/**
 * The picker calls `inject` in its fields and so must be created inside an injection context.
 */
async function picker(): Promise<LeagueSeasonPicker> {
  TestBed.configureTestingModule({ providers: [{ provide: BtDataService, useValue: { getBkLeagueSeasonOrStageList: ask } }] });
  const own = TestBed.runInInjectionContext(() => new LeagueSeasonPicker(() => ({ dataType: 3, teamId: 5 })));
  await settled();
  return own;
}

beforeEach(() => {
  // Also drops replies that a test queued but didn't use, which would otherwise answer the next
  // one.
  ask.mockReset();
  vi.spyOn(console, 'warn').mockReturnValue();
});

it('begins with the first league, its first season and its first stage', async () => {
  ask.mockResolvedValueOnce(leagues).mockResolvedValueOnce({ code: 1, stageName: ['常规赛', '季后赛'] });
  expect((await picker()).season()).toEqual({ leagueId: 7, seasonId: 2, stageName: '常规赛' });
});

it('asks for nothing more without a season, and goes on without stages that fail', async () => {
  ask.mockRejectedValueOnce({ errorMsg: '超时' });
  const own = await picker();
  // One call shows that the stages weren't asked for once the leagues had failed.
  expect([own.season(), own.leagues.state(), ask.mock.calls.length]).toEqual([undefined, 'failed', 1]);
  ask.mockResolvedValueOnce(leagues).mockRejectedValueOnce({ errorMsg: '超时' });
  await own.leagues.refresh();
  await settled();
  expect(own.season()).toEqual({ leagueId: 7, seasonId: 2, stageName: undefined });
});

it('keeps the stages of an overtaken season out', async () => {
  // A placeholder until the promise below hands out its `resolve`.
  let answerFirst = (_answer: object): void => undefined;
  ask.mockResolvedValueOnce(leagues).mockResolvedValueOnce({ code: 1 });
  const own = await picker();
  ask.mockReturnValueOnce(new Promise(resolve => (answerFirst = resolve))).mockResolvedValueOnce({ code: 1, stageName: ['新'] });
  own.choose({ pick: 1, place: 1 });
  // Sends the request for the second season before the choice goes back; without it the two
  // changes would merge and nothing would be overtaken.
  TestBed.tick();
  expect(own.season()).toBeUndefined();
  own.choose({ pick: 1, place: 0 });
  await settled();
  // The older request answers last, and its stage must not replace the newer one.
  answerFirst({ code: 1, stageName: ['旧'] });
  await settled();
  expect(own.season()).toEqual({ leagueId: 7, seasonId: 2, stageName: '新' });
});
