/**
 * The figures a player's card can show, and their conversion into labelled rows. The union names
 * the numeric fields, so standingRows can't ask for one that PlayerMatchStanding lacks; each may
 * be absent, a number or text.
 */
type Numbers =
  | 'playedMinute'
  | 'goalsfor'
  | 'penaltyKick'
  | 'assist'
  | 'rcard'
  | 'ycard'
  | 'shoot'
  | 'shootOn'
  | 'pass'
  | 'accuratePass'
  | 'foul'
  | 'offside'
  | 'tackles'
  | 'clearances'
  | 'saves';

/** What a player did in one match. */
export interface PlayerMatchStanding extends Partial<Record<Numbers, number | string>> {
  nameCnShort?: string;
  shirtNum?: number | string;
  position?: string;
  feet?: string;
  country?: string;
  teamName?: string;
}

/** The rows of a player's card; what is missing is 0. */
export function standingRows(standing: PlayerMatchStanding): { label: string; value: string }[] {
  // With || an empty text or null becomes 0 too, not only a missing field.
  const of = (field: Numbers): string => String(standing[field] || 0);
  // The part stands in brackets after the whole: goalsfor 2 and penaltyKick 1 give 2(1), and
  // without data 0(0).
  const both = (field: Numbers, part: Numbers): string => `${of(field)}(${of(part)})`;
  return [
    { label: '上场时间', value: `${of('playedMinute')}'` },
    { label: '进球（点球）', value: both('goalsfor', 'penaltyKick') },
    { label: '助攻', value: of('assist') },
    { label: '红牌', value: of('rcard') },
    { label: '黄牌', value: of('ycard') },
    { label: '射门（射正）', value: both('shoot', 'shootOn') },
    { label: '传球（成功）', value: both('pass', 'accuratePass') },
    { label: '犯规（越位）', value: both('foul', 'offside') },
    { label: '断球', value: of('tackles') },
    { label: '解围', value: of('clearances') },
    { label: '扑救', value: of('saves') },
  ];
}
