/*
 * Opens the page with inputs as a link would give them and checks which season, half of the
 * schedule and tab it settles on. The data service is replaced by fixed answers, so no request
 * leaves the test.
 */
import { TestBed } from '@angular/core/testing';

import { BtDataService } from '@app/core/sports/bt-data-service';

import { TeamsTabsPage } from './teams-tabs-page';

/**
 * Newest first, as the page takes the first entry for the current season.
 */
const seasonList = [
  { id: 20, name: '2026' },
  { id: 19, name: '2025' },
];

async function opened(params: object): Promise<TeamsTabsPage> {
  const data = {
    getBkTeamInfo: () => Promise.resolve({ code: 1, bkTeamInfo: { nameCnShort: '篮网', leagueId: 398 } }),
    // Only league 398 has seasons, so a case passes only if the page asked for that league.
    getBkLeagueDetailMessage: (id: number) => Promise.resolve(id === 398 ? { code: 1, bkLeagueInfo: { seasonList } } : { code: 2 }),
  };
  // The template and its imports are emptied, so that the child pages aren't created and needn't
  // be provided for.
  TestBed.configureTestingModule({
    providers: [{ provide: BtDataService, useValue: data }],
  }).overrideComponent(TeamsTabsPage, { set: { template: '', imports: [] } });
  const fixture = TestBed.createComponent(TeamsTabsPage);
  for (const [name, value] of Object.entries({ id: '5', ...params })) fixture.componentRef.setInput(name, value);
  const page = fixture.componentInstance;
  await fixture.whenStable();
  await vi.waitFor(() => expect(page['opening'].state()).toBe('rows'));
  return page;
}

// The first case gives the text "undefined" as the league: it must count as none, and the league
// then comes from the team.
it.each([
  { title: 'a team that a search knows without its league', params: { leagueId: 'undefined' }, season: 20, played: false, tab: 1 },
  {
    title: 'the current season, named by a text',
    params: { tab: '3', leagueId: '398', seasonId: '20' },
    season: 20,
    played: false,
    tab: 3,
  },
  { title: 'an earlier season on its results', params: { tab: '1', leagueId: '398', seasonId: '19' }, season: 19, played: true, tab: 1 },
  { title: 'a tab that there is not', params: { tab: '9', leagueId: '398' }, season: 20, played: false, tab: 1 },
])('opens $title', async ({ params, season, played, tab }) => {
  const page = await opened(params);
  expect([page['season']()?.id, page['played'](), page['selTab']()]).toEqual([season, played, tab]);
});
