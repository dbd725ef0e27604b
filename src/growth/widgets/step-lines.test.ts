/*
 * Checks that numbers are compared by position and that digits inside colour tags don't count.
 * Without a current sentence, every number is new.
 */
import { expect, test } from 'vitest';
import { textColor } from '../../ui/kit/theme';
import { markChanges } from './step-lines';

const green = (number: string) => `<color=${textColor.vellum.good}>${number}</color>`;

// The unit belongs to the number, so "4 s" turns green as a whole.
test.each([
  ['Hits for 120 and heals 5%.', 'Hits for 140 and heals 5%.', `Hits for ${green('140')} and heals 5%.`],
  [
    '<color=#780006>120 damage</color> for 3 s',
    '<color=#780006>120 damage</color> for 4 s',
    `<color=#780006>120 damage</color> for ${green('4 s')}`,
  ],
  ['', '<color=#12ab34>Stuns</color> for 2 s', `<color=#12ab34>Stuns</color> for ${green('2 s')}`],
])('only what the next level changes is green: %s', (now, next, marked) => {
  expect(markChanges(now, next)).toBe(marked);
});
