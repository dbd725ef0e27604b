/*
 * Taps toggles in a group of three by calling `onTap` directly, so the touch handling of
 * `Pressable` takes no part, and checks which toggle is on and what `onSelect` was told.
 */
import { expect, test, vi } from 'vitest';
import { Toggle, ToggleGroup } from './toggle';

function group(settings: object = {}) {
  const onSelect = vi.fn();
  const one = Object.assign(new ToggleGroup(), { onSelect, ...settings });
  for (let i = 0; i < 3; i++) one.add(new Toggle());
  // The setter doesn't call `onSelect`, so the mock still has no calls when a test begins.
  one.selected = 0;
  return { one, onSelect };
}

test.each([
  { what: 'another one', tapped: 2, on: 2, told: [2] },
  { what: 'the one that is on', tapped: 0, on: 0, told: [] },
  { what: 'the one that is on, told again', settings: { repeats: true }, tapped: 0, on: 0, told: [0] },
  { what: 'the one that is on, which goes off', settings: { mayBeEmpty: true }, tapped: 0, on: -1, told: [-1] },
  { what: 'one that is refused', settings: { onBeforeSelect: () => false }, tapped: 2, on: 0, told: [] },
])('a tap on $what', ({ settings, tapped, on, told }) => {
  const { one, onSelect } = group(settings);
  one.toggles[tapped]!.onTap();
  expect(one.toggles.findIndex((toggle) => toggle.on)).toBe(on);
  // `isSelected` compares with the group's chosen index, not with the toggle's own state, so both
  // have to agree. `findIndex` gives -1 if none is on.
  expect(one.toggles.findIndex((toggle) => toggle.isSelected?.())).toBe(on);
  expect(onSelect.mock.calls.flat()).toEqual(told);
});

test('`select` calls `onSelect` even for the selected index, setting `selected` never does', () => {
  const { one, onSelect } = group();
  one.selected = 1;
  expect(onSelect).not.toHaveBeenCalled();
  one.select(1);
  expect(onSelect).toHaveBeenCalledWith(1);
});
