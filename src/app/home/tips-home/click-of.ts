const CLICKS: Readonly<Record<string, string | undefined>> = {
  单关推荐: 'zjdgtj',
  '2串1专区': 'zj2c1zq',
  不中返专区: 'zjbzfzq',
  免费专区: 'zjmzqf',
  // Where pictures lead: packages of experts, and monthly orders of both sports.
  95: 'zjzjtc',
  115: 'zjzjby',
  117: 'zjzjby',
};

/** The click key of an entry by its title, or of a picture by where it leads; none for all others. */
export const clickOf = (titleOrTarget: string | number | undefined): string => CLICKS[titleOrTarget ?? ''] ?? '';
