/*
 * Composes the titles, summaries and markup of articles from fixed phrases. `articleText` makes
 * one generator from its seed and takes the headline from it, then the closing angle, then hands
 * the same generator on for the reasons of each match. That order is part of the result, so an
 * extra draw changes all the text after it.
 */
import { sceneUrl } from '../pictures/pictures.ts';
import type { LotteryPick } from './fourteen.ts';
import { Random } from './random.ts';
import type { Match } from './match.ts';
import type { Pick } from './tip-plays.ts';
import { reasonFor } from './tip-texts.ts';

const FOOTBALL = [
  '三个数据看懂这场比赛',
  '强弱分明的比赛，为什么要多看一眼盘口',
  '中场人数决定节奏',
  '主力轮换之后，谁来组织进攻',
  '两队都输不起，先看定位球',
  '客队的反击值多少钱',
  '主场不败能不能延续',
  '换帅之后的第三场最难踢',
  '别只看排名，先看赛程',
  '进球会来得很早',
  '谁先丢球谁被动',
  '边路是唯一的突破口',
  '从上一次交手说起',
  '伤停名单比比分更重要',
];
const BASKETBALL = [
  '内线对位是胜负手',
  '背靠背第二场，体能账要算清楚',
  '节奏快慢决定大小分',
  '替补阵容的二十分钟',
  '三分线外谁更稳',
  '篮板差距会不会被放大',
  '领先之后守不守得住',
  '客场连战的最后一站',
  '控卫对决决定失误数',
  '让分给深了还是给浅了',
];

const ANGLES = [
  '近期状态、伤停和盘口三方面一起看。',
  '赛前两小时会根据首发再更新一次。',
  '先说结论，再讲理由，最后给比分参考。',
  '数据来自两队最近十场，图表在文中。',
  '不追热门，只算概率。',
];

/** An article about its matches. */
export function articleText(
  { picks, lottery }: { picks: Pick[]; lottery: LotteryPick[] },
  seed: string,
): { title: string; summary: string; content: string } {
  const random = new Random(`text ${seed}`);
  // An article on the lottery describes only its first three matches, though it may carry
  // fourteen.
  const matches = [...picks, ...lottery.slice(0, 3)].map(({ match }) => match);
  const [first] = matches;
  // Without a match the headline comes from the football list and no names are given.
  const headline = random.pick(first?.sport === 2 ? BASKETBALL : FOOTBALL);
  const names = first ? `${first.home.name}VS${first.away.name}` : '';
  return {
    title: `${names}：${headline}`,
    summary: `<p>${headline}。${random.pick(ANGLES)}</p>`,
    content: matches.map(match => paragraphs(match, random)).join('') + '<p>以上仅代表个人观点，<strong>理性购彩，量力而行</strong>。</p>',
  };
}

/**
 * Titles are counted off, not drawn: issue 24101 with race type 3 and place 0 gives 24107 % 5 = 2,
 * the third phrase. Places less than five apart can't share one.
 */
const ON_ISSUES = ['防平为主，两场冷门', '强队稳胆，中游球队多选', '欧战之后的轮换要当心', '三场主胜可以当胆', '周末的冷门藏在下半区'];

/** `place` among those who write on the issue: each says something else. */
export const lotteryTitle = (raceType: 3 | 4, issueNo: string, place: number): string =>
  `${raceType === 3 ? '十四场' : '任选9'}第${issueNo}期：${ON_ISSUES[(Number(issueNo) + raceType * 2 + place) % ON_ISSUES.length]}`;

function paragraphs(match: Match, random: Random): string {
  const { home, away, league } = match;
  // Both draws may give the same reason; the set below then leaves it in once.
  const reasons = [reasonFor(match, random), reasonFor(match, random)];
  return `<h3>${league.name} ${home.name} VS ${away.name}</h3>${[...new Set(reasons)]
    .flatMap(reason => reason.split(/\n+/))
    .map(text => `<p>${text}</p>`)
    .join('')}<p><img src="${sceneUrl(match.sport, match.matchId)}" width="100%"></p>`;
}
