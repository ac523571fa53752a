/** 1 football, 2 basketball. */
export type Sport = 1 | 2;

export interface League {
  id: number;
  sport: Sport;
  name: string;
  country: string;
  /** The letter under which lists group it. */
  letter: string;
  /**
   * Every team meets every other twice ("league"); ties over two matches ("legs"); one match with extra time ("cup") or with
   * penalties right after the ninety minutes ("shootout"); friendlies; best of three ("series"); groups of four and then a
   * draw of sixteen ("finals").
   */
  kind: 'league' | 'legs' | 'cup' | 'shootout' | 'friendly' | 'series' | 'finals';
  /** The hours of the day between which its matches kick off. */
  hours: [from: number, to: number];
  /** Among the leagues everybody asks for. */
  hot: boolean;
  /** 0 the leagues that lotteries offer; then the smaller ones, in football those of the clubs' other teams. */
  tier: number;
  stage: string;
  /** Basketball: minutes of a quarter. */
  quarter: number;
  /** It plays on one of so many days. */
  every: number;
  teams: Team[];
}

export interface Team {
  id: number;
  leagueId: number;
  name: string;
  logo: string;
  /** From 0 (weak) to 1. */
  strength: number;
}

interface LeagueData {
  /** Where screens know a league by its number. */
  id?: number;
  country?: string;
  kind?: League['kind'];
  hours: League['hours'];
  hot?: boolean;
  stage?: string;
  quarter?: number;
  tier?: number;
  every?: number;
  /** The teams are clubs of the leagues above. */
  ofClubs?: boolean;
  teams: string;
}

