/*
 * Holds the fixed texts of the messages and builds those of the community. A draft has neither id
 * nor time: whoever sends it adds them. The lists are walked by a message's place, going round
 * when they end, so the order of their entries decides what a user sees where.
 */
import type { MsgInfo } from '../../src/app/messages/msg-types.ts';
import { pictureUrl } from '../pictures/pictures.ts';
import type { Expert } from './experts.ts';
import type { Random } from './random.ts';
import { readerAt } from './tip-texts.ts';

/** A message that nobody has got yet. */
export type Draft = Omit<MsgInfo, 'id' | 'createTime' | 'timeForShow'>;

/**
 * `redirectType` and `redirectValue` say where a tap leads, 0 and an empty value nowhere.
 * `bizType` is the sort by which a user can switch messages off; none of the switches has the
 * default 0.
 */
export const plain = (title: string, content: string, redirectType: number, redirectValue: string, bizType = 0): Draft => ({
  title,
  content,
  redirectType,
  redirectValue,
  bizType,
});

/** Letters to everyone who has been here for a while. */
export const LETTERS: Draft[] = [
  plain('新功能上线', '篮球资料库新增球员排行，<a href="/#/data/bk/index">点此了解</a>。', 1, '45'),
  plain('数据模型更新', '泊松模型加入了最近五场的射门数据，今天的预测已经重新计算。', 1, '105'),
  plain('账号安全提醒', '请勿向他人透露密码和短信验证码，工作人员不会向您索要。', 0, ''),
];
/**
 * Returns a new draft; the title chooses the picture.
 */
const withPicture = (draft: Draft): Draft => ({ ...draft, imageTextType: 2, picUrl: pictureUrl('banner', draft.title) });
/**
 * With six entries, place 5, the newest already there at the first look, shows the last of them.
 */
export const OFFERS: Draft[] = [
  withPicture(plain('周末充值有礼', '本周末充值金币满100送10，多充多送。', 1, '35')),
  withPicture(plain('新人七天会员体验', '完成手机绑定即可领取七天数据会员，所有模型免费查看。', 1, '104')),
  plain('欧战之夜活动结束', '感谢参与，获奖名单已在活动页公布。', 0, ''),
  plain('专家套餐上新', '十篇装专家套餐低至五折，足球篮球通用。', 1, '95'),
  withPicture(plain('进球红包雨', '今晚重点比赛每进一球下一场红包雨，守在直播间别走开。', 1, '14')),
  plain('风向标每日一场', '会员每天可以免费解锁一场专家风向标，今天的还没有用。', 1, '106'),
];
export const NOTICES: Draft[] = [
  plain(
    '系统维护公告',
    '为提升服务质量，系统将于本周四凌晨2:00至4:00进行维护，期间比分更新可能延迟，充值和提款暂停办理，敬请谅解。',
    0,
    '',
  ),
  plain('比分服务升级', '足球比分更新频率提高，进球提醒更及时。', 1, '14'),
  plain('资料库新增赛事', '荷甲、葡超、土超和瑞典超的积分、赛程和球员数据已上线。', 1, '18'),
  plain('聊天室文明公约', '请勿在聊天室发布联系方式和代购信息，违规账号将被禁言。', 0, ''),
  plain('提款到账时间调整', '节假日期间提款将在两个工作日内到账。', 0, ''),
  plain('篮球直播画面优化', '篮球动画直播更换了球场和比分牌，欢迎体验。', 1, '44'),
];
/**
 * The only written message for a user who has just registered.
 */
export const WELCOME = plain('欢迎加入', '很高兴认识您。比分、资料库和专家推荐都在这里，祝您看球愉快。', 0, '');
/** Letters of the editors. */
export const OFFICIAL: Draft[] = [
  plain('致每一位球迷', '感谢您一直以来的支持。新赛季我们更新了数据库，欢迎在意见反馈中告诉我们您的想法。', 0, ''),
  plain('本月最受欢迎的专家', '看看这个月谁的解读被读得最多，谁的命中率最高。', 1, '36'),
  plain('理性购彩提醒', '推荐仅供参考，请量力而行，未成年人不得购买彩票。', 0, ''),
  plain('球迷故事征集', '写下您和一支球队的故事，入选作品将刊登在资讯频道。', 0, ''),
];

/** The place of one that can't be read. */
const BROKEN = 7;

export function communityDraft(place: number, random: Random, expert?: Expert): Draft {
  const reader = readerAt(place * 3);
  // Without an expert nothing is drawn and a reader is the sender. Readers have no id or level of
  // their own here, so both are filled in.
  const { id, nickName, icon, level } = expert && random.chance(0.4) ? expert : { ...reader, id: reader.memberId, level: 0 };
  const member = { likeIcon: icon, likeAccount: nickName, likeLevel: level };
  const topic = { msgEvent: '热门话题', ztTitle: '今晚这场德比，你看好主队还是客队？说说你的理由，赢取社区勋章' };
  const sorts: [title: string, bizType: number, content: object][] = [
    ['收到点赞', 18, { ...member, eventDes: '赞了你的评论' }],
    ['收到打赏', 13, { ...member, ...topic, amount: 10 }],
    ['话题动态', 7, { ...member, ...topic, eventDes: '回复了你的发言' }],
    ['话题入选', 17, { ...member, ...topic, eventDes: '把你的发言选入了精华' }],
  ];
  // Four sorts in turn: place 6 gives 6 % 4 = 2, news of a topic.
  const [title, bizType, content] = sorts[place % sorts.length] as (typeof sorts)[number];
  // The content is JSON, except at the place of BROKEN, where a bare sentence stands in its stead.
  // Places divisible by 3 carry no sender to open.
  return plain(title, place === BROKEN ? '你的发言收到了新的回复' : JSON.stringify(content), 4, place % 3 ? String(id) : '', bizType);
}
