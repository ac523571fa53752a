import type { InjuredPlayer, InjuryData, SquadValues } from '../../src/app/models/vip/catalog/vip-records.ts';
import { detailsOf } from './careers.ts';
import { seasonEntry } from './league-seasons.ts';
import type { Match } from './match.ts';
import { SIDES, type Side } from './play.ts';
import { Random } from './random.ts';
import { seasonStatistics } from './season-statistics.ts';
import type { Sports } from './sports.ts';
import type { Player } from './squads.ts';

/** A cause as lists of matches name it, with its number, and in full. */
const CAUSES = [
  ['1:受伤', '膝盖受伤'],
  ['1:受伤', '大腿肌肉拉伤'],
  ['1:受伤', '脚踝扭伤'],
  ['2:停赛', '累计黄牌停赛'],
  ['2:停赛', '红牌停赛'],
  ['3:出战成疑', '感冒发烧'],
  ['4:国家队征召', '国家队征召'],
  ['5:其他原因', '私人事务'],
] as const;

export interface Absent {
  player: Player;
  cause: string;
  reason: string;
}

/** Who can't play in a match: some of those who sit it out. */
export function absentOf(sports: Sports, match: Match, side: Side): Absent[] {
  const team = match[side];
  const random = new Random(`absent ${match.matchId} ${team.id}`);
  const absent = sports.idleIn(match, side).filter(() => random.chance(0.5));
  return absent.map(player => {
    const [cause, reason] = random.pick(CAUSES);
    return { player, cause, reason };
  });
}

/** What a footballer has done in this season of his team's league. */
export function seasonOf(sports: Sports, player: Player): { played: number; goals: number } | undefined {
  const league = sports.league(Math.floor(player.teamId / 100));
  const season = league?.sport === 1 && league.kind === 'league' ? seasonEntry(sports, league) : undefined;
  return league && season && seasonStatistics(sports, league, season).players.find(row => row.player.id === player.id);
}

/** Who of both teams can't play, and what the squads are worth in ten thousands of euros. */
export function injuriesOf(sports: Sports, match: Match): InjuryData {
  const values: SquadValues = {};
  const lists: Pick<InjuryData, 'homePlayerInjury' | 'awayPlayerInjury'> = {};
  for (const [side] of SIDES) {
    const out = absentOf(sports, match, side);
    const worthOf = (players: Player[]): number => players.reduce((sum, player) => sum + detailsOf(sports, player).worth, 0);
    const [all, missing] = [worthOf(sports.squad(match[side])), worthOf(out.map(({ player }) => player))];
    Object.assign(values, {
      [`${side}AllWorth`]: all,
      [`${side}InjuryWorth`]: missing,
      [`${side}InjuryRatio`]: Math.round((missing / (all || 1)) * 1000) / 10,
      [`${side}InjuryNum`]: out.length,
    });
    lists[`${side}PlayerInjury`] = JSON.stringify(
      out.map(({ player, reason }): InjuredPlayer => {
        const { played = 0, goals = 0 } = seasonOf(sports, player) ?? {};
        return {
          playerName: player.name,
          position: player.position,
          worth: detailsOf(sports, player).worth,
          matchDesc: `${played}场${goals}球`,
          injuryDesc: reason,
        };
      }),
    );
  }
  return { ...values, ...lists };
}
