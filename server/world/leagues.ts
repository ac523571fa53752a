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
   * Every team meets every other ("league"), in basketball with play-offs; ties over two matches ("legs"); one match with extra
   * time ("cup") or with penalties right after the ninety minutes ("shootout"); friendlies; groups of four and then a draw ("finals").
   */
  kind: 'league' | 'legs' | 'cup' | 'shootout' | 'friendly' | 'finals';
  /** The hours of the day between which its matches kick off. */
  hours: [from: number, to: number];
  /** Among the leagues everybody asks for. */
  hot: boolean;
  /** 0 the leagues that lotteries offer; then the smaller ones, those of the clubs' other teams. */
  tier: number;
  /** Basketball: minutes of a quarter. */
  quarter: number;
  calendar: Calendar;
  teams: Team[];
}

/** When a league plays. */
export interface Calendar {
  /** The day of every year after which a season begins, or the first days of cups that aren't held every year. */
  begins: string | string[];
  /** A league's rounds lie in so many weeks. */
  weeks: number;
  /** How often its teams meet. */
  times: number;
  /** A cup's days from one round to the next. */
  days: number;
  /** On which its seasons begin, 0 for Sunday; football's rounds begin on the same. */
  weekday: number;
  /** All teams of a cup play some rounds first, and the better half goes on. */
  table: boolean;
  /** Rounds before those that count. */
  preseason: number;
  /** How many teams go on after a league, and over how many games. */
  playOffs: number;
  bestOf: number;
}

export interface Team {
  id: number;
  /** Where it was named first: for a club its league. */
  leagueId: number;
  name: string;
  /** Where most of its players come from. */
  country: string;
  logo: string;
  /** From 0 (weak) to 1. */
  strength: number;
}

interface LeagueData extends Partial<Omit<Calendar, 'begins' | 'weekday'>> {
  begins: Calendar['begins'];
  /** Where screens know a league by its number. */
  id?: number;
  country?: string;
  kind?: League['kind'];
  hours: League['hours'];
  hot?: boolean;
  quarter?: number;
  tier?: number;
  /** Plays in the middle of the week: for leagues whose clubs are in no cup. */
  midweek?: boolean;
  /** A league of clubs that play in others too. Those of cups always do when a league has them. */
  ofClubs?: boolean;
  /** The clubs have no other teams. */
  oneTier?: boolean;
  teams: string;
}

/** The youth of all countries, who play somewhere at any hour. */
const youth = (team: string): string =>
  `巴西 阿根廷 法国 西班牙 英格兰 德国 葡萄牙 荷兰 意大利 比利时 克罗地亚 乌拉圭 哥伦比亚 墨西哥 美国 日本 韩国 中国 澳大利亚 伊朗 塞内加尔 摩洛哥 尼日利亚 加纳 埃及 喀麦隆 科特迪瓦 阿尔及利亚 突尼斯 马里 南非 赞比亚 肯尼亚 安哥拉 瑞士 奥地利 丹麦 瑞典 挪威 芬兰 冰岛 爱尔兰 苏格兰 威尔士 波兰 捷克 斯洛伐克 匈牙利 罗马尼亚 保加利亚 塞尔维亚 黑山 斯洛文尼亚 希腊 土耳其 以色列 格鲁吉亚 亚美尼亚 乌克兰 拉脱维亚 立陶宛 爱沙尼亚 加拿大 哥斯达黎加 巴拿马 洪都拉斯 牙买加 古巴 多米尼加 波多黎各 智利 秘鲁 厄瓜多尔 巴拉圭 玻利维亚 委内瑞拉 新西兰 斐济 印度 泰国 越南 印度尼西亚 马来西亚 菲律宾 新加坡 乌兹别克斯坦 哈萨克斯坦 卡塔尔 阿联酋 沙特阿拉伯 伊拉克 约旦 黎巴嫩 巴林 阿曼 科威特`.replace(
    /(?= |$)/g,
    team,
  );

