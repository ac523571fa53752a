/*
 * Checks what the statistics pages show, calling the view functions in BK_STATISTICS directly with
 * small made-up rows and answers. The table covers the cells of a team row, the last test the
 * shares of a league.
 */
import { BK_STATISTICS } from './kinds';

const view = (page: string, category = 0) => BK_STATISTICS[page]!.views[category]!;

it.each([
  ['counts and their shares', 0, { played: 8, countArr: [3, 1, 4] }, [8, '3/1/4', '38%', '13%', '50%']],
  ['counts of nothing', 1, { played: 0, countArr: [0, 0, 0] }, [0, '0/0/0', '0%', '0%', '0%']],
  ['no counts', 0, { played: 2 }, [2, '-']],
  ['games won', 2, { played: 10, countArr: [7, 3], avgWinScore: 101.5, avgLoseScore: 99 }, [10, '7/3', '70%', 101.5, 99]],
  ['no games won or lost', 2, { played: 0 }, [0, '-', '-', '', '']],
])('shows a team with %s', (_, category, row, cells) => {
  // In the first case 3, 1 and 4 of 8 are 37.5, 12.5 and 50 percent, and halves round up to 38%
  // and 13%.
  expect(view('bkb', category).cells(row)).toEqual(cells);
});

it('shares a league’s games out: rings by their sum, margins as they are sent', () => {
  const texts = (shares: ReturnType<ReturnType<typeof view>['sharesOf']>) => shares?.map(({ label, text }) => label + text);
  expect(texts(view('ds').sharesOf({ odd: 55, even: '45' }))).toEqual(['单数55%', '双数45%']);
  // Missing odd and even count as 0, so both rings are still drawn, unlike the missing rateArr
  // below, which gives undefined.
  expect(texts(view('ds').sharesOf({}))).toEqual(['单数0%', '双数0%']);
  expect(texts(view('sfc').sharesOf({ winRate: [40, 12.5, 0, 0, 0, 3] }))).toEqual(
    expect.arrayContaining(['胜1-540%', '胜6-1012.5%', '胜26+3%']),
  );
  expect(view('bkb').sharesOf({})).toBeUndefined();
});
