/** One kind of result and its part of all matches. */
export interface Share {
  label: string;
  /** As it is shown, such as "12.5%". */
  text: string;
  /** 0 to 100. */
  percent: number;
  kind?: 'win' | 'draw' | 'lose';
}