// Leagues play at the hours and in the months that their countries do, so something is on at any time. New ones go to the end, since
// their place is their number. Keys: letter, blank, name.
// prettier-ignore
const FOOTBALL: Record<string, LeagueData> = {
  'Y 英超': { country: '英格兰', begins: '08-14', weeks: 40, hours: [20, 24], hot: true, teams: '阿森纳 曼城 利物浦 切尔西 曼联 热刺 纽卡斯尔 阿斯顿维拉 布莱顿 西汉姆联 布伦特福德 富勒姆 水晶宫 伯恩茅斯 埃弗顿 诺丁汉森林 狼队 利兹联 伯恩利 桑德兰' },
  'X 西甲': { country: '西班牙', begins: '08-14', weeks: 40, hours: [0, 4], hot: true, teams: '皇家马德里 巴塞罗那 马德里竞技 毕尔巴鄂竞技 皇家社会 皇家贝蒂斯 比利亚雷亚尔 瓦伦西亚 塞维利亚 赫罗纳 奥萨苏纳 塞尔塔 巴列卡诺 马洛卡 赫塔菲 阿拉维斯 西班牙人 莱万特 埃尔切 皇家奥维耶多' },
  'D 德甲': { country: '德国', begins: '08-21', weeks: 37, hours: [21, 24], hot: true, teams: '拜仁慕尼黑 多特蒙德 勒沃库森 莱比锡红牛 法兰克福 斯图加特 弗赖堡 霍芬海姆 美因茨 沃尔夫斯堡 云达不莱梅 奥格斯堡 门兴格拉德巴赫 柏林联合 圣保利 海登海姆 科隆 汉堡' },
  'Y 意甲': { country: '意大利', begins: '08-21', weeks: 39, hours: [1, 5], hot: true, teams: '国际米兰 那不勒斯 尤文图斯 AC米兰 亚特兰大 罗马 拉齐奥 佛罗伦萨 博洛尼亚 都灵 乌迪内斯 热那亚 科莫 维罗纳 卡利亚里 帕尔马 莱切 萨索洛 比萨 克雷莫纳' },
  'F 法甲': { country: '法国', begins: '08-14', weeks: 38, hours: [2, 6], hot: true, teams: '巴黎圣日耳曼 马赛 摩纳哥 里尔 里昂 尼斯 朗斯 雷恩 斯特拉斯堡 布雷斯特 图卢兹 南特 欧塞尔 昂热 勒阿弗尔 洛里昂 梅斯 巴黎FC' },
  'Z 中超': { country: '中国', begins: '02-26', weeks: 37, hours: [15, 20], hot: true, teams: '上海海港 上海申花 成都蓉城 北京国安 山东泰山 天津津门虎 浙江队 武汉三镇 青岛西海岸 青岛海牛 河南队 大连英博 云南玉昆 深圳新鹏城 重庆铜梁龙 辽宁铁人' },
  'R 日职联': { country: '日本', begins: '02-12', weeks: 42, hours: [12, 17], teams: '神户胜利船 鹿岛鹿角 广岛三箭 町田泽维亚 浦和红钻 大阪钢巴 大阪樱花 川崎前锋 横滨水手 名古屋鲸八 FC东京 京都不死鸟 柏太阳神 清水鼓动 福冈黄蜂 冈山绿雉 东京绿茵 新潟天鹅 湘南海洋 横滨FC' },
  'H 韩K联': { country: '韩国', begins: '02-26', weeks: 38, times: 3, hours: [14, 19], teams: '全北现代 蔚山HD 浦项制铁 首尔FC 江原FC 水原FC 大田市民 金泉尚武 光州FC 济州SK 大邱FC 安养FC' },
  'A 澳超': { country: '澳大利亚', begins: '10-09', weeks: 33, times: 3, hours: [11, 16], teams: '墨尔本城 墨尔本胜利 悉尼FC 西悉尼流浪者 奥克兰FC 惠灵顿凤凰 布里斯班狮吼 珀斯光荣 阿德莱德联 中央海岸水手 纽卡斯尔喷气机 麦克阿瑟FC' },
  'B 巴甲': { country: '巴西', begins: '01-28', weeks: 44, hours: [5, 10], teams: '弗拉门戈 帕尔梅拉斯 博塔弗戈 圣保罗 科林蒂安 桑托斯 弗鲁米嫩塞 格雷米奥 巴西国际 米内罗竞技 克鲁塞罗 巴伊亚 福塔莱萨 布拉甘蒂诺红牛 瓦斯科达伽马 维多利亚 青年体育 塞阿拉 累西腓体育 米拉索尔' },
  'A 阿甲': { country: '阿根廷', begins: '01-22', weeks: 45, hours: [4, 9], teams: '博卡青年 河床 竞技俱乐部 独立队 圣洛伦索 拉普拉塔大学生 体操击剑 萨斯菲尔德 拉努斯 塔勒瑞斯 罗萨里奥中央 纽维尔老男孩 飓风 班菲尔德 防御与正义 阿根廷青年人 门多萨独立里瓦达维亚 圣地亚哥德尔埃斯特罗中央 里奥夸尔托大学生体育协会 图库曼竞技' },
  'M 美职联': { country: '美国', begins: '02-20', weeks: 38, midweek: true, hours: [7, 12], teams: '迈阿密国际 洛杉矶FC 洛杉矶银河 西雅图海湾人 哥伦布机员 辛辛那提FC 纽约城 纽约红牛 费城联合 亚特兰大联 奥兰多城 纳什维尔 夏洛特FC 芝加哥火焰 明尼苏达联 波特兰伐木者 温哥华白浪 多伦多FC 圣迭戈FC 奥斯汀FC' },
  'M 墨超': { country: '墨西哥', begins: '07-10', weeks: 44, midweek: true, hours: [8, 13], teams: '墨西哥美洲 蓝十字 老虎大学 蒙特雷 托卢卡 瓜达拉哈拉 帕丘卡 莱昂 美洲狮 圣托斯拉古纳 阿特拉斯 蒂华纳 内卡萨 克雷塔罗 普埃布拉 华雷斯' },
  'O 欧冠': { kind: 'legs', table: true, begins: '09-15', days: 21, hours: [0, 5], hot: true, teams: '皇家马德里 巴塞罗那 马德里竞技 毕尔巴鄂竞技 比利亚雷亚尔 利物浦 阿森纳 曼城 切尔西 热刺 纽卡斯尔 拜仁慕尼黑 勒沃库森 多特蒙德 法兰克福 国际米兰 那不勒斯 尤文图斯 亚特兰大 巴黎圣日耳曼 马赛 摩纳哥 埃因霍温 阿贾克斯 葡萄牙体育 本菲卡 布鲁日 圣吉罗斯 加拉塔萨雷 奥林匹亚科斯 哥本哈根 布拉格斯拉维亚' },
  'J 解放者杯': { kind: 'legs', begins: '03-30', days: 28, hours: [6, 11], teams: '弗拉门戈 帕尔梅拉斯 博塔弗戈 圣保罗 巴西国际 河床 博卡青年 竞技俱乐部 拉普拉塔大学生 佩纳罗尔 蒙得维的亚民族 玻利瓦尔 亚松森奥林匹亚 自由队 基多体育大学 利马联盟' },
  'Y 亚冠精英': { kind: 'cup', table: true, begins: '09-14', days: 21, hours: [18, 24], teams: '上海海港 上海申花 成都蓉城 神户胜利船 广岛三箭 町田泽维亚 蔚山HD 首尔FC 江原FC 墨尔本城 利雅得新月 吉达联合 吉达国民 萨德 迪拜青年国民 布里兰联' },
  'Y 英联杯': { country: '英格兰', kind: 'shootout', begins: '09-21', days: 35, hours: [2, 5], teams: '曼城 利物浦 阿森纳 曼联 切尔西 热刺 纽卡斯尔 阿斯顿维拉 布莱顿 水晶宫 富勒姆 布伦特福德 埃弗顿 西汉姆联 诺丁汉森林 利兹联' },
  'G 国际友谊': { kind: 'friendly', begins: '01-01', days: 12, hours: [0, 24], teams: '中国 日本 韩国 澳大利亚 巴西 阿根廷 法国 英格兰 德国 西班牙 葡萄牙 荷兰 比利时 克罗地亚 摩洛哥 塞内加尔 美国 墨西哥 乌拉圭 哥伦比亚 波斯尼亚和黑塞哥维那 特立尼达和多巴哥 圣文森特和格林纳丁斯 巴布亚新几内亚' },
  'S 世俱杯': { kind: 'finals', begins: ['2017-06-13', '2021-06-15', '2025-06-14', '2029-06-15'], days: 4, hours: [14, 17], teams: '曼城 切尔西 皇家马德里 马德里竞技 拜仁慕尼黑 多特蒙德 国际米兰 尤文图斯 巴黎圣日耳曼 弗拉门戈 帕尔梅拉斯 弗鲁米嫩塞 博卡青年 河床 体操击剑 圣地亚哥德尔埃斯特罗中央' },
  'A 埃及超': { country: '埃及', begins: '08-07', weeks: 42, times: 3, midweek: true, hours: [20, 24], teams: '开罗国民 扎马雷克 金字塔 马斯里 伊斯梅利 海岸护卫 亚历山大联合 恩比 切拉米卡 国民银行 现代体育 穆卡维隆' },
  'S 世界杯': { kind: 'finals', begins: ['2014-06-12', '2018-06-14', '2022-11-20', '2026-06-11', '2030-06-13', '2034-06-15'], days: 4, hours: [18, 24], hot: true, teams: '阿根廷 法国 西班牙 英格兰 巴西 葡萄牙 荷兰 德国 比利时 意大利 克罗地亚 乌拉圭 摩洛哥 哥伦比亚 日本 美国 墨西哥 瑞士 塞内加尔 丹麦 韩国 澳大利亚 厄瓜多尔 奥地利 尼日利亚 埃及 波兰 加拿大 突尼斯 波斯尼亚和黑塞哥维那 中国 新西兰' },
  'Y 英冠': { oneTier: true, midweek: true, country: '英格兰', begins: '08-07', weeks: 46, hours: [19, 24], teams: '伯明翰 布里斯托城 考文垂 德比郡 赫尔城 伊普斯维奇 米尔沃尔 诺维奇 普雷斯顿 谢菲尔德联 斯托克城 沃特福德 西布罗姆维奇 雷克瑟姆 布莱克本 米德尔斯堡 莱斯特城 南安普顿 女王公园巡游者 斯旺西 朴次茅斯 牛津联 查尔顿 谢周三' },
  'X 西乙': { oneTier: true, midweek: true, country: '西班牙', begins: '08-14', weeks: 42, hours: [1, 5], teams: '拉科鲁尼亚 桑坦德竞技 拉斯帕尔马斯 卡斯特利翁 莱加内斯 巴拉多利德 阿尔梅里亚 加的斯 格拉纳达 马拉加 希洪竞技 萨拉戈萨 韦斯卡 布尔戈斯 科尔多瓦 米兰德斯 埃瓦尔 阿尔瓦塞特 休达 安道尔 莱昂文化 皇家社会B队' },
  'H 荷甲': { country: '荷兰', begins: '08-07', weeks: 39, hours: [18, 23], teams: '埃因霍温 阿贾克斯 费耶诺德 阿尔克马尔 乌德勒支 特温特 奈梅亨 格罗宁根 海伦芬 鹿特丹斯巴达 前进之鹰 福图纳 兹沃勒 赫拉克勒斯 布雷达 沃伦丹 精英队 泰尔斯达' },
  'P 葡超': { country: '葡萄牙', begins: '08-07', weeks: 40, hours: [2, 6], teams: '葡萄牙体育 本菲卡 波尔图 布拉加 吉马良斯 法马利康 摩里伦斯 吉尔维森特 阿罗卡 里奥阿维 埃斯托里尔 圣克拉拉 卡萨皮亚 马德拉民族 阿玛多拉之星 通德拉 阿威斯 阿尔维卡' },
  'T 土超': { country: '土耳其', begins: '08-07', weeks: 40, hours: [21, 24], teams: '加拉塔萨雷 费内巴切 贝西克塔斯 特拉布宗体育 伊斯坦布尔巴萨克 萨姆松体育 戈兹特佩 加济安泰普 里泽体育 安塔利亚体育 科尼亚体育 开塞利体育 阿兰亚体育 卡斯帕萨 艾于普体育 卡拉古吕克 根奇勒比利吉 科贾埃利体育' },
  'S 苏超': { country: '苏格兰', begins: '08-07', weeks: 39, times: 3, hours: [19, 23], teams: '凯尔特人 格拉斯哥流浪者 哈茨 希伯尼安 阿伯丁 邓迪联 邓迪 圣米伦 马瑟韦尔 基尔马诺克 福尔柯克 利文斯顿' },
  'B 比甲': { country: '比利时', begins: '08-07', weeks: 38, hours: [0, 4], teams: '布鲁日 圣吉罗斯 安德莱赫特 亨克 安特卫普 根特 标准列日 梅赫伦 韦斯特洛 沙勒罗瓦 圣图尔登 鲁汶 登德尔 色格拉布鲁日 拉卢维耶尔 瓦雷赫姆' },
  'S 沙特联': { country: '沙特阿拉伯', begins: '08-21', weeks: 38, hours: [22, 24], teams: '利雅得新月 利雅得胜利 吉达联合 吉达国民 卡迪西亚 利雅得青年人 达曼协定 布赖代合作 费哈 法塔赫 哈萨征服 海吉 哈里吉 纳季马 达马克 欧赫杜德 拉斯决心 塔伊夫' },
  'G 哥斯甲': { country: '哥斯达黎加', begins: '07-17', weeks: 45, times: 3, midweek: true, hours: [6, 12], teams: '萨普里萨 阿拉胡埃伦斯 埃雷迪亚诺 卡塔赫纳人 圣卡洛斯 利比里亚 蓬塔雷纳斯 佩雷斯塞莱东 瓜纳卡斯特卡 圣何塞竞技' },
  'G 哥伦甲': { country: '哥伦比亚', begins: '01-15', weeks: 47, midweek: true, hours: [6, 11], teams: '国民竞技 百万富翁 卡利美洲 麦德林独立 巴兰基亚青年 圣菲独立 托利马体育 帕斯托体育 布卡拉曼加 卡利体育 佩雷拉体育 昂塞卡尔达斯 马格达莱纳联 福塔雷萨CEIF 恩维加多 里奥内格罗之鹰' },
  'Z 智利甲': { country: '智利', begins: '01-29', weeks: 44, midweek: true, hours: [5, 10], teams: '科洛科洛 智利大学 天主大学 科金博联 帕莱斯蒂诺 奥希金斯 乌尼奥拉卡莱拉 科布雷萨尔 纽布伦斯 维尼亚德尔马 瓦奇帕托 奥达克斯意大利人 西班牙联合 利马切 塞雷纳体育 伊基克体育' },
  'Z 中甲': { oneTier: true, midweek: true, country: '中国', begins: '03-12', weeks: 34, hours: [14, 20], teams: '长春亚泰 梅州客家 沧州雄狮 石家庄功夫 南京城市 苏州东吴 南通支云 广东广州豹 延边龙鼎 大连鲲城 陕西联合 佛山南狮 上海嘉定汇龙 青岛红狮 定南赣联 无锡吴钩' },
  'R 瑞典超': { country: '瑞典', begins: '03-26', weeks: 33, midweek: true, hours: [20, 24], teams: '马尔默 哈马比 佐加顿斯 哥德堡 AIK索尔纳 埃尔夫斯堡 赫根 米亚尔比 诺科平 索尔纳天狼星 布洛马波卡纳 哈尔姆斯塔德 代格福什 加尔斯 厄格里特 韦斯特罗斯' },
  'T 泰超': { country: '泰国', begins: '08-14', weeks: 38, hours: [17, 21], teams: '布里兰联 曼谷联 巴吞联 素可泰 清莱联 叻丕府 武里南城 泰港 拉玛尼 乌泰他尼 甘加那布里 春武里 呵叻 苏攀武里 素林城 碧武里' },
  'D 德乙': { oneTier: true, midweek: true, country: '德国', begins: '08-07', weeks: 40, hours: [18, 23], teams: '沙尔克04 帕德博恩 柏林赫塔 凯泽斯劳滕 汉诺威96 达姆施塔特 埃弗斯堡 纽伦堡 波鸿 基尔 杜塞尔多夫 马格德堡 卡尔斯鲁厄 德累斯顿 比勒费尔德 菲尔特 布伦瑞克 明斯特' },
  'Y 意乙': { oneTier: true, midweek: true, country: '意大利', begins: '08-21', weeks: 40, hours: [22, 24], teams: '威尼斯 巴勒莫 桑普多利亚 蒙扎 恩波利 切塞纳 巴里 弗罗西诺内 斯佩齐亚 摩德纳 雷吉亚纳 卡坦扎罗 南蒂罗尔 卡拉雷塞 尤维斯塔比亚 曼托瓦 佩斯卡拉 阿维利诺 帕多瓦 恩特拉' },
  'Z 足协杯': { country: '中国', kind: 'cup', begins: '04-13', days: 35, hours: [15, 20], teams: '上海海港 上海申花 成都蓉城 北京国安 山东泰山 天津津门虎 浙江队 武汉三镇 青岛西海岸 河南队 大连英博 云南玉昆 青岛海牛 深圳新鹏城 重庆铜梁龙 辽宁铁人' },
  'G 国王杯': { country: '西班牙', kind: 'cup', begins: '11-02', days: 35, hours: [2, 5], teams: '皇家马德里 巴塞罗那 马德里竞技 毕尔巴鄂竞技 皇家社会 皇家贝蒂斯 比利亚雷亚尔 瓦伦西亚 塞维利亚 赫罗纳 奥萨苏纳 马洛卡 塞尔塔 赫塔菲 西班牙人 巴列卡诺' },
  'O 欧洲杯': { kind: 'finals', begins: ['2016-06-10', '2021-06-11', '2024-06-14', '2028-06-09', '2032-06-11'], days: 4, hours: [18, 24], teams: '德国 西班牙 英格兰 法国 葡萄牙 意大利 荷兰 比利时 克罗地亚 瑞士 丹麦 奥地利 土耳其 波兰 塞尔维亚 匈牙利' },
  'Y 亚洲杯': { kind: 'finals', begins: ['2015-01-09', '2019-01-05', '2024-01-12', '2027-01-07', '2031-01-10'], days: 4, hours: [18, 24], teams: '日本 伊朗 韩国 澳大利亚 沙特阿拉伯 卡塔尔 伊拉克 乌兹别克斯坦 约旦 阿联酋 中国 巴林 阿曼 泰国 越南 印度尼西亚' },
  'G 国青友谊赛': { kind: 'friendly', begins: '01-01', days: 3, hours: [0, 24], teams: youth('青年') },
};