// Leagues play at the hours their countries do, so some match is on at any time of the day. Keys: letter, blank, name.
const FOOTBALL: Record<string, LeagueData> = {
  'Y 英超': {
    country: '英格兰',
    hours: [20, 24],
    hot: true,
    teams:
      '阿森纳 曼城 利物浦 切尔西 曼联 热刺 纽卡斯尔 阿斯顿维拉 布莱顿 西汉姆联 布伦特福德 富勒姆 水晶宫 伯恩茅斯 埃弗顿 诺丁汉森林 狼队 利兹联 伯恩利 桑德兰',
  },
  'X 西甲': {
    country: '西班牙',
    hours: [0, 4],
    hot: true,
    teams:
      '皇家马德里 巴塞罗那 马德里竞技 毕尔巴鄂竞技 皇家社会 皇家贝蒂斯 比利亚雷亚尔 瓦伦西亚 塞维利亚 赫罗纳 奥萨苏纳 塞尔塔 巴列卡诺 马洛卡 赫塔菲 阿拉维斯 西班牙人 莱万特 埃尔切 皇家奥维耶多',
  },
  'D 德甲': {
    country: '德国',
    hours: [21, 24],
    hot: true,
    teams:
      '拜仁慕尼黑 多特蒙德 勒沃库森 莱比锡红牛 法兰克福 斯图加特 弗赖堡 霍芬海姆 美因茨 沃尔夫斯堡 云达不莱梅 奥格斯堡 门兴格拉德巴赫 柏林联合 圣保利 海登海姆 科隆 汉堡',
  },
  'Y 意甲': {
    country: '意大利',
    hours: [1, 5],
    hot: true,
    teams:
      '国际米兰 那不勒斯 尤文图斯 AC米兰 亚特兰大 罗马 拉齐奥 佛罗伦萨 博洛尼亚 都灵 乌迪内斯 热那亚 科莫 维罗纳 卡利亚里 帕尔马 莱切 萨索洛 比萨 克雷莫纳',
  },
  'F 法甲': {
    country: '法国',
    hours: [2, 6],
    hot: true,
    teams: '巴黎圣日耳曼 马赛 摩纳哥 里尔 里昂 尼斯 朗斯 雷恩 斯特拉斯堡 布雷斯特 图卢兹 南特 欧塞尔 昂热 勒阿弗尔 洛里昂 梅斯 巴黎FC',
  },
  'Z 中超': {
    country: '中国',
    hours: [15, 20],
    hot: true,
    teams:
      '上海海港 上海申花 成都蓉城 北京国安 山东泰山 天津津门虎 浙江队 武汉三镇 青岛西海岸 青岛海牛 河南队 大连英博 云南玉昆 深圳新鹏城 重庆铜梁龙 辽宁铁人',
  },
  'R 日职联': {
    country: '日本',
    hours: [12, 17],
    teams:
      '神户胜利船 鹿岛鹿角 广岛三箭 町田泽维亚 浦和红钻 大阪钢巴 大阪樱花 川崎前锋 横滨水手 名古屋鲸八 FC东京 京都不死鸟 柏太阳神 清水鼓动 福冈黄蜂 冈山绿雉 东京绿茵 新潟天鹅 湘南海洋 横滨FC',
  },
  'H 韩K联': {
    country: '韩国',
    hours: [14, 19],
    teams: '全北现代 蔚山HD 浦项制铁 首尔FC 江原FC 水原FC 大田市民 金泉尚武 光州FC 济州SK 大邱FC 安养FC',
  },
  'A 澳超': {
    country: '澳大利亚',
    hours: [11, 16],
    teams:
      '墨尔本城 墨尔本胜利 悉尼FC 西悉尼流浪者 奥克兰FC 惠灵顿凤凰 布里斯班狮吼 珀斯光荣 阿德莱德联 中央海岸水手 纽卡斯尔喷气机 麦克阿瑟FC',
  },
  'B 巴甲': {
    country: '巴西',
    hours: [5, 10],
    teams:
      '弗拉门戈 帕尔梅拉斯 博塔弗戈 圣保罗 科林蒂安 桑托斯 弗鲁米嫩塞 格雷米奥 巴西国际 米内罗竞技 克鲁塞罗 巴伊亚 福塔莱萨 布拉甘蒂诺红牛 瓦斯科达伽马 维多利亚 青年体育 塞阿拉 累西腓体育 米拉索尔',
  },
  'A 阿甲': {
    country: '阿根廷',
    hours: [4, 9],
    teams:
      '博卡青年 河床 竞技俱乐部 独立队 圣洛伦索 拉普拉塔大学生 拉普拉塔体操击剑 萨斯菲尔德 拉努斯 塔勒瑞斯 罗萨里奥中央 纽维尔老男孩 飓风 班菲尔德 防御与正义 阿根廷青年人 门多萨独立里瓦达维亚 圣地亚哥德尔埃斯特罗中央 里奥夸尔托大学生体育协会 图库曼竞技',
  },
  'M 美职联': {
    country: '美国',
    hours: [7, 12],
    teams:
      '迈阿密国际 洛杉矶FC 洛杉矶银河 西雅图海湾人 哥伦布机员 辛辛那提FC 纽约城 纽约红牛 费城联合 亚特兰大联 奥兰多城 纳什维尔 夏洛特FC 芝加哥火焰 明尼苏达联 波特兰伐木者 温哥华白浪 多伦多FC 圣迭戈FC 奥斯汀FC',
  },
  'M 墨超': {
    country: '墨西哥',
    hours: [8, 13],
    teams:
      '墨西哥美洲 蓝十字 老虎大学 蒙特雷 托卢卡 瓜达拉哈拉 帕丘卡 莱昂 美洲狮 圣托斯拉古纳 阿特拉斯 蒂华纳 内卡萨 克雷塔罗 普埃布拉 华雷斯',
  },
  'O 欧冠': {
    hours: [18, 24],
    kind: 'legs',
    hot: true,
    stage: '1/8决赛',
    teams:
      '本菲卡 波尔图 葡萄牙体育 布拉加 阿贾克斯 埃因霍温 费耶诺德 布鲁日 安德莱赫特 凯尔特人 格拉斯哥流浪者 加拉塔萨雷 费内巴切 萨尔茨堡红牛 哥本哈根 布拉格斯巴达',
  },
  'J 解放者杯': {
    hours: [6, 11],
    kind: 'legs',
    stage: '附加赛',
    teams:
      '佩纳罗尔 蒙得维的亚民族 科洛科洛 智利大学 亚松森奥林匹亚 自由队 国民竞技 百万富翁 基多体育大学 瓜亚基尔巴塞罗那 利马联盟 水晶竞技',
  },
  'Y 亚冠精英': {
    hours: [0, 6],
    kind: 'cup',
    stage: '第二轮',
    teams: '利雅得新月 利雅得胜利 吉达联合 吉达国民 萨德 杜海勒 艾因 迪拜青年国民 德黑兰独立 波斯波利斯 塔什干棉农 纳萨夫',
  },
  'Y 英联杯': {
    country: '英格兰',
    hours: [13, 20],
    kind: 'shootout',
    stage: '第二轮',
    teams:
      '伯明翰 布里斯托城 考文垂 德比郡 赫尔城 伊普斯维奇 米尔沃尔 诺维奇 普雷斯顿 谢菲尔德联 斯托克城 沃特福德 西布罗姆维奇 雷克瑟姆 布莱克本 米德尔斯堡',
  },
  'G 国际友谊': {
    hours: [0, 24],
    kind: 'friendly',
    teams:
      '中国 日本 韩国 澳大利亚 巴西 阿根廷 法国 英格兰 德国 西班牙 葡萄牙 荷兰 比利时 克罗地亚 摩洛哥 塞内加尔 美国 墨西哥 乌拉圭 哥伦比亚 波斯尼亚和黑塞哥维那 特立尼达和多巴哥 圣文森特和格林纳丁斯 巴布亚新几内亚',
  },
  'S 世俱杯': {
    hours: [14, 17],
    kind: 'cup',
    hot: true,
    stage: '小组赛',
    every: 3,
    ofClubs: true,
    teams:
      '曼城 切尔西 皇家马德里 马德里竞技 拜仁慕尼黑 多特蒙德 国际米兰 尤文图斯 巴黎圣日耳曼 弗拉门戈 帕尔梅拉斯 弗鲁米嫩塞 博卡青年 河床 拉普拉塔体操击剑 圣地亚哥德尔埃斯特罗中央',
  },
  'A 埃及超': {
    country: '埃及',
    hours: [20, 24],
    teams: '开罗国民 扎马雷克 金字塔 马斯里 伊斯梅利 海岸护卫 亚历山大联合 恩比 切拉米卡 国民银行 现代体育 穆卡维隆',
  },
  'S 世界杯': {
    hours: [18, 24],
    kind: 'finals',
    hot: true,
    every: 2,
    teams:
      '阿根廷 法国 西班牙 英格兰 巴西 葡萄牙 荷兰 德国 比利时 意大利 克罗地亚 乌拉圭 摩洛哥 哥伦比亚 日本 美国 墨西哥 瑞士 塞内加尔 丹麦 韩国 澳大利亚 厄瓜多尔 奥地利 尼日利亚 埃及 波兰 加拿大 突尼斯 波斯尼亚和黑塞哥维那 中国 新西兰',
  },
};

