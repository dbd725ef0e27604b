/*
 * Checks the line breaks that are recognised, and that open tags are repeated on each following
 * line, even an empty one.
 */
import { expect, test } from 'vitest';
import { splitIntoLines } from './split-into-lines';

test.each([
  ['a\nb<br/>c<br>d', ['a', 'b', 'c', 'd']],
  ['<color=red>a\nb</color>\nc', ['<color=red>a', '<color=red>b</color>', 'c']],
  ['<color=red>a<u>b\n\nc</u>d</color>', ['<color=red>a<u>b', '<color=red><u>', '<color=red><u>c</u>d</color>']],
])('%j', (text, rows) => expect(splitIntoLines(text)).toEqual(rows));
