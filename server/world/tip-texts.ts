import { pictureUrl } from '../pictures/pictures.ts';
import type { Match } from './match.ts';
import type { Random } from './random.ts';

const FOOTBALL = [
  ({ home, away }: Match): string =>
    `${away.name}三天前刚踢完加时，中场两名主力轮休，${home.name}这边体能占优，我看好上半场就打开局面。\n\n盘口从开出到现在没有跟着热度走，说明机构对主队有信心。`,
  ({ home, away }: Match): string => `两队近六次交手五次小球，${home.name}的伤停名单里有主力前锋，${away.name}客场习惯先守，节奏不会太快。`,
  ({ home }: Match): string =>
    `${home.name}近五个主场丢了两球，后防四人组没有变过。\n对手反击速度快，但定位球防守是老问题，这场角球会是关键。\n\n小注即可，不要追加。`,
  ({ away }: Match): string => `天气预报有雨，场地偏慢，对${away.name}这种短传球队不利。数据上他们雨战只赢过一场。`,
  ({ home, away }: Match): string => `${home.name}换帅后阵型改成了三中卫，边路空当很大，${away.name}正好有联赛最快的边锋。`,
  ({ home }: Match): string => `赛程密集，${home.name}这轮必然轮换，市场却还在按主力阵容给价格。`,
];
const BASKETBALL = [
  ({ away }: Match): string => `${away.name}背靠背第二场，主力后卫昨晚打了四十分钟，末节体能是问题。`,
  ({ home, away }: Match): string =>
    `${home.name}内线优势明显，${away.name}只有一名轮换中锋可用，篮板差距会转化成二次进攻。\n\n看第一节罚球数，如果少于五次就见好就收。`,
  ({ home }: Match): string => `${home.name}近十场的回合数联盟前三，对手也不愿意落阵地，这场节奏会很快。`,
  ({ home, away }: Match): string => `两队上次交手差三分，${away.name}靠的是反常的三分命中率，这次回到${home.name}的节奏。`,
];
const READERS = [
  '绿茵老兵',
  '夜猫看球',
  '小王爱足球',
  '周末不加班',
  '南城老张',
  '球场边的猫',
  '阿杰',
  '看球配啤酒',
  '今天也要红',
  '老郑',
  '半场换人',
  '一脚世界波',
];
const NOTES = [
  '分析得很到位，跟了。',
  '感谢老师，昨天那单也中了！',
  '理由写得清楚，比只给结果的强。',
  '这场我有不同看法，客队的反击不能小看。',
  '第一次买，先看看。',
];

export const reasonFor = (match: Match, random: Random): string => random.pick(match.sport === 1 ? FOOTBALL : BASKETBALL)(match);

export interface Reader {
  memberId: number;
  nickName: string;
  icon: string;
}

/** People who read tips and have no account to log in with. */
export function readerAt(place: number): Reader {
  const memberId = 300_001 + place;
  const round = Math.floor(place / READERS.length);
  return { memberId, nickName: `${READERS[place % READERS.length] ?? ''}${round || ''}`, icon: pictureUrl('avatar', memberId) };
}

export const readerById = (id: number): Reader | undefined => (id > 300_000 && id < 400_000 ? readerAt(id - 300_001) : undefined);

export const noteText = (random: Random): string => random.pick(NOTES);
