/**
 * Names a player's positions, tags and abilities from the codes and numbers in his data. Tags and
 * abilities are found by their place in the word lists below, counted from 1, so a word moved or
 * dropped there renames those after it. A code or number without a name reads as an empty string.
 */
const POSITION_NAMES: Readonly<Record<string, string | undefined>> = {
  LW: '左边锋',
  RW: '右边锋',
  ST: '前锋',
  AM: '攻击型中场',
  ML: '左中场',
  MC: '中路中场',
  MR: '右中场',
  DM: '防守型中场',
  DL: '左后卫',
  DC: '中后卫',
  DR: '右后卫',
  GK: '守门员',
};
/** The pitch from attack to goal. */
export const PITCH = [['ST'], ['LW', 'RW'], ['AM'], ['ML', 'MC', 'MR'], ['DM'], ['DL', 'DC', 'DR'], ['GK']];
/** Each by its number, counted from 1. */
const ABILITIES = '扑救 预判 处理球 空中 战术 进攻 防守 创造力 技术'.split(' ');
const TAGS =
  '卸球 罚点球 任意球 远射 临门一脚 传球 组织进攻 带球 断球 铲球 稳定性 过人 长传 控球 空中对抗 地面对抗 失误倾向 纪律性 扑点球 反应 弃门参与进攻 高球拦截 处理球 远距离射门 站位 高位紧逼 远射扑救 传中 越位意识 近射扑救 专注度 防守参与度 关键传球 头球 定位球 直传球 反击 一脚出球 起高球 造犯规 内切 拳击球 解围'.split(
    ' ',
  );
/**
 * Further abilities are left out; the first ones given are kept, whatever their value.
 */
const SHOWN = 5;

export interface FtPlayerAbilityInfo {
  position1?: string;
  /** A JSON list of codes. */
  position2?: string;
  /** The number of an ability and its value of 100, as "6;78". */
  abilitys?: string[];
  advantages?: string[];
  defects?: string[];
}

export const positionName = (code: string | undefined): string => POSITION_NAMES[code ?? ''] ?? '';

/**
 * The text ["AM","DM"] gives two codes. Missing, empty or malformed text gives an empty list, and
 * so does JSON that is not a list.
 */
export function otherPositions({ position2 }: FtPlayerAbilityInfo): string[] {
  try {
    const codes: unknown = JSON.parse(position2 || '[]');
    return Array.isArray(codes) ? codes.map(String) : [];
  } catch {
    return [];
  }
}

/**
 * Tag '2' reads TAGS[1], 罚点球; no tags at all read '-'.
 */
export const tagNames = (tags: string[] | undefined): string => tags?.map(tag => TAGS[parseInt(tag) - 1] ?? '').join('、') || '-';

export function abilityAxes({ abilitys = [] }: FtPlayerAbilityInfo): { name: string; value: number }[] {
  return abilitys.slice(0, SHOWN).map(entry => {
    // "6;78" splits into 6 and 78, and 6 stands for ABILITIES[5], 进攻.
    const [key, value] = entry.split(';').map(Number);
    return { name: ABILITIES[(key ?? 0) - 1] ?? '', value: value ?? 0 };
  });
}
