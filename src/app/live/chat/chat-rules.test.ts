/*
 * Checks the plain rules behind the chat room with no component or server: who may give a gift,
 * how a message is drawn, how votes become percentages and how a recommended match is titled. Each
 * case passes literal values to a function and compares the whole result, so the order of gifts
 * and of line kinds counts too.
 */
import { initGiftMap, parseCondition } from './gifts/gift-tables';
import { lineKind, type LineOptions } from './lines/chat-line';
import { recoRow } from './reco/reco-race';
import { ChatKind, type ChatMessage } from './room/chat-message';
import { buildSupportData } from './support/support-data';

describe('gifts', () => {
  // The space in "!= 3" is part of the case: the operator is cut out first and the rest trimmed,
  // which leaves 3 to compare with.
  it.each([
    ['>=5', 5, true],
    ['>=5', 4, false],
    ['!= 3', 3, false],
    ['!= 3', 4, true],
    ['>=1', 0, false],
  ])('%s at chat level %i: %s', (code, level, isAllowed) => {
    expect(parseCondition({ cup: { code, text: '' } }, 'cup', level)).toBe(isAllowed);
  });

  it('offers what both the app and the server know, in the order of the app', () => {
    const rule = { code: '>=1', text: '' };
    // Sport 2 has no boot, and no table has the unknown code, so both drop out although the server
    // sent a rule for them.
    expect(Object.keys(initGiftMap(2, { cup: rule, unknown: rule, boot: rule, flower: rule }))).toEqual(['flower', 'cup']);
  });
});

describe('lines', () => {
  const gifts = initGiftMap(1, { cup: { code: '>=1', text: '' } });
  const options: LineOptions = { userId: 7, gifts, onlyShowText: false, showVip: true };
  const all: Partial<ChatMessage>[] = [
    {},
    { from: -2 },
    { nickName: '系统广播' },
    { ctType: ChatKind.enter, vipLevel: 2 },
    { ctType: ChatKind.gift, ct: 'cup', from: '7' },
    { ctType: ChatKind.gift, ct: 'cup' },
    { ctType: ChatKind.gift, ct: 'unknown', from: 7 },
    { ctType: ChatKind.event, event: {} },
    { ctType: ChatKind.event },
    { ctType: 3 },
  ];
  // Lays each partial message over a plain text from user 8, who is not the viewer (7), so a row
  // states only what makes it special.
  const kinds = (changed: Partial<LineOptions>): unknown[] =>
    all.map(fields => lineKind({ ct: '', ctType: 1, from: 8, nickName: '', ...fields }, { ...options, ...changed }));

  it('draws each message as what it is', () => {
    const none = undefined;
    expect(kinds({})).toEqual(['user', 'user', 'official', 'enter', 'gift', none, none, 'event', none, none]);
    // Only the plain text, the entrance and the gift disappear here; the notice, the official line
    // and the event stay.
    expect(kinds({ onlyShowText: true })).toEqual([none, 'user', 'official', none, none, none, none, 'event', none, none]);
  });
});

it('shares the votes between the two sides', () => {
  const match = { homeTeamId: 1, awayTeamId: 2 };
  const rates = (counts: number[]): unknown[] => {
    const data = buildSupportData(match, {
      memberTeamSupportList: counts.map((count, i) => ({ teamId: String(i + 1), count: String(count) as never })),
    });
    return [data?.home.rate, data?.away.rate];
  };
  // 3 of 4 votes make 75 percent. An empty list splits evenly, while an answer without any list
  // gives no data at all.
  expect(rates([3, 1])).toEqual([75, 25]);
  expect(rates([])).toEqual([50, 50]);
  expect(buildSupportData(match, {})).toBeUndefined();
});

it('names the away side of a basketball match first', () => {
  const race = { homeTeam: '主队名字长', guestTeam: '客队', status: 1 };
  // The race type may come as text or number, and names are cut to four characters.
  expect(recoRow({ ...race, raceType: '2' })).toMatchObject({ left: '客队(客)', middle: 'VS', right: '主队名字(主)' });
  expect(recoRow({ ...race, raceType: 1, wholeScore: '2:1' })).toMatchObject({ left: '主队名字', middle: '2 - 1', right: '客队' });
});
