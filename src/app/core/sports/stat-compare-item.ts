type Value = number | string | null | undefined;

/** Texts such as "55%" count too. */
const amount = (value: Value): number => parseFloat(String(value)) || 0;

/** One statistic of two teams. What is missing or no number counts 0, and so do the shares of nothing. */
export class StatCompareItem {
  readonly home: number;
  readonly away: number;
  /** The shares of the two, from 0 to 1. */
  readonly homeRate: number;
  readonly awayRate: number;

  readonly desc: string;

  constructor(home: Value, away: Value, desc: string) {
    this.desc = desc;
    this.home = amount(home);
    this.away = amount(away);
    const sum = this.home + this.away;
    this.homeRate = sum ? this.home / sum : 0;
    this.awayRate = sum ? this.away / sum : 0;
  }

  /** Above 0 the home side leads, below 0 the away side. */
  get bigFlag(): number {
    return this.home - this.away;
  }
}