// prettier-ignore
const BASKETBALL: Record<string, LeagueData> = {
  'N NBA': { id: 398, country: '美国', begins: '10-18', weeks: 26, preseason: 2, playOffs: 16, bestOf: 7, hours: [6, 12], hot: true, quarter: 12, oneTier: true, teams: '凯尔特人 尼克斯 76人 篮网 猛龙 骑士 雄鹿 步行者 公牛 活塞 热火 魔术 老鹰 黄蜂 奇才 雷霆 掘金 森林狼 爵士 开拓者 湖人 快船 勇士 太阳 国王 独行侠 火箭 马刺 灰熊 鹈鹕' },
  'C CBA': { country: '中国', begins: '10-10', weeks: 28, playOffs: 8, bestOf: 5, hours: [15, 21], hot: true, quarter: 12, teams: '辽宁 广东 新疆 浙江 广厦 上海 山东 山西 北京 北控 青岛 深圳 广州 同曦 江苏 福建 四川 吉林 宁波 天津' },
  'O 欧篮联': { country: '欧洲', ofClubs: true, begins: '09-29', weeks: 30, playOffs: 8, bestOf: 5, hours: [0, 6], teams: '皇家马德里 巴塞罗那 帕纳辛奈科斯 奥林匹亚科斯 费内巴切 安纳多卢埃菲斯 摩纳哥 巴黎篮球 拜仁慕尼黑 阿瓦士 米兰 维图斯 萨基列斯 游击队 红星 马卡比 特拉维夫夏普尔 瓦伦西亚' },
  'R 日B联赛': { country: '日本', begins: '10-02', weeks: 30, times: 5, playOffs: 8, hours: [12, 18], teams: '宇都宫皇者 千叶喷射机 东京电击 琉球黄金国王 川崎勇者雷霆 三远新凤凰 名古屋钻石海豚 广岛蜻蜓 岛根魔术 群马起重机雷霆' },
  'T 土篮超': { country: '土耳其', begins: '09-25', weeks: 34, times: 5, playOffs: 4, hours: [20, 24], teams: '费内巴切 安纳多卢埃菲斯 加拉塔萨雷 贝西克塔斯 巴赫切谢希尔 卡尔希亚卡 托法斯 图尔克电信 布尔萨体育 梅尔辛' },
  'D 德篮甲': { country: '德国', begins: '09-25', weeks: 34, times: 5, playOffs: 4, hours: [0, 5], teams: '拜仁慕尼黑 柏林阿尔巴 乌尔姆 波恩 汉堡塔 奥尔登堡 维尔茨堡 班贝格 路德维希堡 开姆尼茨' },
  'B 巴西NBB': { country: '巴西', begins: '10-15', weeks: 32, times: 5, playOffs: 8, hours: [4, 11], tier: 1, teams: '弗朗卡 弗拉门戈 圣保罗 包鲁 米纳斯 巴西利亚 科林蒂安 莫吉 帕托 南卡希亚斯' },
  'P 菲律宾PBA': { country: '菲律宾', begins: '10-05', weeks: 40, times: 8, playOffs: 8, hours: [10, 16], quarter: 12, teams: '生力啤酒人 马格诺利亚 巴朗盖精灵 马尼拉闪电 雨或晴 凤凰燃料 北港电池 黑水精英 特拉菲尔玛 康弗奇' },
  'W WCBA': { country: '中国', begins: '10-20', weeks: 26, times: 4, playOffs: 8, hours: [18, 24], oneTier: true, teams: '四川女篮 内蒙古女篮 浙江女篮 江苏女篮 广东女篮 山西女篮 新疆女篮 北京女篮 上海女篮 石家庄女篮' },
  'A 澳NBL': { country: '澳大利亚', begins: '09-18', weeks: 24, times: 4, playOffs: 4, hours: [11, 17], teams: '悉尼国王 墨尔本联 珀斯野猫 伊拉瓦拉老鹰 阿德莱德36人 塔斯马尼亚蚁 东南墨尔本凤凰 新西兰破坏者' },
  'L 篮球世界杯': { kind: 'finals', begins: ['2014-08-30', '2019-08-31', '2023-08-25', '2027-08-27', '2031-08-29'], days: 3, hours: [14, 20], hot: true, teams: '美国 西班牙 塞尔维亚 德国 法国 加拿大 澳大利亚 立陶宛 斯洛文尼亚 意大利 希腊 拉脱维亚 巴西 阿根廷 波多黎各 多米尼加 黑山 芬兰 波兰 土耳其 捷克 格鲁吉亚 新西兰 日本 中国 菲律宾 南苏丹 安哥拉 埃及 佛得角 约旦 黎巴嫩' },
  'X 西篮甲': { country: '西班牙', begins: '10-03', weeks: 32, playOffs: 8, hours: [0, 5], teams: '皇家马德里 巴塞罗那 瓦伦西亚 巴斯克尼亚 马拉加独角兽 特内里费 穆尔西亚 华尔达 曼雷萨 毕尔巴鄂 大加那利 布雷奥甘 赫罗纳 萨拉戈萨' },
  'H 韩篮甲': { country: '韩国', begins: '10-10', weeks: 26, times: 5, playOffs: 4, hours: [13, 19], teams: '首尔SK骑士 首尔三星迅雷 昌原LG猎隼 原州东浮 蔚山现代摩比斯 釜山KCC宙斯盾 水原KT爆音 高阳索诺 大邱韩国燃气 安养正官庄' },
  'W WNBA': { country: '美国', begins: '05-14', weeks: 20, times: 4, playOffs: 8, hours: [6, 12], oneTier: true, teams: '纽约自由人 明尼苏达山猫 拉斯维加斯王牌 西雅图风暴 印第安纳狂热 菲尼克斯水星 亚特兰大梦想 康涅狄格太阳 达拉斯飞翼 芝加哥天空 洛杉矶火花 华盛顿神秘人' },
  'X 新西兰NBL': { country: '新西兰', begins: '03-27', weeks: 20, times: 6, playOffs: 4, hours: [9, 15], teams: '奥克兰图瓦塔拉 惠灵顿圣徒 坎特伯雷公羊 奥塔哥掘金 南地鲨鱼 纳尔逊巨人 霍克湾老鹰 塔拉纳基航空 马纳瓦图喷气机 富兰克林公牛' },
  'B 波多BSN': { country: '波多黎各', begins: '03-20', weeks: 24, times: 6, playOffs: 8, hours: [5, 11], teams: '巴亚蒙牛仔 庞塞狮 圣赫尔曼 卡瓜斯克里奥尔 阿雷西博船长 马亚圭斯印第安 瓜伊纳沃迷人 克夫拉迪利亚斯海盗 卡罗利纳巨人 桑图尔塞螃蟹' },
  'Z 中国NBL': { oneTier: true, country: '中国', begins: '05-08', weeks: 20, times: 6, playOffs: 8, hours: [15, 21], teams: '安徽文一 长沙勇胜 陕西信达 香港金牛 合肥狂风 石家庄翔蓝 武汉盛帆 贵州猛龙 江西赣锋 河南赊店' },
  'G 国青篮球赛': { kind: 'friendly', begins: '01-01', days: 3, hours: [0, 24], teams: youth('青篮') },
  'J 加拿大CEBL': { country: '加拿大', begins: '05-20', weeks: 18, times: 5, playOffs: 4, hours: [7, 12], teams: '蒙特利尔联盟 多伦多流星 渥太华黑杰克 温尼伯海熊 卡尔加里冲浪 埃德蒙顿蜇人 萨斯喀彻温响尾蛇 温哥华强盗 尼亚加拉河狮 布兰普顿蜜獾' },
  'F 非洲篮联': { country: '非洲', begins: '04-20', weeks: 22, times: 5, playOffs: 4, hours: [20, 24], teams: '埃及国民 突尼斯联盟 安哥拉石油 卢旺达爱国者 利比亚国民 塞内加尔城市 尼日利亚河流 摩洛哥拉巴特 佛得角普拉亚 肯尼亚闪电' },
  'B 巴尔干篮联': { country: '塞尔维亚', begins: '05-01', weeks: 22, times: 5, playOffs: 4, hours: [0, 6], teams: '布杜奇诺斯特 扎达尔 采达维塔 伊戈奇亚 索非亚列夫斯基 斯科普里工人 奥德里扬 梅加 萨格勒布齐博纳 萨拉热窝博斯纳' },
  'N NBA杯': { country: '美国', kind: 'cup', begins: '11-10', days: 10, hours: [6, 12], quarter: 12, teams: '凯尔特人 尼克斯 骑士 雄鹿 热火 魔术 老鹰 活塞 雷霆 掘金 森林狼 湖人 勇士 太阳 独行侠 火箭' },
  'C CBA俱乐部杯': { country: '中国', kind: 'cup', begins: '12-01', days: 14, hours: [15, 21], quarter: 12, teams: '辽宁 广东 新疆 浙江 广厦 上海 山东 山西 北京 北控 青岛 深圳 广州 同曦 江苏 福建' },
};

