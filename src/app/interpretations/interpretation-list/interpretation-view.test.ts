/*
 * Checks the texts that interpretationView makes of a row: price and offer, matches or lottery
 * issue, title, streak and rate. Each case starts from one plain row and changes only the fields
 * it is about. The views are worked out while the table is built, and the single assertion
 * compares just the fields that a case names.
 */
import { type InterpretationView, interpretationView, type InterpretationViewOptions } from './interpretation-view';
import type { JieduListItem, JieduRaceItem, JieduSimple } from './jiedu-list-item';

const simple: JieduSimple = { id: 1, title: '标题', price: 38, raceStatus: 0, vmoxMemberId: 5 };
/**
 * The home team has five signs, so the expected games also show that names are cut to four.
 */
const race: JieduRaceItem = {
  raceType: 1,
  status: 1,
  wholeScore: '2:1',
  matchShortName: '英超',
  homeTeam: '曼彻斯特城',
  guestTeam: '利物浦',
};
/**
 * `fields` change the interpretation itself, `item` the row around it, and `options` what the list
 * passes in.
 */
const view = (
  fields: Partial<JieduSimple>,
  item: Partial<JieduListItem> = {},
  options: InterpretationViewOptions = {},
): InterpretationView => interpretationView({ tjInterpretationSimple: { ...simple, ...fields }, ...item }, options);

// A coupon price of 30 leaves 38 in the row, since only the kind of the coupon price matters
// there.
it.each<[string, InterpretationView, Partial<InterpretationView>]>([
  ['the full price with a coupon', view({}, {}, { price: { priceType: 3, price: 30 } }), { price: 38, offer: '' }],
  ['what a package covers', view({}, {}, { price: { priceType: 1, price: 0 } }), { price: 38, offer: '套餐免费看' }],
  ['an activity before a package', view({}, { discountPrice: 30 }, { price: { priceType: 1, price: 0 } }), { offer: '活动价：30金币' }],
  ['no price once the match is over', view({ raceStatus: 2 }), { price: undefined }],
  ['no price of what was pushed', view({ contentType: 3 }), { price: undefined, pushed: undefined }],
  [
    'guests first in basketball',
    view({}, { raceList: [{ ...race, raceType: 7 }] }),
    { games: [{ league: '英超', first: '利物浦(客)', score: '2 - 1', last: '曼彻斯特(主)' }] },
  ],
  [
    'no score before the match',
    view({}, { raceList: [{ ...race, status: 0 }] }),
    { games: [{ league: '英超', first: '曼彻斯特', score: 'VS', last: '利物浦' }] },
  ],
  [
    'the issue in place of matches',
    view({ gameId: 401, issueNo: '27001' }, { raceList: [race] }),
    { games: [], lottery: '第27001期文章分析' },
  ],
  ['a title of 35 signs whole', view({ title: '字'.repeat(35) }), { title: '字'.repeat(35) }],
  ['the beginning of a longer one', view({ title: '字'.repeat(36) }), { title: `${'字'.repeat(35)}...` }],
  [
    'hits in a row from three on',
    view({}, { leagueScore: { lhcount: 2, d30WinRatio: 0.575 } }),
    { streak: '', rate: { percent: 58, caption: '命中率' } },
  ],
])('shows %s', (_, shown, expected) => expect(shown).toMatchObject(expected));
