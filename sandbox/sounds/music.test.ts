/*
 * Checks that the jump from a tune's last sample to its first is smaller than the largest one near
 * its start.
 */
import { expect, it } from 'vitest';
import { makeMusic } from './music.ts';

it('music loops without a click', () => {
  const wav = makeMusic('meadow');
  const samples = new Int16Array(wav.buffer.slice(wav.byteOffset + 44, wav.byteOffset + wav.length));
  // `at(-1)` is the last sample, so the first step spans the seam of the loop.
  const steps = samples.map((value, i) => Math.abs(value - samples.at(i - 1)!));
  expect(steps[0]).toBeLessThan(Math.max(...steps.slice(1, 4000)));
});