/** The clubs' other teams, which fill the day's list: league and team names are made from the first teams'. */
const TIERS: Record<Sport, string[]> = { 1: ['', 'U21', '女足', 'U19', '预备队'], 2: ['', 'U21', '女篮', 'U19'] };

const YOUTH = /青[年篮]$/;

/** A side of a country, also of its youth. */
export const isNational = ({ name, country }: Team): boolean => name.replace(YOUTH, '') === country;

const TUESDAY = 2;
const FRIDAY = 5;

/** By sport and name. */
const clubs = new Map<string, Team>();
export const LEAGUES: League[] = [...build(1, FOOTBALL, 1), ...build(2, BASKETBALL, 901)];

function build(sport: Sport, data: Record<string, LeagueData>, firstId: number): League[] {
  const leagues = Object.entries(data).map(([key, league], place) => ({ key, league, id: league.id ?? firstId + place }));
  const made = (tier: number, wanted: (data: LeagueData) => boolean): League[] =>
    leagues.filter(({ league }) => wanted(league)).map(({ key, league, id }) => leagueOf(sport, key, league, id + tier * 100, tier));
  // Cups come last: they take the clubs of the leagues.
  const isOfClubs = ({ kind, ofClubs }: LeagueData): boolean => !!(kind ?? ofClubs);
  const first = made(0, league => !isOfClubs(league));
  const others = TIERS[sport].flatMap((_, tier) => (tier ? made(tier, league => !isOfClubs(league) && !league.oneTier) : []));
  return [...first, ...made(0, isOfClubs), ...others].sort((one, other) => one.tier - other.tier);
}

