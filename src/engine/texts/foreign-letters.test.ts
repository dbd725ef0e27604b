/*
 * Follows a label from its ordinary font to the one with foreign letters and back, with a fake
 * `load` that resolves at once.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { make } from '../make';
import { foreignFont } from './foreign-letters';
import { Label } from './label';

afterEach(() => {
  // Without `load`, `fontFor` returns the font it was given.
  foreignFont.load = undefined;
});

test('a text is drawn again once its missing letters are loaded, and other texts load nothing', async () => {
  const load = vi.fn(async () => {});
  Object.assign(foreignFont, { family: 'Foreign', load });
  const [plain, foreign] = ['Hello', '世界，1'].map((text) => make(Label, { text })) as [Label, Label];
  expect(foreign.font).toEqual(plain.font);
  await vi.waitFor(() => expect(foreign.font.family).toBe('sans-serif, Foreign'));
  // The digit isn't requested, and the three letters go in one call.
  expect(load.mock.calls).toEqual([['世界，']]);
  // The letters are loaded now.
  expect(make(Label, { text: '界' }).font.family).toBe('sans-serif, Foreign');
  foreign.text = 'Hello';
  expect([foreign.font.family, load.mock.calls.length]).toEqual(['sans-serif', 1]);
});
