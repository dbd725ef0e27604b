/*
 * Checks where lines end, with a measure that counts letters instead of pixels, so that expected
 * lines can be counted by hand. Zero-width spaces count as nothing and a picture as one letter.
 */
import { expect, test } from 'vitest';
import { breakLines, PICTURE_PLACEHOLDER } from './line-break';

/**
 * Breaks texts into lines of ten letters. A dot stands for a zero-width space, a star for a picture, a bar between two
 * pieces.
 */
const lines = (texts: string[]) =>
  breakLines(
    texts.map((text) => ({ text: text.replaceAll('·', '\u200b').replaceAll('*', PICTURE_PLACEHOLDER) })),
    10,
    (text) => text.replaceAll('\u200b', '').length,
  ).map((runs) =>
    runs
      .map(({ text }) => text)
      .join('|')
      .replaceAll('\u200b', '·')
      .replaceAll(PICTURE_PLACEHOLDER, '*'),
  );

// Spaces may run past the tenth letter, and are dropped only when a word after them starts a new
// line. In the last case `*100, ` takes six letters, so four pictures still fit and four move on.
test.each<[string, string[], string[]]>([
  ['words', ['one two three'], ['one two', 'three']],
  ['spaces', ['  one  two     three '], ['  one  two', 'three ']],
  ['paragraphs', ['one\n\ntwo\n'], ['one', '', 'two', '']],
  ['a word in two colours', ['to Moon', 'watch, ', 'go'], ['to', 'Moon|watch,', 'go']],
  ['long words', ['a abcdefghijklmnop'], ['a abcdefgh', 'ijklmnop']],
  ['zero-width spaces', ['Refine·stone·cost'], ['Refine', 'stone·cost']],
  ['hyphens', ['half-elves -10', ' and/or'], ['half-elves', '-10| and/or']],
  ['signs that cling to words', ['你好，世界，你好吗（好）！'], ['你好，世界，你好吗', '（好）！']],
  ['pictures', ['Cost now *100, ', '********'], ['Cost now', '*100, |****', '****']],
])('%s', (_, texts, expected) => {
  expect(lines(texts)).toEqual(expected);
});
