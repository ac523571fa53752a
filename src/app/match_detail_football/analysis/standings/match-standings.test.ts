/*
 * Renders MatchStandings with a faked MatchDataService and reads the texts of the page, then
 * checks rowOf alone on plain rows. The page tests go through show, which resets the three shared
 * mocks, gives them their answers and waits for the card to settle before anything is read. The
 * leagueType given to show decides whether the bands or the cup table are asked for besides the
 * leagues.
 */
import { TestBed } from '@angular/core/testing';

import { MatchDataService } from '@app/core/sports/match-data-service';
import type { MatchRow } from '@app/matches';

import { MatchStandings } from './match-standings';
import { rowOf } from './vs-detail';

/**
 * A rank of 0 is how a case says that the team has no place, since withPlaces tests the rank for
 * truth.
 */
const score = (side: 'home' | 'away', rank: number) => ({ [`${side}TeamWin`]: 5, [`${side}TeamPoint`]: 15, [`${side}TeamRank`]: rank });
const bothLeagues = (homeRank: number, awayRank: number, awayLeague = 1) => ({
  code: '1',
  homeTeamLeagueId: 1,
  homeTeamLeagueName: '英超',
  awayTeamLeagueId: awayLeague,
  awayTeamLeagueName: awayLeague === 1 ? '英超' : '意甲',
  homeAllLeagueScore: score('home', homeRank),
  awayAllLeagueScore: score('away', awayRank),
});
const bands = {
  code: 1,
  leagueMatchTeamRankVO: { homeTeamRank: '第2', awayTeamRank: '第9', homeFlag: 3, awayFlag: 0, homeFlagTrend: [3, 1, 2] },
};
/**
 * The texts and the null among the counts check the conversion: win '2' and lose null must come
 * out as 2/1/0.
 */
const cup = { code: 1, list: [{ id: 1, nameCn: '甲队', win: '2', draw: 1, lose: null, goalsFor: 3, goalsAgainst: '1', point: 7 }] };
const data = { getTeamLeaguePointRank: vi.fn(), queryMatchPointRank: vi.fn(), getMatchPointRankNew: vi.fn() };

async function show(leagueType: number, answers: { leagues: object; bands?: object; cup?: object }) {
  data.getTeamLeaguePointRank.mockReset().mockResolvedValue(answers.leagues);
  // Code 2 is read as an empty answer; for a cup it is what turns the card to the leagues.
  data.queryMatchPointRank.mockReset().mockResolvedValue(answers.bands ?? { code: 2 });
  data.getMatchPointRankNew.mockReset().mockResolvedValue(answers.cup ?? { code: 2 });
  TestBed.configureTestingModule({ providers: [{ provide: MatchDataService, useValue: data }] });
  const fixture = TestBed.createComponent(MatchStandings);
  const match = { leagueMatchId: 7, leagueType, leagueName: '亚冠精英联赛杯', homeTeamId: 1, homeTeamName: '甲队', awayTeamName: '乙队' };
  fixture.componentRef.setInput('match', match);
  await settled();
  const page = fixture.nativeElement as HTMLElement;
  // White space is removed entirely, so the expected texts do not depend on line breaks in the
  // templates.
  const texts = (selector: string): string[] => [...page.querySelectorAll(selector)].map(one => one.textContent.replace(/\s+/g, ''));
  return { page, texts, standings: fixture.componentInstance };
}

// The id told as text must still equal the number 1, or the home block would take the leagues for
// different ones and show a link. Without any places the whole card is absent, hence no heads.
it.each([
  ['one league with known bands', bothLeagues(2, 9), bands, ['甲队', '乙队'], []],
  ['one league, told once as text', { ...bothLeagues(2, 9), awayTeamLeagueId: '1' }, bands, ['甲队', '乙队'], []],
  ['one league without bands', bothLeagues(2, 9), undefined, ['甲队', '乙队'], ['英超积分榜']],
  ['two leagues', bothLeagues(2, 9, 4), undefined, ['甲队', '乙队'], ['英超积分榜', '意甲积分榜']],
  ['an away team without a place', bothLeagues(2, 0), bands, ['甲队'], ['英超积分榜']],
  ['no places at all', bothLeagues(0, 0), bands, [], []],
])('shows tables and links for %s', async (_, leagues, ofBands, teams, links) => {
  const { texts } = await show(1, { leagues, bands: ofBands });
  expect(texts('.k-tr.is-head > b')).toEqual(teams);
  expect(texts('.link')).toEqual(links);
});

it('tells how the home team does against the away band', async () => {
  const { texts } = await show(1, { leagues: bothLeagues(2, 9), bands });
  expect(texts('.bands > span')).toEqual(['3胜1平2负对下游', '对上游0胜0平0负']);
});

it('turns from a cup without a table to the leagues, but not against a tap', async () => {
  const { texts, standings } = await show(2, { leagues: bothLeagues(2, 9) });
  expect(texts('.k-tr.is-head > b')).toEqual(['甲队', '乙队']);
  // This goes the way of a tap and asks with mayTurn false, so the second empty answer leaves the
  // cup open, though it has no button among the tabs.
  standings.changeRankTabs('cup');
  await settled();
  expect(texts('.none')).toEqual(['暂无数据']);
  expect(texts('.k-seg-item')).toEqual(['联赛']);
});

it('offers both tables of a cup', async () => {
  const { texts } = await show(2, { leagues: bothLeagues(2, 9), cup });
  expect(texts('.k-seg-item')).toEqual(['亚冠精英联', '联赛']);
  // The row has no teamRank, hence the first empty text; 2 + 1 + 0 gives 3 played, and 3 - 1 the
  // difference 2.
  expect(texts('.k-tr.is-on > *')).toEqual(['', '甲队', '3', '2/1/0', '3/1', '2', '7']);
});

// 甲 plays at home and 乙 away, so code 3 is a win for one and a loss for the other. 丙 plays in
// neither place and gets a word only for a draw.
it.each([
  ['甲', '3', '胜'],
  ['乙', '3', '负'],
  ['乙', '0', '胜'],
  ['甲', '1', '平'],
  ['丙', '1', '平'],
  ['丙', '3', ''],
  ['甲', '', ''],
])('%s sees the result "%s" as %s', (team, code, word) => {
  const row = { matchId: 1, matchDate: '2024-03-15', homeName: '甲', awayName: '乙', oddsEurope: `1;2;3;${code}`, score: ['0:0', '2:1'] };
  expect(rowOf(row as unknown as MatchRow, team)).toMatchObject({ date: '24-03-15', score: '2:1', ends: [{ word }] });
});
