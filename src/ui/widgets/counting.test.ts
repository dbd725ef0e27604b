/*
 * Drives a `NumberStepper` and a `CdButton` through simulated taps, holds and typing, and checks
 * what they report or show. `showStepper` starts the number at 3, with limits 1 and 9 and step 2.
 * Time passes only through `runSeconds`, so a frame has to run after a node is added and before
 * its position is used.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { stage } from '../../engine/game';
import { make } from '../../engine/make';
import { FRAME_SECONDS, lift, press, runSeconds, tap } from '../../engine/testing/finger';
import { EditBox } from '../../engine/touch/edit-box';
import { CdButton } from './cd-button';
import { NumberStepper } from './number-stepper';

afterEach(() => {
  for (const node of stage.nodes) node.destroy();
});

function middleOf(name: string): [number, number] {
  const node = stage.find(name)!;
  const { x, y } = node.toGlobal({ x: node.width / 2, y: node.height / 2 });
  return [x, y];
}

function showStepper() {
  const stepper = make(NumberStepper, { showMax: true });
  const told = vi.fn();
  stepper.setText(3);
  stepper.init(9, 1, 2);
  stepper.resgiterCallBack(told);
  stage.addChild(stepper.node);
  runSeconds(FRAME_SECONDS);
  // Each call empties the record, so a test sees only the numbers reported since its last look.
  return { stepper, told: () => told.mock.calls.splice(0).flat() };
}

test('the buttons change the number by steps, within its limits', () => {
  const { stepper, told } = showStepper();
  for (const name of ['btnAdd', 'btnReduce', 'btnReduce', 'btnReduce', 'btnMax', 'btnAdd', 'btnMin']) {
    tap(...middleOf(name));
    runSeconds(0.2);
  }
  // Seven taps give five reports: reducing at 1 and adding at 9 change nothing, so they stay
  // silent.
  expect(told()).toEqual([5, 3, 1, 9, 1]);
  expect(stepper.value).toBe(1);
});

test('a button that is held repeats its step', () => {
  const { told } = showStepper();
  const place = middleOf('btnAdd');
  press(...place);
  runSeconds(2);
  lift(...place);
  // From 3, the held button steps to 5, 7 and 9, then reports nothing more at the limit.
  expect(told()).toEqual([5, 7, 9]);
});

test('a written number is reported as it is, and limited afterwards', () => {
  const { stepper, told } = showStepper();
  const edit = stage.find('edit')!.getComponent(EditBox)!;
  edit.focus();
  expect(edit.text).toBe('');
  for (const text of ['4', '42']) edit.enter(text);
  expect([told(), stepper.value]).toEqual([[4, 42], 42]);
  edit.blur();
  // Leaving the field cuts 42 down to 9, and this correction is reported as well.
  expect([told(), edit.text]).toEqual([[9], '9']);
  // Focus empties the field, so leaving it without typing has to bring back the 9 without a
  // report.
  edit.focus();
  edit.blur();
  expect([told(), edit.text]).toEqual([[], '9']);
});

test('the highest number can be written, however many digits it has', () => {
  const { stepper, told } = showStepper();
  stepper.init(99_999_999, 1, 1);
  const edit = stage.find('edit')!.getComponent(EditBox)!;
  edit.focus();
  edit.enter('25000000');
  edit.blur();
  expect([told(), stepper.value]).toEqual([[25_000_000], 25_000_000]);
});

test('a button has a cooldown after a tap, unless its callback ends it', () => {
  const button = make(CdButton, { name: 'search', text: 'Search', cdTime: 3 });
  let searches = 0;
  button.onClickCallback = () => {
    if (++searches === 2) button.endCd();
  };
  stage.addChild(button.node);
  runSeconds(FRAME_SECONDS);
  // The taps at 2 and 1 remaining seconds are ignored. The fourth tap comes when the cooldown has
  // just ended; its callback ends the new one at once, so the fifth tap counts again.
  const texts = [0, 1, 1, 1, 0].map((seconds) => {
    runSeconds(seconds);
    tap(...middleOf('search'));
    return button.text;
  });
  expect(texts).toEqual(['Search (3)', 'Search (2)', 'Search (1)', 'Search', 'Search (3)']);
  expect(searches).toBe(3);
});
