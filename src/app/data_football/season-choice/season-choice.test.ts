/*
 * Checks how SeasonChoice opens, lists seasons, changes the competition and takes a repeated
 * answer, all against one small map.
 */
import { SeasonChoice, type SeasonMapEntry } from './season-choice';

const entry = (leagueId: number, seasonName: string, curr = 0): SeasonMapEntry => ({
  leagueId,
  seasonId: `${leagueId} ${seasonName}`,
  seasonName,
  leagueName: leagueId === 1 ? '联赛' : '杯赛',
  curr,
});
/**
 * The cup under '2022-2023' calls its own season '2022', so it lies in a different season once a
 * single competition is chosen. The two entries of '2023-2024' agree in league and season id, so
 * one of them is dropped.
 */
const seasonMap = {
  '2022-2023': [entry(1, '2022-2023'), entry(2, '2022')],
  '2023-2024': [entry(1, '2023-2024'), entry(1, '2023-2024')],
  '2024': [entry(1, '2024', 1)],
};

function opened(preferred?: string): SeasonChoice {
  const choice = new SeasonChoice();
  choice.open({ seasonMap, seasonName: '2023-2024', leagueIds: [1] }, preferred);
  return choice;
}

describe('SeasonChoice', () => {
  // Without a preference the season named in the answer counts. 1999 isn't in the map, so the
  // newest season, 2024, takes its place.
  it.each([
    [undefined, '2023-2024'],
    ['2022-2023', '2022-2023'],
    ['1999', '2024'],
  ])('opens on all competitions of a season: preferred %s gives %s', (preferred, season) => {
    const choice = opened(preferred);
    expect([choice.league(), choice.season()]).toEqual(['all', season]);
  });

  it('lists the seasons in the order of their texts, and a competition once for each', () => {
    const choice = opened();
    expect(choice.seasonList()).toEqual(['2024', '2023-2024', '2022-2023']);
    expect(choice.leagueIds()).toEqual([1]);
  });

  it('goes to the newest season of a competition that was not played in the chosen one', () => {
    const choice = opened();
    expect(choice.chooseLeague('杯赛')).toBe(true);
    expect([choice.season(), choice.leagueIds(), choice.hasCurrent()]).toEqual(['2022', [2], false]);
    expect(choice.chooseLeague('杯赛')).toBe(false);
    // Going back to all competitions doesn't restore 2023-2024 but moves to the newest season.
    choice.chooseLeague('all');
    expect([choice.season(), choice.hasCurrent()]).toEqual(['2024', true]);
  });

  it('keeps the choice when an answer brings the map again', () => {
    const choice = opened();
    choice.chooseLeague('联赛');
    choice.chooseSeason('2022-2023');
    // With a single competition chosen, take looks the league id up in the new map, so the entry
    // is replaced by its new counterpart.
    choice.take({ seasonMap, seasonName: '2022-2023', leagueIds: [1] });
    expect([choice.season(), choice.entry()?.leagueName]).toEqual(['2022-2023', '联赛']);
  });
});
