/*
 * Writes Chinese texts about a match: `storyOf` a report after it, `rumourOf` the talk before it.
 * The report takes score and events from the sports board, collects the stories that fit them and
 * lets a Random seeded with the match id pick one. The sport decides which of two functions does
 * this; both return a headline followed by paragraphs. Letters in the fixed texts stand for team
 * names and are replaced on the way out. The rumour needs no result, only the teams and their
 * squads.
 */
import { goals } from './football-play.ts';
import type { Match } from './match.ts';
import { OWN_GOAL, RED_CARD, SECOND_YELLOW } from './play.ts';
import { Random } from './random.ts';
import type { Sports } from './sports.ts';

export interface Story {
  title: string;
  summary: string;
  paragraphs: string[];
}

/** What an expert tells after a match: it follows what happened in it. */
export function storyOf(sports: Sports, match: Match): Story {
  const random = new Random(`story ${match.matchId}`);
  // The first string becomes part of the title and the rest the paragraphs, of which the first
  // also serves as the summary. Any sport but 1 is told as basketball.
  const [headline, ...told] = match.sport === 1 ? footballStory(sports, match, random) : basketballStory(sports, match, random);
  const score = sports.board(match).total.join('-');
  const { home, away, league } = match;
  return {
    title: `${home.name} ${score} ${away.name}：${headline ?? ''}`,
    summary: told[0] ?? '',
    paragraphs: [
      `${league.name}，${home.name}主场迎战${away.name}，最终比分${score}。`,
      ...told,
      random.pick(ODDS).replace('H', home.name),
      random.pick(match.sport === 1 ? NEXT_FOOTBALL : NEXT_BASKETBALL).replace('A', away.name),
    ],
  };
}

/**
 * H is the home team. `replace` with a string changes only the first one it finds, so a text may
 * hold the letter once; a text without it stays as it is.
 */
const ODDS = [
  '开赛前两小时H的让步没有变，水位却一路走低，资金的方向其实很早就给出来了。',
  '赛前市场更看好H，这种比赛要看的是让步之后的回报，而不是谁会赢。',
  '临场赔率几乎没有动，说明首发名单里没有意外。',
  '受伤停消息影响，H的赔率在中午有过一次跳动，晚上又回到了原位。',
];
/**
 * A is the away team, once in each text for the same reason.
 */
const NEXT_FOOTBALL = [
  'A下一轮回到主场，主力中场累积黄牌停赛，首发会有变化。',
  'A七天之内还有两场比赛，轮换不可避免，小心他们的下半场。',
  '接下来的赛程对A并不轻松，连续两个客场都是前六名的对手。',
  '主教练赛后说，A还会坚持高位防守，下一场的进球数值得留意。',
];
const NEXT_BASKETBALL = [
  'A明后两天休息，下一场主力的上场时间应该会回到正常水平。',
  'A接下来是背靠背，第二场的体能账要提前算。',
  'A的替补得分连续三场不到二十分，教练可能要换一种轮换方式。',
  '下一场对手同样喜欢快节奏，A的总分线会开得很高。',
];

/** How a match was won, W by the winner. */
const WON = [
  ['赢在最后二十分钟的体能', 'L七十分钟以后再没有回防到位，W却还能连续前插，比分就是在这时拉开的。'],
  ['中场人数决定了节奏', 'W多放了一名中场，L的后腰拿球就被夹击，整场没有传出几次像样的直塞。'],
  ['定位球又一次成为钥匙', 'W本赛季三分之一的进球来自角球和任意球，L赛前专门练过，还是没有防住前点。'],
  ['换人换来的三分', 'W下半场换上两名边锋以后，右路的传中多了一倍，L的中卫被迫一次次往外补位。'],
  ['门将救下了比赛', '比分看不出过程有多惊险：W的门将做出六次扑救，其中两次是单刀。'],
  ['高位逼抢奏效', 'L的后场出球一再失误，W的机会多数来自对方半场的抢断。'],
  ['反击只用了十秒', 'W控球不到四成，却把L压上之后留下的空当用到了极致。'],
  ['老将站了出来', 'W的队长跑动距离全队第一，关键球也是从他脚下开始的，L的年轻防线缺的正是这份沉稳。'],
  ['客场球迷唱到了最后', '看台上的声音没有停过，W的球员赛后集体谢场；L则要面对连续第三场没有零封的问题。'],
  ['战术板上的胜利', 'W中场休息时换了防守对位，L的头号射手下半场只碰到九次球。'],
];
/**
 * Each entry is a headline and one paragraph, with W for the winner and L for the loser.
 */
