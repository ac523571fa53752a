/*
 * Turns a tip into the answers the app receives: a shortened row for lists and a full detail view.
 * Both start from `common`, which asks `world.tips` for the state, result, advice and reading
 * rights that hold for the given user, and then add their own fields. The detail view decides
 * whether the pick and the whole reason go out, reusing the rights and state that `common` worked
 * out. The other functions lead outside ids back to tips and shape scores, plays and expert
 * figures.
 */
import { MINUTE } from '../../../src/app/core/dates/spans.ts';
import type { PlanInfo, PlanOption, PlanPlay, PlanRace, PlanSubInfo, PlanSubRace } from '../../../src/app/tips/data/plan-info.ts';
import { currentStreak, hitRate, recentRecord, type Expert } from '../../world/experts.ts';
import { Random } from '../../world/random.ts';
import type { Match } from '../../world/match.ts';
import { PLAY_NAMES } from '../../../src/app/tips/data/play-types.ts';
import { handicapOf, type Pick } from '../../world/tip-plays.ts';
import type { Tip } from '../../world/tips.ts';
import type { User } from '../../world/users.ts';
import type { World } from '../../world/world.ts';

/**
 * Indexed by the tip's state, so the order matters: 0 not begun, 1 under way, 2 finished, 3
 * postponed.
 */
const STATES = ['未开赛', '比赛中', '已完场', '已延期'];
/**
 * Characters of the reason that a list shows. A reason of exactly 30 goes out whole; one of 31 is
 * cut to 30 and gets three dots.
 */
const LEAD = 30;
/** The ids by which other requests know a tip. */
const PLAN_ID = 200_000_000;
/**
 * Has to lie above the plan ids in use, because `tipOfId` tells the two kinds apart by size:
 * 400000012 and 200000012 both lead to tip 12.
 */
const RECORD_ID = 400_000_000;

/**
 * An id that is no number becomes NaN and is looked up as such, so callers must be ready for
 * undefined.
 */
export const tipOfId = (world: World, id: unknown): Tip | undefined =>
  world.tips.byNo(Number(id) - (Number(id) > RECORD_ID ? RECORD_ID : PLAN_ID));

/** How much a week's tips returned, in percent of what was played. */
export const returnOf = (expert: Expert): number =>
  Math.round(60 + hitRate(expert.record) * 70 + new Random(`return ${expert.id}`).next() * 30);

/**
 * A combination gets one id for the whole, chosen by the sport of its first match; a single pick
 * passes on the id of its own play, with 4071 for a tip without picks.
 */
export function gameOf({ picks }: Tip): number {
  const [first] = picks;
  if (picks.length > 1) return first?.match.sport === 2 ? 4065 : 4075;
  return first?.play ?? 4071;
}

/** What lists and the detail have in common. */
function common(world: World, user: User | undefined, tip: Tip): PlanInfo {
  const { tips } = world;
  const { planNo, expert, picks, amount } = tip;
  // Where there is a look, its time is held between publishing and one minute before kick-off. If
  // the two limits cross, the publishing time wins, since it is applied last.
  const look = tips.lookOf(user, tip);
  const state = tips.stateOf(tip);
  const advice = tips.adviceOf(tip);
  return {
    planNo,
    planId: PLAN_ID + planNo,
    id: RECORD_ID + planNo,
    memberId: expert.id,
    exportName: expert.nickName,
    exportIcon: expert.icon,
    exportDescription: expert.introduction,
    level: expert.level,
    gameId: gameOf(tip),
    passType: picks.length,
    passTypeDesc: picks.length > 1 ? '2串1' : '单关',
    raceTypeId: expert.qiuFlag,
    matchTime: tip.kickOff,
    raceStatus: state,
    raceStatusDesc: STATES[state],
    winStatus: tips.resultOf(tip),
    amount,
    refundGold: tip.refundGold,
    shareFree: Number(tip.shareFree),
    freeType: tip.freeType,
    publishType: tip.inAdvance ? 2 : 1,
    ...(advice && { improvStatus: advice }),
    ownBuyAmount: tip.own ? 200 : 0,
    publishTime: tip.publishTime,
    isLooked: tips.mayRead(user, tip),
    isOneSelf: user?.memberId === expert.id,
    ...(look && { lookTime: Math.max(tip.publishTime, Math.min(look.time, tip.kickOff - MINUTE)), lookWay: look.way }),
  };
}

