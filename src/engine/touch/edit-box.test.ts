/*
 * Checks what `enter` accepts around the caret, and which callbacks run in which order.
 */
import { expect, test, vi } from 'vitest';
import { make } from '../make';
import { EditBox } from './edit-box';

const family = '👨‍👩‍👧';

// The text behind the caret takes its room first: with a limit of 4, `yz` leaves two characters,
// so `abcd` becomes `ab`.
test.each([
  { what: 'whole characters', maxLength: 3, before: `ab${family}c`, text: `ab${family}` },
  { what: 'the text behind the caret', maxLength: 4, text: 'abyz', before: 'abcd', after: 'yz' },
  { what: 'nothing in a full box', maxLength: 2, text: 'yz', before: 'a', after: 'yz' },
  { what: 'digits', digitsOnly: true, maxLength: 3, before: '1a2 34', text: '123' },
])('keeps $what', ({ before, after, text, what, ...settings }) => {
  const box = make(EditBox, settings);
  box.enter(before, after);
  expect(box.text).toBe(text);
});

test('`onChange` is called for changes by the player, not for those by the game', () => {
  const told = vi.fn();
  const box = make(EditBox, {
    text: 'old',
    onChange: (text) => told('change', text),
    onSubmit: (text) => told('submit', text),
    onFocus: () => told('focus'),
    onBlur: () => told('blur'),
  });
  box.text = 'older';
  box.focus();
  box.enter('new');
  // The text is the same as before, so `onChange` isn't called again.
  box.enter('new');
  box.submit();
  // `submit` takes the focus away before it reports the text, as `staysOpen` is off.
  expect(told.mock.calls).toEqual([['focus'], ['change', 'new'], ['blur'], ['submit', 'new']]);
});
