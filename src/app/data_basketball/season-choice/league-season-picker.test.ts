import type { BtDataService } from '@app/core/sports/bt-data-service';

import { LeagueSeasonPicker } from './league-season-picker';

const seasons = [
  { id: 2, name: '2026' },
  { id: 1, name: '2025' },
];
const leagues = { code: '1', seasonList: [{ leagueId: 7, leagueName: '联赛', seasonList: seasons }] };
const ask = vi.fn<(...request: unknown[]) => Promise<object>>();
const picker = (): LeagueSeasonPicker =>
  new LeagueSeasonPicker({ getBkLeagueSeasonOrStageList: ask } as unknown as BtDataService, () => ({ dataType: 3, teamId: 5 }));

beforeEach(() => {
  ask.mockReset();
});

it('begins with the first league, its first season and its first stage', async () => {
  ask.mockResolvedValueOnce(leagues).mockResolvedValueOnce({ code: 1, stageName: ['常规赛', '季后赛'] });
  const own = picker();
  expect(await own.doRefresh()).toBe(true);
  expect(own.seasonOf(5)).toEqual({ teamId: 5, leagueId: 7, seasonId: 2, stageName: '常规赛' });
});

it('asks for nothing more without a season', async () => {
  ask.mockRejectedValue({ errorMsg: '超时' });
  expect(await picker().doRefresh()).toBe(false);
  expect(ask).toHaveBeenCalledTimes(1);
});

it('keeps the stages of an overtaken season out', async () => {
  let answerFirst = (_answer: object): void => undefined;
  ask.mockResolvedValueOnce(leagues).mockResolvedValueOnce({ code: 1 });
  const own = picker();
  await own.doRefresh();
  ask.mockReturnValueOnce(new Promise(resolve => (answerFirst = resolve))).mockResolvedValueOnce({ code: 1, stageName: ['新'] });
  const older = own.choose({ pick: 1, place: 1 });
  expect(await own.choose({ pick: 1, place: 0 })).toBe(true);
  answerFirst({ code: 1, stageName: ['旧'] });
  expect(await older).toBe(false);
  expect(own.selStageName()).toBe('新');
});