/** In lists the first words of the reason advertise the tip; the rest is for those who may read it. */
export function tipRow(world: World, user: User | undefined, tip: Tip): PlanInfo {
  const { record } = tip.expert;
  return {
    ...common(world, user, tip),
    gameDesc: tip.picks.length > 1 ? '2串1' : PLAY_NAMES[tip.picks[0]?.play ?? 4071],
    reason: tip.reason.length > LEAD ? `${tip.reason.slice(0, LEAD)}...` : tip.reason,
    planSubInfo: { ...subInfo(tip.expert), lhCount: currentStreak(record) > 2 ? currentStreak(record) : 0 },
    subRaceList: tip.picks.map(({ match }): PlanSubRace => {
      // A match without a state is shown as postponed, here and in the detail view.
      const state = world.sports.stateOf(match) ?? 3;
      return {
        matchName: match.league.name,
        matchShortName: match.league.name,
        homeTeamShortName: match.home.name,
        guestTeamShortName: match.away.name,
        raceStatus: state,
        wholeScore: scoreOf(world, match),
      };
    }),
  };
}

/** The pick and the reason go out only to those who may read them, and to everyone once the match is over. */
export function tipDetail(world: World, user: User | undefined, tip: Tip): PlanInfo {
  const { tips, sports } = world;
  const record = common(world, user, tip);
  // Two conditions must hold. The user may read the tip, or its state is 2 or 3; and advice 1 or 3
  // keeps it closed to everyone but the author, even after the match.
  const isOpen = (record.isLooked || record.raceStatus >= 2) && (record.isOneSelf || ![1, 3].includes(tips.adviceOf(tip)));
  return {
    ...record,
    planSubInfo: { ...subInfo(tip.expert), ...(currentStreak(tip.expert.record) > 2 && { lhcount: currentStreak(tip.expert.record) }) },
    raceMatchList: tip.picks.map((pick): PlanRace => {
      const { match } = pick;
      return {
        matchName: match.league.name,
        homeTeam: match.home.name,
        guestTeam: match.away.name,
        matchTime: match.kickOff,
        status: sports.stateOf(match) ?? 3,
        wholeScore: scoreOf(world, match),
        ...(isOpen && { playList: [playOf(world, pick)] }),
      };
    }),
    ...(isOpen && { reason: tip.reason }),
    ...(record.isOneSelf && { lookerCount: world.buyers.count(tip) }),
    noteOpenSwitch: tip.planNo % 5 > 0,
    ...(tip.inAdvance && { bottomTip: '临场推荐将在开赛前30分钟公布结果' }),
  };
}

/**
 * An expert without a record yields an empty object, so spreading the result is harmless. The
 * remaining fields are joined with the record again below because `returnOf` needs the expert's id
 * too.
 */
function subInfo({ record, ...expert }: Expert): PlanSubInfo {
  if (!record) return {};
  return {
    d30Record: recentRecord(record),
    winRatio: `${Math.round(hitRate(record) * 100)}%`,
    d7ProfitRatio: `${returnOf({ record, ...expert })}%`,
  };
}

/** Basketball names the away side first. */
export function scoreOf({ sports }: World, match: Match): string {
  // Covers both a missing state and state 0, so a match that has not begun has an empty score
  // instead of 0:0.
  if (!sports.stateOf(match)) return '';
  const { total } = sports.board(match);
  // `toReversed` makes a copy, which leaves the board's own array in its order. A basketball total
  // of [98, 101] reads 101:98.
  return (match.sport === 2 ? total.toReversed() : total).join(':');
}

function playOf({ tips }: World, pick: Pick): PlanPlay {
  const { play, choices, picked } = pick;
  // The outcome is compared with each option by code, independently of what was picked, so an
  // option can be marked as winning without having been selected.
  const came = tips.cameOut(pick);
  return {
    gameId: play,
    handicapDesc: handicapOf(pick),
    ...(play === 4078 && { desc: adviceText(pick) }),
    valueList: choices.map(({ code, name, odds }): PlanOption => ({
      selected: picked.includes(code),
      win: code === came,
      raceValueDesc: name,
      raceSp: odds,
    })),
  };
}

/** Whether the favoured side gives a start or gets one. */
function adviceText({ line, picked }: Pick): string {
  // Sees the line from the picked side: with a line of -1, choice 3 gives own = -1 and any other
  // pick gives 1.
  const own = picked.includes('3') ? line : -line;
  // A line of 0 may turn into -0 above, which still equals 0 and gets the level wording.
  return own === 0 ? '平手不败' : own < 0 ? '能赢下盘口' : '受让不败';
}
