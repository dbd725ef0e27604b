/*
 * Tests the questions and the reward panel through real touches on the main scene. ask() opens or
 * queues a question whose callbacks note the answer in said, answer() taps a named button of the
 * top dialog, and told() returns the notes and empties them. Expected strings such as "A:yes B:no"
 * therefore also check the order in which callbacks run. Time passes only through runSeconds(), so
 * delays are exact.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import '../../core/feature';
import '../feature';
import { COST_MONEY_TYPE } from '../../core/constants/codes';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { MyLog } from '../../core/my-log';
import { GlobalData } from '../../core/record/global-data';
import { touches } from '../../engine/game';
import { loadScene } from '../../engine/scenes';
import { runSeconds, tap } from '../../engine/testing/finger';
import { LayerManager } from '../dialogs/layer-manager';
import { PopManager, type PopOptions } from './pop-manager';

const said: string[] = [];
/**
 * splice(0) empties the list as it reads it, so each expectation sees only what was said since the
 * previous one.
 */
const told = () => said.splice(0).join(' ');

function ask(text: string, params?: PopOptions, other = false, xiyou = false): void {
  const say = (answer: string) => () => said.push(`${text}:${answer}`);
  PopManager.showPop(text, say('yes'), say('no'), params, other, xiyou);
}

/** Returns the middle of a button in the top-most dialog. */
function placeOf(name: string) {
  // Gives the dialog 0.4 seconds before its buttons are located. Tests with a delay have to count
  // this time too.
  runSeconds(0.4);
  const { node } = LayerManager.instance!.topDialog!;
  const button = node.find(name)!;
  return button.toGlobal({ x: button.width / 2, y: button.height / 2 });
}

function answer(name: string): void {
  const { x, y } = placeOf(name);
  tap(x, y);
  runSeconds(0.3);
}

beforeEach(async () => {
  vi.spyOn(MyLog, 'log').mockImplementation(() => {});
  // Loading the main scene also resets the silenced questions, so one test's choice doesn't answer
  // the questions of the next.
  await loadScene('main');
  said.length = 0;
});

test('questions wait in a queue, which holds equal ones only once', () => {
  // The first A opens at once and thus isn't in the queue. The second A and B are queued, and the
  // last A is dropped because an equal text waits already. That leaves A, A and B to answer.
  for (const text of ['A', 'A', 'B', 'A']) ask(text);
  for (const name of ['btnOk', 'btnCancel', 'btnClose']) answer(name);
  expect(told()).toBe('A:yes A:no B:no');
  expect(LayerManager.instance!.openDialogNames).toEqual([]);
});

test('a question about a price can only be confirmed while the player has enough money', () => {
  const { GOLD } = COST_MONEY_TYPE;
  const cost = { tempId: `${GOLD}`, count: 50 };
  ask('A', { cost }, true);
  // The player can't pay yet, so this tap is refused and closes the question, which counts as
  // "no".
  answer('btnOk');
  ask('B', { cost }, true);
  // The amount has to be set before the event goes out, since the dialog reads it again on that
  // event. 50 owned for a price of 50 is enough.
  GlobalData.playerData.netData.setValue(GOLD, 50);
  EventCenter.instance.emit(EventType.ATTR_CHANGE, { [GOLD]: { oldValue: 0, newValue: 50 } });
  answer('btnOk');
  expect(told()).toBe('A:no B:yes');
});

test.each<[string, (x: number, y: number) => void]>([
  [
    'two fingers',
    (x, y) => {
      // Both fingers go down before either is lifted, so two presses overlap on the same button.
      for (const finger of [1, 2]) touches.start(finger, x, y);
      for (const finger of [1, 2]) touches.end(finger, x, y);
    },
  ],
  [
    'two quick taps',
    (x, y) => {
      tap(x, y);
      runSeconds(0.2);
      // The second tap lands a little beside the first and 0.2 seconds later, when question B is
      // already due.
      tap(x + 20, y - 10);
    },
  ],
])('%s on a button answer one question, and not the next', (_, touch) => {
  for (const text of ['A', 'B']) ask(text);
  const { x, y } = placeOf('btnOk');
  touch(x, y);
  expect(told()).toBe('A:yes');
  answer('btnOk');
  expect(told()).toBe('B:yes');
});

