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
];
const BASKETBALL = ['内线对位是胜负手', '背靠背第二场，体能账要算清楚', '节奏快慢决定大小分', '替补阵容的二十分钟'];

/** An article about its matches. */
export function articleText(
  { picks, lottery }: { picks: Pick[]; lottery: LotteryPick[] },
  seed: string,
): { title: string; summary: string; content: string } {
  const random = new Random(`text ${seed}`);
  const matches = [...picks, ...lottery.slice(0, 3)].map(({ match }) => match);
  const [first] = matches;
  const headline = random.pick(first?.sport === 2 ? BASKETBALL : FOOTBALL);
  const names = first ? `${first.home.name}VS${first.away.name}` : '';
  return {
    title: `${names}：${headline}`,
    summary: `<p>${headline}。近期状态、伤停和盘口三方面一起看。</p>`,
    content: matches.map(match => paragraphs(match, random)).join('') + '<p>以上仅代表个人观点，<strong>理性购彩，量力而行</strong>。</p>',
  };
}

export const lotteryTitle = (raceType: 3 | 4, issueNo: string, random: Random): string =>
  `${raceType === 3 ? '十四场' : '任选9'}第${issueNo}期：${random.pick(['防平为主，两场冷门', '强队稳胆，中游球队多选', '欧战之后的轮换要当心'])}`;

function paragraphs(match: Match, random: Random): string {
  const { home, away, league } = match;
  const reasons = [reasonFor(match, random), reasonFor(match, random)];
  return `<h3>${league.name} ${home.name} VS ${away.name}</h3>${[...new Set(reasons)]
    .flatMap(reason => reason.split(/\n+/))
    .map(text => `<p>${text}</p>`)
    .join('')}<p><img src="${sceneUrl(match.sport, match.matchId)}" width="100%"></p>`;
}
