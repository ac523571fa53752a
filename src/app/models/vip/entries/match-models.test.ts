/*
 * Checks which answers matchSummary takes as no data, how it rounds the indexes of the exchange,
 * and how heatRows shares out the amounts. The service is replaced by a mock, so the number of the
 * model alone decides which branch reads the answer.
 */
import { heatRows } from './heat-distribution';
import { matchSummary } from './match-models';

const match = { leagueMatchId: 7, qtMatchId: 900 };
/**
 * One mock stands for all four queries, so a case needs only the model's number and the answer
 * that its branch will read.
 */
const asked = (dataType: number, answer: object): ReturnType<typeof matchSummary> => {
  const request = vi.fn().mockResolvedValue(answer);
  const service = { querySameOddsDetail: request, queryKellyDetail: request, queryDiscreteDetail: request, queryBFMatch: request };
  return matchSummary(service as unknown as Parameters<typeof matchSummary>[0], dataType, match);
};

it.each([
  ['same odds without an opening price', 1, { firstSameOddsDetailResult: { homeWinNum: 3 }, sameOddsDetailResult: { homeWinOdds: '2.1' } }],
  ['Kelly without figures', 2, {}],
  ['dispersion of no bookmaker', 3, { discreteListResult: { discreteNumberVOs: [] } }],
  ['a match that the exchange does not know', 4, { bfMatch: { homeOdds: 2 } }],
])('takes %s as no data', async (_, dataType, answer) => {
  await expect(asked(dataType, answer)).resolves.toBeUndefined();
});

// 54.5 becomes 55 and 20.4 becomes 20, while an index of 0 is still shown as 0%.
it('rounds the indexes of the exchange, halves up', async () => {
  const bfMatch = {
    matchBetId: 5,
    matchStatus: 2,
    homeOdds: 1.9,
    drawOdds: 3.5,
    awayOdds: 4,
    homeIndex: 54.5,
    drawIndex: 20.4,
    awayIndex: 0,
  };
  const summary = await asked(4, { bfMatch });
  expect(summary?.matchStatus).toBe(2);
  expect(summary?.table.rows[1]?.groups.flat().map(({ text }) => text)).toEqual(['55%', '20%', '0%']);
});

it.each([
  [
    [1, 1, 1],
    ['33%', '34%', '33%'],
  ],
  [
    [5, 0, 5],
    ['', '', ''],
  ],
])('shares amounts of %j so that they add up, and only when all were traded', ([homeAmount, drawAmount, awayAmount], shares) => {
  expect(heatRows({ homeAmount, drawAmount, awayAmount }).at(-1)?.values).toEqual(shares);
});