const BASKETBALL: Record<string, LeagueData> = {
  'N NBA': {
    id: 398,
    country: '美国',
    hours: [6, 13],
    hot: true,
    quarter: 12,
    teams:
      '凯尔特人 尼克斯 76人 篮网 猛龙 骑士 雄鹿 步行者 公牛 活塞 热火 魔术 老鹰 黄蜂 奇才 雷霆 掘金 森林狼 爵士 开拓者 湖人 快船 勇士 太阳 国王 独行侠 火箭 马刺 灰熊 鹈鹕',
  },
  'C CBA': {
    country: '中国',
    hours: [15, 21],
    hot: true,
    quarter: 12,
    teams: '辽宁 广东 新疆 浙江 广厦 上海 山东 山西 北京 北控 青岛 深圳 广州 同曦 江苏 福建 四川 吉林 宁波 天津',
  },
  'O 欧篮联': {
    country: '欧洲',
    hours: [0, 6],
    teams:
      '皇家马德里 巴塞罗那 帕纳辛奈科斯 奥林匹亚科斯 费内巴切 安纳多卢埃菲斯 摩纳哥 巴黎篮球 拜仁慕尼黑 阿瓦士 米兰 博洛尼亚维图斯 考纳斯萨基列斯 贝尔格莱德游击队 贝尔格莱德红星 特拉维夫马卡比 特拉维夫夏普尔 瓦伦西亚',
  },
  'R 日B联赛': {
    country: '日本',
    hours: [12, 18],
    teams: '宇都宫皇者 千叶喷射机 东京电击 琉球黄金国王 川崎勇者雷霆 三远新凤凰 名古屋钻石海豚 广岛蜻蜓 岛根魔术 群马起重机雷霆',
  },
  'T 土篮超': {
    country: '土耳其',
    hours: [20, 24],
    teams: '加拉塔萨雷 贝西克塔斯 巴赫切谢希尔 卡尔希亚卡 托法斯 图尔克电信 布尔萨体育 梅尔辛 曼尼萨 佩特基姆',
  },
  'D 德篮甲': {
    country: '德国',
    hours: [0, 5],
    teams: '柏林阿尔巴 乌尔姆 波恩 汉堡塔 奥尔登堡 维尔茨堡 班贝格 路德维希堡 开姆尼茨 不伦瑞克',
  },
  'B 巴西NBB': {
    tier: 1,
    country: '巴西',
    hours: [4, 11],
    teams: '弗朗卡 弗拉门戈 圣保罗 包鲁 米纳斯 巴西利亚 科林蒂安 莫吉 帕托 南卡希亚斯',
  },
  'P 菲律宾PBA': {
    country: '菲律宾',
    hours: [10, 16],
    quarter: 12,
    teams: '生力啤酒人 马格诺利亚 巴朗盖精灵 马尼拉闪电 雨或晴 凤凰燃料 北港电池 黑水精英 特拉菲尔玛 康弗奇',
  },
  'W WCBA': {
    country: '中国',
    hours: [18, 24],
    teams: '四川女篮 内蒙古女篮 浙江女篮 江苏女篮 广东女篮 山西女篮 新疆女篮 北京女篮 上海女篮 石家庄女篮',
  },
  'A 澳NBL': {
    country: '澳大利亚',
    hours: [11, 17],
    kind: 'series',
    stage: '季后赛',
    teams: '悉尼国王 墨尔本联 珀斯野猫 伊拉瓦拉老鹰 阿德莱德36人 塔斯马尼亚蚁 东南墨尔本凤凰 新西兰破坏者',
  },
  'L 篮球世界杯': {
    hours: [14, 20],
    kind: 'finals',
    hot: true,
    every: 2,
    teams:
      '美国 西班牙 塞尔维亚 德国 法国 加拿大 澳大利亚 立陶宛 斯洛文尼亚 意大利 希腊 拉脱维亚 巴西 阿根廷 波多黎各 多米尼加 黑山 芬兰 波兰 土耳其 捷克 格鲁吉亚 新西兰 日本 中国 菲律宾 南苏丹 安哥拉 埃及 佛得角 约旦 黎巴嫩',
  },
};

