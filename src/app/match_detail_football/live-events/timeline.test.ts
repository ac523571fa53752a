/*
 * Checks timelineOf without a page, on small lists of events written in the order of time. `made`
 * turns them round as the service would and `texts` boils each row down to one short string, so a
 * whole timeline can be compared at a glance. Further tests look at the taking apart of names, the
 * pairs of the shoot-out and the link to highlights.
 */
import type { FtMatchDetail } from '../ft-match-detail';
import { isMarker, type MatchEvent, type Timeline, timelineOf } from './timeline';

/**
 * Status 2 isn't among the open ones, so unless a case overrides it the last marker carries a
 * score.
 */
const match = (fields: Partial<FtMatchDetail>): FtMatchDetail => ({
  leagueMatchId: 1,
  matchTime: 0,
  homeTeamName: '主',
  awayTeamName: '客',
  matchStatus: 2,
  ...fields,
});
/**
 * The id is built from all the fields, so events differ as soon as one of them does.
 */
const event = (eventType: number, elapsedTime: number, home: 0 | 1, playerName = '甲'): MatchEvent => ({
  eventId: `${eventType}-${elapsedTime}-${home}-${playerName}`,
  eventType,
  elapsedTime,
  home,
  playerName,
});
/** From events in the order of time; the service tells the latest first. */
const made = (events: MatchEvent[], fields: Partial<FtMatchDetail>): Timeline => timelineOf([...events].reverse(), [], match(fields));
/**
 * A goal has a score and a tip, and the score wins; a card has only its tip, and a type without a
 * name shows its number.
 */
const texts = ({ eventList }: Timeline): string[] =>
  eventList.map(row => (isMarker(row) ? row.text : `${row.elapsedTime}' ${row.score ?? row.tip ?? row.eventType}`));

/**
 * The two home goals count up to 1:0 and 2:0, with an away card between them that must leave the
 * score alone.
 */
const REGULAR = [event(1, 12, 1), event(3, 40, 0), event(1, 70, 1)];
/**
 * The last event is a kick of the shoot-out: it has to be missing from the rows, though its minute
 * is past 90.
 */
const LONG = [event(1, 85, 1), event(1, 105, 0), event(29, 120, 1)];

describe('the timeline', () => {
  // Rows read from the latest down. The first minute above 90 decides where the 90-minute marker
  // goes: with goals at 85 and 105 it falls between them, and with 105 alone it ends up at the
  // bottom. An empty text is a marker whose score is still open, or one for extra time that wasn't
  // played.
  it.each<[string, MatchEvent[], Partial<FtMatchDetail>, string[]]>([
    ['is finished', REGULAR, { wholeScore: [2, 0] }, ['90分钟 2-0', "70' 2:0", "40' 黄牌", "12' 1:0"]],
    ['is in play', REGULAR, { matchStatus: 12, wholeScore: [2, 0] }, ['', "70' 2:0", "40' 黄牌", "12' 1:0"]],
    [
      'went on after 90 minutes',
      LONG,
      { score: ['0:0', '1:0', '1:1', '1:0'], wholeScore: [1, 0], timeScore: [1, 1] },
      ['加时赛 1-1', "105' 1:1", '90分钟 1-0', "85' 1:0"],
    ],
    [
      'is in extra time',
      LONG.slice(0, 2),
      { matchStatus: 13, wholeScore: [1, 0], timeScore: [1, 1] },
      ['', "105' 1:1", '90分钟 1-0', "85' 1:0"],
    ],
    ['began after 90 minutes', LONG.slice(1, 2), { wholeScore: [0, 0], timeScore: [0, 1] }, ['加时赛 0-1', "105' 0:1", '90分钟 0-0']],
    [
      'went from 90 minutes to penalties',
      [event(1, 85, 1), event(30, 120, 1)],
      { score: ['0:0', '1:0', undefined, '0:0'], wholeScore: [1, 0], timeScore: [0, 0] },
      ['', '90分钟 1-0', "85' 1:0"],
    ],
    ['has no events', [], {}, []],
  ])('of a match that %s', (_, events, fields, rows) => expect(texts(made(events, fields))).toEqual(rows));

  // Brackets name a helper only if a colon is in them, so the captain's stay part of the name. A
  // change without arrows names just the player who came on.
  it.each([
    [1, '洛佩斯(助攻: 王五)', { goalName: '洛佩斯', helpName: '助攻: 王五' }],
    [7, '洛佩斯(队长)', { goalName: '洛佩斯(队长)' }],
    [11, '丙↑丁↓', { upName: '丙', downName: '丁' }],
    [11, '丙', { upName: '丙' }],
    [9, '甲', { tip: '两黄变红' }],
  ])('takes the names of type %i apart: %s', (type, name, fields) => {
    // The score marker comes first, so the single event is the second row.
    const [, row] = made([event(type, 10, 1, name)], {}).eventList;
    expect(row).toMatchObject(fields);
  });

  it('pairs the kicks of the shoot-out, the last first', () => {
    // Nine kicks in turn, the home side first; numbers 0, 3 and 6 are misses. The names are the
    // numbers, which shows who was paired with whom.
    const kicks = [1, 0, 1, 0, 1, 0, 1, 0, 1].map((home, n) => event(n % 3 ? 29 : 30, 120, home as 0 | 1, `${n}`));
    const rows = made(kicks, {}).penaltyScoreEventList;
    expect(rows.map(({ home, away }) => [home?.playerName, away?.playerName])).toEqual([
      ['8', undefined],
      ['6', '7'],
      ['4', '5'],
      ['2', '3'],
      ['0', '1'],
    ]);
    // The home side scores with 2, 4 and 8 and the away side with 1, 5 and 7, so the last kick
    // makes it 3:3.
    expect(rows[0]?.home?.ptScore).toBe('3:3');
  });

  it('marks events by the first highlight of the same id, text or number', () => {
    // The number 7 has to match the text '7', and of the two highlights with that id the one at
    // place 1 counts.
    const told = { ...event(1, 12, 1), eventId: 7 };
    const { eventList } = timelineOf([told], [{ eventId: '6' }, { eventId: '7' }, { eventId: '7' }], match({}));
    expect(eventList[1]).toMatchObject({ gifIndex: 1 });
  });
});
