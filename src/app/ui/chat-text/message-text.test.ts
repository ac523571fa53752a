/*
 * Checks what `messagePieces` keeps of a message, and that the order of the emoji still fits the
 * numbers in their file names.
 */
import { EmojiMap } from './emoji';
import { messagePieces } from './message-text';

const smile = { code: '[微笑]', path: EmojiMap['[微笑]'] };

// Neighbouring texts are expected as one piece, even across tags: "点" and the bold "我" give "点我".
it.each([
  ['好球<img src="assets/img/sns/zenqo_emoji_01.png" onerror="alert(1)">！', [{ text: '好球' }, smile, { text: '！' }]],
  ['<img src="https://elsewhere.example/assets/img/sns/zenqo_emoji_01.png">', [smile]],
  ['<img src="https://elsewhere.example/spy.png"><a href="javascript:alert(1)">点<b>我</b></a>', [{ text: '点我' }]],
  ['1 &lt; 2<script>alert(1)</script><style>*{display:none}</style>', [{ text: '1 < 2' }]],
  ['一<br>二', [{ text: '一\n二' }]],
])('of %s only words and our own emoji are shown', (markup, pieces) => {
  expect(messagePieces(markup)).toEqual(pieces);
});

it('has 61 emoji, in the order of their pictures', () => {
  expect(Object.keys(EmojiMap)).toHaveLength(61);
  // The number in a file name is the place in the list, counted from 1, so an emoji added in the
  // middle would shift the pictures of those after it.
  expect(EmojiMap['[赞]']).toBe('assets/img/sns/zenqo_emoji_36.png');
  expect(EmojiMap['[星星]']).toBe('assets/img/sns/zenqo_emoji_61.png');
});
