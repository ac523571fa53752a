/*
 * Mounts the two blocks of past matches on a stubbed data service and checks the text on the page.
 * One mock answers the queries of both blocks, so each test resets it and sets its answer before
 * it calls show, which already triggers the first request. The cases are the view of the home
 * team, answers out of order and answers without matches.
 */
import { TestBed } from '@angular/core/testing';

import { MatchDataService } from '@app/core/sports/match-data-service';
import { StatisticsService } from '@app/core/statistics/statistics-service';

import type { FtMatchDetail } from '../../ft-match-detail';
import { MatchFightComponent } from './match-fight';
import type { PastMatchRow } from './match-fight-list';
import { RecentMatchStateComponent } from './recent-match-state';

/**
 * The ids are numbers here and text in the row below, so the tests also cover the comparison
 * across both forms.
 */
const match = { leagueMatchId: 7, homeTeamId: 1, homeTeamName: '甲队', awayTeamId: 2, awayTeamName: '乙队', matchTime: 0 } as FtMatchDetail;
/**
 * The home team of the match above was the guest here and won 1:2, so 胜 is told from its view and
 * not from that of the host.
 */
const row: PastMatchRow = {
  matchId: 1,
  matchTime: '2026-12-19 20:00',
  leagueName: '亚冠精英联赛杯',
  homeName: '乙队',
  awayName: '甲队',
  homeTeamId: '2',
  awayTeamId: '1',
  fullResult: '1:2',
  halfResult: '1:0',
  amidithion: '胜',
};
const ask = vi.fn();

async function show(component: typeof MatchFightComponent | typeof RecentMatchStateComponent) {
  const data = { queryTeamFightInfo: ask, queryTeamNearStatus: ask };
  TestBed.configureTestingModule({
    providers: [
      { provide: MatchDataService, useValue: data },
      { provide: StatisticsService, useValue: { reportTap: vi.fn() } },
    ],
  });
  const fixture = TestBed.createComponent<MatchFightComponent | RecentMatchStateComponent>(component);
  // The match is a required input and has to be set before the first change detection, which reads
  // it.
  fixture.componentRef.setInput('match', match);
  await fixture.whenStable();
  const page = fixture.nativeElement as HTMLElement;
  const tap = async (text: string): Promise<void> => {
    // The whole trimmed text has to match. A missing button makes the call throw and so fails the
    // test.
    [...page.querySelectorAll('button')].find(button => button.textContent.trim() === text)!.click();
    await fixture.whenStable();
  };
  // All white space is removed, so an expected text can run across several elements.
  const text = (): string => page.textContent.replace(/\s+/g, '');
  return { page, tap, text };
}

describe('the meetings', () => {
  it('show the home team, whichever side it stood on', async () => {
    ask.mockReset().mockResolvedValue({ code: 1, list: [row], winNumber: 1 });
    const { page, text } = await show(MatchFightComponent);
    // The answer has only winNumber; the missing counts appear as 0.
    expect(text()).toContain('近1场交锋甲队1胜0平0负');
    expect(text()).toContain('26/12/19亚冠精英联乙队1-2(1-0)甲队');
    expect(page.querySelector('.side.is-win')?.textContent.trim()).toBe('甲队');
  });

  it('are those of the filter as it stands, whichever answer comes last', async () => {
    let answerLate: (answer: object) => void = () => undefined;
    ask.mockReset().mockResolvedValue({ code: 1, list: [row], winNumber: 1 });
    const { tap, text } = await show(MatchFightComponent);
    // The request after the first tap stays open until answerLate is called, while the one after
    // the second tap is answered at once.
    ask.mockReturnValueOnce(new Promise(resolve => (answerLate = resolve)));
    await tap('同主客');
    // The code is text here and still has to count as a success.
    ask.mockResolvedValueOnce({ code: '1', list: [row], drawNumber: 4 });
    await tap('同赛事');
    // If this overtaken answer got through, the page would speak of 9 meetings instead of 4.
    answerLate({ code: 1, list: [row], loseNumber: 9 });
    await settled();
    // The second tap adds to the filter: isHomeAway is still 1 from the first.
    expect(ask).toHaveBeenLastCalledWith(7, { number: 10, isHomeAway: 1, leagueId: 1 });
    expect(text()).toContain('近4场交锋');
  });
});

describe('the recent form', () => {
  // Three wins and one loss make four matches and a rate of 75%.
  const side = { list: [row], winNumber: 3, loseNumber: 1 };

  it('shows nothing of another filter when there is nothing', async () => {
    ask.mockReset().mockResolvedValue({ code: 1, homeNearStatus: side, awayNearStatus: side });
    const { tap, text } = await show(RecentMatchStateComponent);
    expect(text()).toContain('75%');
    // This code stands for an answer without data, which has to clear both teams and so gives two
    // empty notes.
    ask.mockResolvedValue({ code: 2 });
    await tap('同赛事');
    expect(text()).not.toContain('75%');
    expect(text().match(/暂无数据/g)).toHaveLength(2);
  });

  it('compares no rates with a home team that has not played', async () => {
    // Only the away team has figures, so one empty note is left for the home team.
    ask.mockReset().mockResolvedValue({ code: 1, awayNearStatus: side });
    const { page, text } = await show(RecentMatchStateComponent);
    expect(page.querySelector('versus-row')).toBeNull();
    expect(text()).toContain('乙队近4场战绩');
    expect(text().match(/暂无数据/g)).toHaveLength(1);
  });
});
