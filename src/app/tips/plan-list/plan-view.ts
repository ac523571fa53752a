/*
 * Turns a tip from the servers into the finished texts of its row, so that the template has
 * nothing left to decide about wording. planView takes most fields straight from the tip and
 * leaves the ratio, the matches and the note to three helpers. The options say which list the row
 * is for. Nothing is changed or remembered: the same tip and options give the same row. Missing
 * texts become empty strings, while a missing ratio, result or price is undefined.
 */
import { formatDate } from '@app/core/dates/date-format';
import { tippedScore } from '@app/core/sports/match-score';
import { FOOTBALL } from '@app/core/sports/sport';

import type { PlanInfo, PlanSubRace } from '../data/plan-info';
import { sportWord } from '../data/play-types';

const SHORT = 'MM-dd HH:mm';
const BY_RETURN = 2;

/**
 * A way without an entry here, or no way at all, gives an empty text.
 */
const LOOK_WAYS: Record<number, string> = { 4: '使用免费券查看', 5: '使用满减券查看', 6: '直付+满减券查看' };

export interface PlanViewOptions {
  sortType?: number;
  noHeader?: boolean;
  needPublishTime?: boolean;
  myPublish?: boolean;
  myLooked?: boolean;
}

/** A tip with the texts of its row. */
export interface PlanView {
  plan: PlanInfo;
  times: string[];
  lookWay: string;
  rate?: { value: string; caption: string };
  record: string;
  streak: string;
  reason: string;
  games: { league: string; first: string; score: string; last: string }[];
  /**
   * Stays undefined until winStatus is 1, a miss, or 2, a hit.
   */
  result?: { word: string; isMiss: boolean };
  play: string;
  when: string;
  whenClass: string;
  /** Coins; 0 is free. */
  price?: number;
  /** The price is a memory, not an offer. */
  isBought: boolean;
  note: string;
}

export function planView(plan: PlanInfo, options: PlanViewOptions): PlanView {
  const { passType, raceStatus, winStatus, planSubInfo } = plan;
  // For such tips improvStatus decides what may be seen: the reason appears at 2 alone, and the
  // time stays empty at 1 and 3. Status 3 also removes the price, and that holds for other tips
  // too. An amount of 38 gives 38 up to raceStatus 1 and undefined from 2 on; a missing or
  // negative amount gives 0.
  const inAdvance = plan.publishType === 2;
  const published = `${formatDate(plan.publishTime, SHORT)}发布`;
  return {
    plan,
    times: [
      ...(options.needPublishTime ? [published] : []),
      ...(options.myPublish ? [published] : []),
      ...(options.myLooked ? [`${formatDate(plan.lookTime, SHORT)}查看`] : []),
    ],
    lookWay: (options.myLooked && LOOK_WAYS[plan.lookWay ?? 0]) || '',
    rate: options.noHeader ? undefined : rateOf(plan, options.sortType),
    record: (passType !== 2 && planSubInfo?.d30Record) || '',
    streak: planSubInfo?.lhCount ? `${planSubInfo.lhCount}连红` : '',
    reason: (!inAdvance || plan.improvStatus === 2) && plan.reason ? plan.reason : '',
    games: (plan.subRaceList ?? []).map(race => gameOf(race, plan.raceTypeId)),
    result: winStatus === 2 ? { word: '红', isMiss: false } : winStatus === 1 ? { word: '黑', isMiss: true } : undefined,
    play: (passType === 1 ? plan.gameDesc : plan.passTypeDesc) ?? '',
    when:
      inAdvance && (plan.improvStatus === 1 || plan.improvStatus === 3)
        ? ''
        : raceStatus > 0
          ? (plan.raceStatusDesc ?? '')
          : formatDate(plan.matchTime, SHORT),
    whenClass: raceStatus === 1 ? 'k-live' : raceStatus === 2 ? 'k-final' : '',
    price: raceStatus <= 1 && plan.improvStatus !== 3 ? Math.max(0, plan.amount || 0) : undefined,
    isBought: !!options.myLooked || !!plan.isLooked,
    note: options.myLooked ? '' : noteOf(plan),
  };
}

/**
 * There is no fallback between the two ratios: if the wanted one is missing, the row has none.
 * With passType 2 and passTypeDesc '2串1' the caption is '2串1命中率'; with passType 1 the word for the
 * play's sport comes first.
 */
function rateOf({ planSubInfo, passType, gameId, passTypeDesc }: PlanInfo, sortType?: number): PlanView['rate'] {
  const [value, word] = sortType === BY_RETURN ? [planSubInfo?.d7ProfitRatio, '返奖率'] : [planSubInfo?.winRatio, '命中率'];
  return value ? { value, caption: (passType === 1 ? sportWord(gameId) : (passTypeDesc ?? '')) + word } : undefined;
}

function gameOf(race: PlanSubRace, raceTypeId: number): PlanView['games'][number] {
  const { homeTeamShortName: home = '', guestTeamShortName: guest = '', wholeScore } = race;
  // A started match may still lack a score, so both conditions are needed before '3:1' can be
  // shown as '3 - 1'.
  const score = race.raceStatus > 0 && wholeScore ? tippedScore(wholeScore) : 'VS';
  // Football names the home team first. Other sports name the guests first and mark both sides,
  // since the order alone would mislead. Number() lets '1' count as 1.
  const [first, last] = Number(raceTypeId) === FOOTBALL ? [home, guest] : [`${guest}(客)`, `${home}(主)`];
  return { league: race.matchShortName || race.matchName || '', first, score, last };
}

/**
 * The order matters: a tip that is free for sharing says so, even if freeType would give another
 * note.
 */
function noteOf({ shareFree, freeType }: PlanInfo): string {
  if (Number(shareFree) === 1) return '此推荐分享即可免费看';
  if (freeType === 3) return '此推荐仅限红人粉丝免费看';
  return freeType === 4 ? '此推荐仅限购买过TA推荐的人查看' : '';
}