/** The clubs' other teams, which fill the day's list: league and team names are made from the first teams'. */
const TIERS = ['', 'U21', '女足', 'U19', '预备队'];

const clubs = new Map<string, Team>();
export const LEAGUES: League[] = [...build(1, FOOTBALL, 0, 1), ...build(2, BASKETBALL, 0, 901)];
for (let tier = 1; tier < TIERS.length; tier++) {
  LEAGUES.push(...build(1, FOOTBALL, tier, 1).filter(league => league.kind === 'league'));
}

function build(sport: Sport, data: Record<string, LeagueData>, tier: number, firstId: number): League[] {
  return Object.entries(data).map(([key, league], place) => {
    const [letter = '', name = ''] = key.split(' ');
    const id = league.id ?? firstId + place + tier * 100;
    const suffix = TIERS[tier] ?? '';
    return {
      id,
      sport,
      name: tier ? `${league.country ?? ''}${suffix}联赛` : name,
      country: league.country ?? '国际',
      letter,
      kind: league.kind ?? 'league',
      hours: league.hours,
      hot: !tier && !!league.hot,
      tier: tier || (league.tier ?? 0),
      stage: league.stage ?? '',
      quarter: league.quarter ?? 10,
      every: league.every ?? 1,
      teams: league.teams.split(' ').map((name, index, { length }) => {
        const known = league.ofClubs && clubs.get(name);
        if (known) return known;
        const team = {
          id: id * 100 + index,
          leagueId: id,
          name: name + suffix,
          logo: `/pictures/crest/${id * 100 + index}.svg`,
          // The lists above begin with the strong ones; other tiers are as mixed as life.
          strength: tier ? ((index * 7 + tier * 5) % length) / length : 1 - index / length,
        };
        if (sport === 1) clubs.set(team.name, team);
        return team;
      }),
    };
  });
}
