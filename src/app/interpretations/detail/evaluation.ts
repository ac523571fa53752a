import type { EvaluateItem, JieduEvaluation } from '../jiedu-info';

const LEVELS = ['', '很差', '差', '一般', '好', '很好'];
/** Up to here the expert is told why. */
const POOR = 3;

/** One of the three things that a buyer judges. */
export interface Criterion {
  label: string;
  reasons: readonly string[];
  /** 0 not judged yet, 5 the best. */
  point: number;
  /** Places of the chosen reasons. */
  chosen: readonly number[];
}

export const CRITERIA: readonly Criterion[] = [
  { label: '专家态度：', reasons: ['字数太少了', '排版混乱', '语句不通', '有错别字'], point: 0, chosen: [] },
  { label: '内容质量：', reasons: ['逻辑性差', '无独特观点', '罗列数据', '涉嫌抄袭'], point: 0, chosen: [] },
  { label: '推荐结果：', reasons: ['结果不靠谱', '与内容矛盾', '结果选项多', '赔率太低了'], point: 0, chosen: [] },
];

export const levelOf = ({ point }: Criterion): string => LEVELS[point] ?? '';
export const asksWhy = ({ point }: Criterion): boolean => point > 0 && point <= POOR;

/** The highest full star takes itself back. */
export const withStar = (criterion: Criterion, star: number): Criterion => ({
  ...criterion,
  point: criterion.point === star ? star - 1 : star,
});

export const withReason = (criterion: Criterion, place: number): Criterion => ({
  ...criterion,
  chosen: criterion.chosen.includes(place) ? criterion.chosen.filter(one => one !== place) : [...criterion.chosen, place].sort(),
});

export const toEntries = (criteria: readonly Criterion[]): EvaluateItem[] =>
  criteria.map((criterion, i) => ({
    evaluateIndex: i + 1,
    evaluateValue: criterion.point,
    evaluateReason: asksWhy(criterion) ? criterion.chosen.map(place => place + 1).join(',') : '',
  }));

/** Reasons of the first criterion are plain numbers, those of the others follow a digit: 23 is the third. */
export function fromStored(stored: JieduEvaluation): Criterion[] {
  const { attitudeScore, qualityScore, resultScore, attitudeContentList, qualityContentList, resultContentList } = stored;
  const points = [attitudeScore, qualityScore, resultScore];
  const codes = [attitudeContentList, qualityContentList, resultContentList];
  return CRITERIA.map((criterion, i) => ({
    ...criterion,
    point: Math.round(points[i] ?? 0),
    chosen: (codes[i] ?? []).filter(code => Number(code) > 0).map(code => Number(i === 0 ? code : String(code).slice(1)) - 1),
  }));
}