const WON_BASKETBALL = [
  ['内线是胜负手', 'W抢下十四个前场篮板，L的内线早早陷入犯规麻烦。'],
  ['替补阵容的二十分钟', 'W的替补贡献了三分之一的得分，L却只有五个人在打球。'],
  ['节奏快的一方笑到最后', 'W的快攻得分是对手的两倍，L退防总是慢一步。'],
  ['三分线外见真章', 'W外线命中率超过四成，L只能不停地叫暂停。'],
  ['后卫接管比赛', 'W的控卫末节自己得分，也送出五次助攻，L换了三个人都没有跟住他。'],
  ['罚球线上稳稳收下', '最后三分钟W罚球全中，L的犯规战术没有换来机会。'],
  ['防守赢得掌声', '最后五分钟L只投进两球，W的联防让对手只能在外围倒球。'],
];
/** Matches that follow each other are told in different words. */
const pickOf = (texts: string[][], { matchId }: Match, step = 0): string[] => texts[(matchId + step) % texts.length] ?? [];

function footballStory(sports: Sports, match: Match, random: Random): string[] {
  // The total decides winner and margin, while minutes and names come from the events.
  const [home, away] = sports.board(match).total;
  const events = sports.eventsOf(match);
  const scored = events.filter(event => goals(event));
  // An own goal is booked for the side that gains from it, so the player is looked up in the squad
  // of the other side. Of a name in parts only what follows the last dot is told, and an empty
  // place in the squad gives an empty name.
  const nameOf = ({ side, player = 9, type }: (typeof events)[number]): string =>
    sports
      .squad(match[type === OWN_GOAL ? (side === 'home' ? 'away' : 'home') : side])
      [player]?.name.split('·')
      .at(-1) ?? '';
  const [first, last] = [scored[0], scored.at(-1)];
  // A draw makes home the winner here, which does no harm: the texts that use these names are
  // offered only when the totals differ.
  const [winner, loser] = home >= away ? [match.home.name, match.away.name] : [match.away.name, match.home.name];
  const red = events.find(({ type }) => type === RED_CARD || type === SECOND_YELLOW);
  // A condition that fails leaves a false or missing entry, which the filter at the end drops.
  // Several may hold at once: a 1:0 by a goal in minute 85 offers the late goal and two entries of
  // WON. For match 47 those are (47 + 0) % 10 = 7 and (47 + 3) % 10 = 0.
  const about = [
    red && [
      `一张红牌改变了比赛`,
      `第${red.minute}分钟${nameOf(red)}被罚下，${match[red.side].name}少一人作战，之后的跑动距离明显落在下风。`,
    ],
    last &&
      Math.abs(home - away) === 1 &&
      last.minute > 80 && [
        `第${last.minute}分钟一锤定音`,
        `第${last.minute}分钟，${nameOf(last)}在禁区里抢到第二落点，为${match[last.side].name}打进最后一球。`,
      ],
    Math.abs(home - away) > 2 && ['差距不止在比分上', `${winner}从第一分钟就把防线推过中线，${loser}全场没有几次像样的推进。`],
    home + away === 0 && ['九十分钟没有答案', `两队加起来也没有几脚射正，定位球是唯一的机会，最后互交白卷。`],
    home === away &&
      home > 0 && ['谁都不愿意先输', `${match.home.name}和${match.away.name}都有过领先或者追平的机会，最后各取一分并不意外。`],
    first &&
      first.minute < 15 && [
        '开场一球定了调子',
        `第${first.minute}分钟${nameOf(first)}就取得进球，${match[first.side].name}可以从容地退回半场打反击。`,
      ],
    ...(home === away ? [] : [0, 3].map(step => pickOf(WON, match, step).map(text => text.replace('W', winner).replace('L', loser)))),
  ].filter(one => !!one);
  // Stays empty without goals, and the filter below then takes the paragraph out.
  const goal = scored.length > 0 ? `进球的是${scored.map(event => `${nameOf(event)}（${event.minute}分钟）`).join('、')}。` : '';
  return [...(random.pick(about) ?? ['一场平淡的比赛', '双方都把不输放在第一位。']), goal].filter(Boolean);
}

