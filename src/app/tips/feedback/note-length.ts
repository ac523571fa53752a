const LEAST = '最少输入5个汉字';
const MOST = 200;

/** Why a text of this weight can't be sent; a Chinese character weighs 2. */
export function refusal(weight: number): string | undefined {
  if (weight === 0) return '请输入留言内容';
  if (weight < 10) return LEAST;
  return weight > 2 * MOST ? '最多输入200个汉字' : undefined;
}

export function countLine(weight: number): string {
  const left = MOST - Math.ceil(weight / 2);
  if (left <= 0) return '已超出限制字数';
  return left > 195 ? LEAST : `剩余${left}字`;
}
