/*
 * Checks that rich text becomes a single line: tags vanish, entities are decoded, and breaks and
 * pictures end up as single spaces.
 */
import { expect, test } from 'vitest';
import { plainWords } from './plain-words';

test.each([
  ['Heals <color=#0006>30&lt;40</color><br/>health', 'Heals 30<40 health'],
  ['Costs <img src="coins"/> 5\n<u>today</u>', 'Costs 5 today'],
  ['if a < b', 'if a < b'],
  ['', ''],
])('a label shows only the words of %j', (richText, words) => {
  expect(plainWords(richText)).toBe(words);
});