function leagueOf(sport: Sport, key: string, data: LeagueData, id: number, tier: number): League {
  const [letter = '', name = ''] = key.split(' ');
  const suffix = TIERS[sport][tier] ?? '';
  const { kind = 'league', country = '国际', hot = false } = data;
  const names = data.teams.split(' ');
  return {
    id,
    sport,
    name: tier ? `${country}${suffix}${sport === 1 || suffix.includes('篮') ? '' : '篮球'}联赛` : name,
    country,
    letter,
    kind,
    hours: data.hours,
    hot: !tier && hot,
    tier: tier || (data.tier ?? 0),
    quarter: data.quarter ?? 10,
    calendar: {
      begins: data.begins,
      weeks: data.weeks ?? 0,
      times: data.times ?? 2,
      days: data.days ?? 0,
      // Cups are played in the middle of the week, so leagues whose clubs are in them play around its end.
      weekday: tier ? (id * 3) % 7 : kind !== 'league' || data.midweek ? TUESDAY : FRIDAY,
      table: data.table ?? false,
      preseason: data.preseason ?? 0,
      playOffs: tier ? 0 : (data.playOffs ?? 0),
      bestOf: data.bestOf ?? 3,
    },
    teams: names.map((first, index, { length }) => {
      const known = (kind !== 'league' || data.ofClubs) && clubs.get(`${sport} ${first}`);
      if (known) return known;
      const team = {
        id: id * 100 + index,
        leagueId: id,
        name: first + suffix,
        country: kind === 'finals' || kind === 'friendly' ? first.replace(YOUTH, '') : country,
        logo: `/pictures/crest/${id * 100 + index}.svg`,
        // The lists above begin with the strong ones; other tiers are as mixed as life.
        strength: tier ? ((index * 7 + tier * 5) % length) / length : 1 - index / length,
      };
      clubs.set(`${sport} ${team.name}`, team);
      return team;
    }),
  };
}
