const APART = 5_000_000;

/** Members have a second number, from an older product: some requests want the one, some the other. */
export const zenqoIdOf = (memberId: number): number => memberId + APART;

export const memberIdOf = (zenqoId: unknown): number => Number(zenqoId) - APART;

/** A few requests take both as they are. */
export const memberIdOfEither = (id: unknown): number => (Number(id) > APART ? memberIdOf(id) : Number(id));

/** Elsewhere the second number has a "v" behind it. */
export function memberIdIn(id: unknown): number {
  const [, digits, second] = /^(\d+)(v?)$/.exec(String(id)) ?? [];
  return second ? memberIdOf(digits) : Number(digits);
}

const BETS = 300_000_000;

/** The betting exchange has numbers of its own for matches. */
export const betIdOf = ({ matchId }: { matchId: number }): number => BETS + matchId;

/** Nothing for a number of another kind. */
export const matchOfBet = (betId: unknown): number | undefined => (Number(betId) > BETS ? Number(betId) - BETS : undefined);
