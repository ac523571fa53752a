import type { InjuredPlayer, InjuryData, SquadValues } from '../../src/app/models/vip/catalog/vip-records.ts';
import { Random } from './random.ts';
import type { Match } from './match.ts';
import type { Sports } from './sports.ts';

const REASONS = ['膝盖受伤', '大腿肌肉拉伤', '脚踝扭伤', '累计黄牌停赛', '红牌停赛', '感冒发烧'];

/** Who of both teams can't play, and what the squads are worth in ten thousands of euros. */
export function injuriesOf(sports: Sports, match: Match): InjuryData {
  const values: SquadValues = {};
  const lists: Pick<InjuryData, 'homePlayerInjury' | 'awayPlayerInjury'> = {};
  for (const [side, team] of [
    ['home', match.home],
    ['away', match.away],
  ] as const) {
    const worth = new Random(`worth ${team.id}`);
    const scale = 40 + team.strength ** 2 * 4000;
    const squad = sports.squad(team).map(player => ({ player, worth: Math.round(scale * (0.4 + worth.next() * 1.4)) }));
    const random = new Random(`injuries ${match.matchId} ${team.id}`);
    const out = squad.filter(() => random.chance(0.12));
    const sum = (players: typeof squad): number => players.reduce((all, one) => all + one.worth, 0);
    Object.assign(values, {
      [`${side}AllWorth`]: sum(squad),
      [`${side}InjuryWorth`]: sum(out),
      [`${side}InjuryRatio`]: Math.round((sum(out) / sum(squad)) * 1000) / 10,
      [`${side}InjuryNum`]: out.length,
    });
    lists[`${side}PlayerInjury`] = JSON.stringify(
      out.map(({ player, worth: value }): InjuredPlayer => {
        const played = random.int(0, 24);
        return {
          playerName: player.name,
          position: player.position,
          worth: value,
          matchDesc: `${played}场${random.int(0, Math.ceil(played / 3))}球`,
          injuryDesc: REASONS[random.int(0, REASONS.length - 1)],
        };
      }),
    );
  }
  return { ...values, ...lists };
}
