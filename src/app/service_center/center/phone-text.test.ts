/*
 * Pins the grouping of digits for texts, numbers, empty and missing input.
 */
import { phoneText } from './phone-text';

it.each([
  ['075512345678', '0755-12345678'],
  ['4001234567', '400 123 4567'],
  [4001234567, '400 123 4567'],
  ['', ''],
  [undefined, ''],
])('reads %s out as "%s"', (tel, text) => {
  expect(phoneText(tel)).toBe(text);
});
