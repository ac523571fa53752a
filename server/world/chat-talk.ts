/*
 * Holds the invented chatters and their lines, and picks what one of them says. The match's state
 * and sport choose the list, a draw from the caller's generator chooses the line, and team names
 * are filled in last. Without a match the talk is addressed to an anchor.
 */
import type { Match } from './match.ts';
import type { Random } from './random.ts';

/** Who is in the rooms besides the sample users. */
export const FANS = [
  { uid: 200_001, nickName: '北看台老张', memberLevel: 36, vipLevel: 0 },
  { uid: 200_002, nickName: '越位三厘米', memberLevel: 8, vipLevel: 0 },
  { uid: 200_003, nickName: '熬夜看球的小唐', memberLevel: 57, vipLevel: 2 },
  { uid: 200_004, nickName: '角旗区', memberLevel: 21, vipLevel: 0 },
  { uid: 200_005, nickName: '补时到天亮', memberLevel: 14, vipLevel: 0 },
  { uid: 200_006, nickName: '阿凯不剃胡子', memberLevel: 72, vipLevel: 3 },
  { uid: 200_007, nickName: '只看后三十分钟的人', memberLevel: 3, vipLevel: 0 },
  { uid: 200_008, nickName: '橙子味的汽水', memberLevel: 45, vipLevel: 0 },
  { uid: 200_009, nickName: '主场从不迟到', memberLevel: 104, vipLevel: 1 },
] as const;
export type Fan = (typeof FANS)[number];

/**
 * Pads the number to two digits, so 1 becomes 01 in the picture's name.
 */
const emoji = (n: number): string => `<img width="20px" height="20px" src="assets/img/sns/zenqo_emoji_${String(n).padStart(2, '0')}.png">`;

/**
 * A capital H stands for the home team and A for the away team, here and in the lists for play and
 * afterwards. Use each at most once a line, since replace changes just the first one.
 */
const BEFORE = [
  '首发出来了没有？',
  'H主场这赛季就没怎么输过',
  '今天这盘口有点意思',
  `下班路上先占个座${emoji(1)}`,
  '看好A反击，速度快',
  '小比分吧，两边都保守',
];
const FOOTBALL = [
  '这传球太随意了，中场根本接不住',
  `门将这下反应真快${emoji(36)}`,
  'H边路全是空当，怎么没人补位',
  'A逼抢挺凶，就是最后一脚差点意思',
  '裁判这也不吹？',
  `换人吧，9号已经跑不动了${emoji(29)}`,
  '角球又浪费了',
  '这球要是进了就是本轮最佳',
  '稳住，别急着大脚',
  '我爸在旁边已经喊了半小时了，邻居都来敲门问比分，结果坐下来一起看了，现在家里三个人轮流骂后卫',
  `${emoji(20)}${emoji(20)}`,
  '防线站得太靠上了，早晚被打身后',
];
const BASKETBALL = [
  '这节三分投得也太准了',
  'H又失误，快攻都跟不上',
  `篮板篮板篮板！${emoji(35)}`,
  'A该叫暂停了',
  '罚球十中四，看得血压高',
  '替补这波立大功',
  `这记盖帽绝了${emoji(53)}`,
  '换防慢半拍，底角又空了',
];
const AFTER = ['散了散了，明天还要上班', 'H今天踢得确实好', `这比分服气${emoji(39)}`, '下轮再来', '谁还记得赛前说大胜的那位？'];
/**
 * Cheers are returned as they stand, so H and A would not become team names here.
 */
const CHEERS = [
  `进了！！！${emoji(35)}${emoji(35)}`,
  '漂亮！！',
  '我就说能进吧',
  `啊啊啊啊${emoji(26)}`,
  '这防守看得人心碎' + emoji(48),
  '回放看了三遍，真没越位',
];

const TO_ANCHOR = [
  '主播晚上好',
  `声音再大一点点${emoji(40)}`,
  '主播觉得下半场会换人吗',
  '讲得真细，学到了',
  '刚来，现在几比几？',
  `笑死，主播比我还急${emoji(20)}`,
];

/** What somebody says at this stage of a match, or to the anchor who shows it. */
export function lineFor(random: Random, match?: Match, state?: 0 | 1 | 2): string {
  if (!match) return random.pick(TO_ANCHOR);
  // State 1 is play and 0 the time before; anything else, even a missing state, gets the lines for
  // afterwards.
  const lines = state === 1 ? (match.sport === 1 ? FOOTBALL : BASKETBALL) : state === 0 ? BEFORE : AFTER;
  return random.pick(lines).replace('H', match.home.name).replace('A', match.away.name);
}

export const cheerFor = (random: Random): string => random.pick(CHEERS);

/** What nobody may write. */
export const BANNED_WORDS = ['加微信', '代理', '刷单', '傻子'];
