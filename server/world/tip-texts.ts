/*
 * Supplies the Chinese wording around tips: the reasons experts give, the notes readers leave, the
 * replies to them, and the readers themselves. Callers bring their own Random, so the choice of
 * text rests on the state of that generator. Reasons are templates filled with team names from the
 * match, while notes and replies are fixed strings. Readers are stored nowhere: id, name and
 * picture are worked out from a place, and the place from the id.
 */
import { pictureUrl } from '../pictures/pictures.ts';
import type { Match } from './match.ts';
import type { Random } from './random.ts';

/**
 * Only the team names come from the match; form, injuries and weather are fixed wording. Line
 * breaks inside a text split it into paragraphs.
 */
const FOOTBALL = [
  ({ home, away }: Match): string =>
    `${away.name}三天前刚踢完加时，中场两名主力轮休，${home.name}这边体能占优，我看好上半场就打开局面。\n\n盘口从开出到现在没有跟着热度走，说明机构对主队有信心。`,
  ({ home, away }: Match): string => `两队近六次交手五次小球，${home.name}的伤停名单里有主力前锋，${away.name}客场习惯先守，节奏不会太快。`,
  ({ home }: Match): string =>
    `${home.name}近五个主场丢了两球，后防四人组没有变过。\n对手反击速度快，但定位球防守是老问题，这场角球会是关键。\n\n小注即可，不要追加。`,
  ({ away }: Match): string => `天气预报有雨，场地偏慢，对${away.name}这种短传球队不利。数据上他们雨战只赢过一场。`,
  ({ home, away }: Match): string => `${home.name}换帅后阵型改成了三中卫，边路空当很大，${away.name}正好有联赛最快的边锋。`,
  ({ home }: Match): string => `赛程密集，${home.name}这轮必然轮换，市场却还在按主力阵容给价格。`,
  ({ home, away }: Match): string => `${away.name}最近五场有四场上半场先丢球，${home.name}又喜欢开场就压上，前三十分钟值得期待。`,
  ({ away }: Match): string => `${away.name}的右后卫停赛，替补是中卫改打，这一侧会被反复冲击。`,
  ({ home, away }: Match): string =>
    `${home.name}主场场均射门十五次，把握机会的能力却排在联赛后半段。\n${away.name}的门将状态正好，我倾向比分不会太大。`,
  ({ home }: Match): string => `${home.name}上一轮九十分钟只换了两个人，这周又没有杯赛，体能没有问题。`,
  ({ home, away }: Match): string => `两队都还有目标要争，${home.name}需要三分，${away.name}一分也能接受，最后阶段的空当会很大。`,
  ({ away }: Match): string => `${away.name}的三名前锋本赛季包办了八成进球，其中一人赛前训练提前离场，进攻要打折扣。`,
];
const BASKETBALL = [
  ({ away }: Match): string => `${away.name}背靠背第二场，主力后卫昨晚打了四十分钟，末节体能是问题。`,
  ({ home, away }: Match): string =>
    `${home.name}内线优势明显，${away.name}只有一名轮换中锋可用，篮板差距会转化成二次进攻。\n\n看第一节罚球数，如果少于五次就见好就收。`,
  ({ home }: Match): string => `${home.name}近十场的回合数联盟前三，对手也不愿意落阵地，这场节奏会很快。`,
  ({ home, away }: Match): string => `两队上次交手差三分，${away.name}靠的是反常的三分命中率，这次回到${home.name}的节奏。`,
  ({ home }: Match): string => `${home.name}最近五场第三节净胜分都是正数，半场落后也不用慌。`,
  ({ away }: Match): string => `${away.name}客场失误场均多四次，对手又是联盟里抢断最积极的球队之一。`,
  ({ home, away }: Match): string => `${home.name}的中锋复出，篮下不再被动；${away.name}需要更多外线出手，命中率决定下限。`,
  ({ home }: Match): string => `休息三天的${home.name}对上连打三场的对手，末节的防守强度不在一个档次。`,
];
/**
 * The length decides where names start over in readerAt, so adding one at the end renames the
 * readers from place 12 on.
 */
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
/**
 * Picked while a tip's result is 0, so none of these may say how its match ended.
 */
const NOTES = [
  '分析得很到位，跟了。',
  '感谢老师，昨天那单也中了！',
  '理由写得清楚，比只给结果的强。',
  '这场我有不同看法，客队的反击不能小看。',
  '第一次买，先看看。',
  '老师这段时间状态真好，继续保持。',
  '盘口那一段看了两遍，长知识了。',
  '下一篇什么时候发？定好闹钟了。',
  '能不能讲讲角球？',
  '和我想的一样，放心了。',
  '理由写得很细，另外想请教一下，您平时是怎么看待盘口临场变化的？开赛前两小时降水和升盘同时出现的时候，是跟还是等？',
];
/** Once a tip is settled: who was right, and who wasn't. */
const AFTERWARDS = {
  1: ['黑了也不怪老师，这球谁都想不到。', '可惜了，方向对，运气差一点。', '这场没跟，看看下一场。'],
  2: ['红了，谢谢老师！', '跟着中了，今晚加菜。', '比赛过程和您写的一模一样。'],
};
/**
 * One entry holds an img tag, so replies are markup, and escaping them would show the tag as text.
 */
const REPLIES = [
  '谢谢支持，一起加油。',
  '谢谢支持 <img width="20px" height="20px" src=assets/img/sns/zenqo_emoji_01.png>',
  '每场都会写清楚理由，您自己也要判断，量力而行。',
  '盘口只是参考，我更看重阵容和赛程。这些在文章里都写了，有不明白的地方欢迎继续留言。',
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
  // Place 13 gives index 1 and round 1, hence 夜猫看球1 with id 300014. Round 0 adds no number.
  const round = Math.floor(place / READERS.length);
  return { memberId, nickName: `${READERS[place % READERS.length] ?? ''}${round || ''}`, icon: pictureUrl('avatar', memberId) };
}

/**
 * Undoes readerAt for ids 300001 to 399999; anything else, such as the accounts that Users counts
 * from 100001, gives undefined.
 */
export const readerById = (id: number): Reader | undefined => (id > 300_000 && id < 400_000 ? readerAt(id - 300_001) : undefined);

/** `result` as of a tip: 1 missed, 2 hit, 0 still open. */
export const noteText = (random: Random, result: 0 | 1 | 2 = 0): string => random.pick(result ? AFTERWARDS[result] : NOTES);

export const replyText = (random: Random): string => random.pick(REPLIES);
