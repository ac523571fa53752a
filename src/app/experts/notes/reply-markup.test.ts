/*
 * Checks that replyMarkup keeps words, line breaks and known emoji but drops links, other tags and
 * foreign pictures, and that isTooLong measures the words alone.
 */
import { isTooLong, replyMarkup } from './reply-markup';

const EMOJI = '<img width="20px" height="20px" src=assets/img/sns/zenqo_emoji_01.png>';

it.each([
  ['谢谢<img alt="[微笑]" src="assets/img/sns/zenqo_emoji_01.png">', `谢谢${EMOJI}`],
  ['一<br>二', '一<br>二'],
  ['<a href="https://elsewhere.example" onclick="alert(1)">看<b>这里</b></a><img src="https://elsewhere.example/spy.png">', '看这里'],
  ['1 &lt; 2', '1 &lt; 2'],
])('of %s others get words and our own emoji only', (content, sent) => {
  expect(replyMarkup(content)).toBe(sent);
});

it('counts 200 characters and no emoji', () => {
  // Exactly 200 characters still pass, whatever the emoji add; the 201st doesn't.
  const most = '好'.repeat(200) + EMOJI.repeat(30);
  expect([isTooLong(most), isTooLong(`${most}了`)]).toEqual([false, true]);
});