function basketballStory(sports: Sports, match: Match, random: Random): string[] {
  const { total, parts, overtimes } = sports.board(match);
  const margin = Math.abs(total[0] - total[1]);
  const [winner, loser] = total[0] > total[1] ? [match.home.name, match.away.name] : [match.away.name, match.home.name];
  // The lead within each quarter, not the running score; a quarter without a score counts as
  // level.
  const leads = parts.map(part => Math.abs((part?.[0] ?? 0) - (part?.[1] ?? 0)));
  // `indexOf` finds the first of equal leads: 3, 8, 8 and 2 give quarter 2.
  const best = leads.indexOf(Math.max(...leads)) + 1;
  // The quarter with the biggest lead and the two entries of WON_BASKETBALL need no condition, so
  // there is something to pick from whatever the score.
  const about = [
    overtimes.length > 0 && ['加时赛才分出胜负', `常规时间打平，${winner}在加时赛里多罚进几个球，${loser}的主力已经跑不动了。`],
    margin < 6 && ['最后一攻见高低', `领先在第四节换了几次手，${winner}最后两分钟没有失误。`],
    margin > 20 && ['第三节就进入垃圾时间', `${winner}净胜${margin}分，替补阵容打满了最后一节。`],
    [`第${best}节拉开的分差`, `第${best}节两队相差${Math.max(...leads)}分，比赛的走势就是在这里定下来的。`],
    ...[0, 2].map(step => pickOf(WON_BASKETBALL, match, step).map(text => text.replace('W', winner).replace('L', loser))),
  ].filter(one => !!one);
  return [...random.pick(about), `四节比分：${parts.map(part => part?.join('-')).join('，')}。`];
}

/** What is heard around a team before a match. */
export function rumourOf(sports: Sports, match: Match): { title: string; content: string; picture?: string } {
  const random = new Random(`rumour ${match.matchId}`);
  // The rumour is about the home team six times out of ten; the other team appears only as the
  // opponent.
  const [team, other] = random.chance(0.6) ? [match.home, match.away] : [match.away, match.home];
  // The two ranges don't overlap, so the rumours never name one place of the squad as two players.
  const [first, second] = [random.int(1, 6), random.int(7, 10)].map(place => sports.squad(team)[place]?.name.split('·').at(-1) ?? '');
  // Title, content and, for some, the words for a picture.
  const ofAll = [
    [`${first}提前结束训练`, `${first}在赛前最后一次合练中只跑了二十分钟就回到场边，队医说是疲劳，出场时间可能会受到限制。`, '训练现场'],
    [`${second}有望首次首发`, `主教练在分组对抗里把${second}放进了主力一边，${team.name}很可能从一开始就打得更快。`],
    [`${team.name}深夜才抵达客队酒店`, `航班延误了三个小时，${team.name}取消了原定的踩场，今天上午只安排了拉伸。`, '抵达酒店'],
    [`${first}与俱乐部谈妥续约`, `新合同将在赛后公布。${first}最近三场的状态明显回升，队友说他“又会笑了”。`, '签约仪式'],
    [`${team.name}三人感冒`, `队内有三名球员出现感冒症状，昨天没有参加合练，其中一人是主力。球队没有公布名字。`],
    [
      `${team.name}更衣室传来消息`,
      `据随队记者透露，${team.name}昨晚的战术课只讲了一件事：怎样对付${other.name}的紧逼。首发名单会有两处调整。`,
      '战术课',
    ],
  ];
  const ofFootball = [
    [
      `门票售罄，${match.home.name}主场加开看台`,
      `俱乐部昨天宣布开放上层看台，这是本赛季的第二次。上一次满场时，${match.home.name}赢了两球。`,
      '主场看台',
    ],
    [`${team.name}练了一周定位球`, `接近队伍的人士说，${team.name}这一周每天加练半小时定位球，针对的就是${other.name}防空的弱点。`],
    [`主教练考虑改变阵形`, `${team.name}在封闭训练里试了一套新的站位，${second}的位置比平时更靠前，具体要等赛前一小时的名单。`],
    [`老对手见面，火药味不小`, `上一次交手时双方共吃到六张黄牌，${first}赛后说“这次会用比分说话”。裁判组已经找两队主教练谈过话。`],
  ];
  const ofBasketball = [
    [`${team.name}加练三分`, `训练结束后${first}又留下来投了两百个三分，教练组希望用外线拉开${other.name}的联防。`, '投篮训练'],
    [`${second}改打替补`, `${team.name}想让第二阵容多一个得分点，${second}对此没有意见：“上场时间不会少。”`],
    [`${team.name}换了新的防守对位`, `封闭训练里，${first}一直在跟防${other.name}的主力后卫，看来这会是今晚的第一对位。`],
    [`两队上次见面打了加时`, `那场比赛有两名主力六犯离场，${first}说“这次要早点把比赛结束”。`],
  ];
  // Six for both sports and four of its own make ten, so the last digit of the match id chooses,
  // and ten matches with consecutive ids get ten different rumours.
  const rumours = [...ofAll, ...(match.sport === 1 ? ofFootball : ofBasketball)];
  const [title = '', content = '', picture] = pickOf(rumours, match);
  return { title, content, picture };
}
