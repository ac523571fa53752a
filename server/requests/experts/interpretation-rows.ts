/*
 * Turns a tip into one list row that joins the tip itself, its expert, the expert's recent results
 * and the matches picked. Status and game descriptions are borrowed from tipRow, so they agree
 * with the other tip lists.
 */
import type { JieduListItem } from '../../../src/app/interpretations/interpretation-list/jiedu-list-item.ts';
import { currentStreak, type Expert, hitRate, rating, recentRecord } from '../../world/experts.ts';
import type { Tip } from '../../world/tips.ts';
import type { World } from '../../world/world.ts';
import { lookersOf, returnOf, tipRow } from '../tip-records.ts';

/** What an expert thinks of a match, as a row of interpretations. */
export function interpretationRow(world: World, tip: Tip): JieduListItem {
  const { expert, picks, kickOff, publishTime } = tip;
  // No user is passed, so the row does not depend on who is reading.
  const { raceStatus, raceStatusDesc, winStatus, gameId, gameDesc } = tipRow(world, undefined, tip);
  return {
    tjInterpretationSimple: {
      id: tip.planNo,
      title: titleOf(tip),
      price: tip.amount,
      raceStatus,
      raceStatusDesc,
      minRaceMatchTime: kickOff,
      createTime: publishTime,
      gameId,
      gameDesc,
      winStatus,
      lookerCount: lookersOf(tip),
      notWinRefund: tip.refundGold,
      vmoxMemberId: expert.id,
    },
    vmoxMember: { icon: expert.icon, nickName: expert.nickName },
    tjExpertInfo: { memberId: expert.id, duanType: expert.duanType, commentScore: rating(expert) },
    leagueScore: scoreOf(expert),
    raceList: picks.map(({ match }) => {
      // A match without a state counts as 0, and at 0 the score stays empty; otherwise it reads
      // like 2:1.
      const state = world.sports.stateOf(match) ?? 0;
      return {
        raceType: match.sport,
        status: state,
        wholeScore: state ? world.sports.board(match).total.join(':') : '',
        matchShortName: match.league.name,
        homeTeam: match.home.name,
        guestTeam: match.away.name,
      };
    }),
  };
}

/**
 * Takes the reason up to its first comma, full stop or line break. If that piece is empty, the
 * teams of the first pick serve as title.
 */
function titleOf({ reason, picks: [pick] }: Tip): string {
  const names = pick ? `${pick.match.home.name}VS${pick.match.away.name}` : '';
  return reason.split(/[，。\n]/)[0] || names;
}

function scoreOf(expert: Expert): JieduListItem['leagueScore'] {
  const { record } = expert;
  // An expert without a record gets an empty score, as the figures below are all read from it or
  // belong with it.
  if (!record) return {};
  return {
    record: recentRecord(record),
    lhcount: currentStreak(record),
    d30WinRatio: hitRate(record),
    d30ProfitRatio: returnOf(expert) / 100,
  };
}
