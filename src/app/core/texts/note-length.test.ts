/*
 * Checks refusal and count line at their edges for 200 characters: weight 398 is 199 characters,
 * which leaves 1.
 */
import { countLine, refusal } from './note-length';

it.each([
  [0, '请输入留言内容', '最少输入5个汉字'],
  [8, '最少输入5个汉字', '最少输入5个汉字'],
  [9, '最少输入5个汉字', '剩余195字'],
  [10, undefined, '剩余195字'],
  [398, undefined, '剩余1字'],
  [400, undefined, '已超出限制字数'],
  [401, '最多输入200个汉字', '已超出限制字数'],
])('judges a text of weight %i', (weight, refused, count) =>
  expect([refusal(weight, 200), countLine(weight, 200)]).toEqual([refused, count]),
);
