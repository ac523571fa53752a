/** The length by which texts are limited: Chinese characters, and all others beyond Latin, weigh 2. */
export function textWeight(text: string): number {
  return text.split('').reduce((weight, sign) => weight + (sign.charCodeAt(0) > 255 ? 2 : 1), 0);
}
