const LEAST = '最少输入5个汉字';

/** Why a text of this weight can't be sent; a Chinese character weighs 2. `most` counts characters. */
export function refusal(weight: number, most: number): string | undefined {
  if (weight === 0) return '请输入留言内容';
  if (weight < 10) return LEAST;
  return weight > 2 * most ? `最多输入${most}个汉字` : undefined;
}

export function countLine(weight: number, most: number): string {
  const left = most - Math.ceil(weight / 2);
  if (left <= 0) return '已超出限制字数';
  return left > most - 5 ? LEAST : `剩余${left}字`;
}