test('a silenced question is confirmed without being asked, until the next login', async () => {
  // notSelected leaves the box empty at first, so the tap on the toggle below ticks it.
  const once = { check: 'CHUANSONG', notSelected: true } as const;
  ask('A', once);
  ask('B', once);
  ask('C');
  answer('toggle');
  answer('btnOk');
  // A's choice is stored before its dialog closes. Closing then takes B from the queue and
  // confirms it at once, and A's own callback runs last.
  expect(told()).toBe('B:yes A:yes');
  answer('btnCancel');
  ask('D', once);
  expect(told()).toBe('C:no D:yes');
  await loadScene('main');
  ask('E', once);
  // E has the same key but gets no answer by itself: it is open and waits for the player.
  expect(told()).toBe('');
});

test('the question about a rare monster can be silenced, too, until the next login', async () => {
  // These questions take their key from the xiyou argument, so empty params are enough to silence
  // them.
  ask('A', {}, false, true);
  answer('button_isShow');
  answer('btnGo');
  ask('B', {}, false, true);
  expect(told()).toBe('A:yes B:yes');
  await loadScene('main');
  ask('C', {}, false, true);
  expect(told()).toBe('');
});

test('the confirm button is disabled for some seconds', () => {
  ask('A', { delayTime: 3 });
  answer('btnOk');
  expect(told()).toBe('');
  // The first answer() took 0.7 seconds, and the next one waits 0.4 before its tap. With these 2.5
  // the tap comes after 3.6 seconds, past the delay of 3.
  runSeconds(2.5);
  answer('btnOk');
  expect(told()).toBe('A:yes');
});

test.each<[PopOptions, buttons: string, byClosing: string]>([
  [{}, 'btnCancel btnOk btnClose', 'A:no'],
  [{ btnNum: 1, showClose: false }, 'btnOk', ''],
  [{ buttonNum: 1 }, 'btnOk btnClose', 'A:no'],
  [{ cancelClose: true }, 'btnCancel btnOk btnClose', ''],
])('%j leaves the player %s', (params, buttons, byClosing) => {
  ask('A', params);
  const dialog = LayerManager.instance!.topDialog!;
  const shown = ['btnCancel', 'btnOk', 'btnClose'].filter((name) => dialog.node.find(name)?.isShown);
  expect(shown.join(' ')).toBe(buttons);
  // Where the close button is hidden, nothing is tapped and no answer is expected.
  if (shown.includes('btnClose')) answer('btnClose');
  expect(told()).toBe(byClosing);
});

test('the buttons of a long question stay on the screen', () => {
  // The wallet, the checkbox and the warning icon are all shown as well, so the text has to leave
  // room for them above the buttons.
  ask('Do you agree to all of this? '.repeat(100), { currency: 1, check: 'CHUANSONG', delayTime: 1 });
  const { x, y } = placeOf('btnOk');
  expect(x).toBeGreaterThan(0);
  expect(y).toBeLessThan(1300);
});

test('further rewards are added to the open panel, and the same list closes it', () => {
  const grants = [[{ tempId: 'I1' }], [['I2', '3'], { tempId: 'I3' }]];
  for (const grant of grants) PopManager.showRewardPanel(grant);
  const content = LayerManager.instance!.topDialog!.node.find('rewards')!.nodes[0]!;
  // One reward from the first list and two from the second make three nodes in a single group.
  expect(content.nodes.map(({ nodes }) => nodes.length)).toEqual([3]);
  // The panel compares lists by identity, so this has to be the same array object and not an equal
  // copy.
  PopManager.showRewardPanel(grants[0]);
  expect(LayerManager.instance!.isOpened('ShowReward')).toBe(false);
  PopManager.showRewardPanel(grants[0]);
  expect(LayerManager.instance!.isOpened('ShowReward')).toBe(true);
});
