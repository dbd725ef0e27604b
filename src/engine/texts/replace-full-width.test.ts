/*
 * Checks that full-width signs become ordinary ones with spacing, unless the text has East Asian
 * letters.
 */
import { expect, test } from 'vitest';
import { replaceFullWidth } from './replace-full-width';

test.each([
  ['Bid：12，【Ann】won（5）？', 'Bid: 12, [Ann] won (5)?'],
  ['Go to 【Moonwatch】? Cost：', 'Go to [Moonwatch]? Cost: '],
  ['你好，世界！', '你好，世界！'],
])('%s', (text, shown) => {
  expect(replaceFullWidth(text)).toBe(shown);
});
