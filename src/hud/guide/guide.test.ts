/*
 * Runs the guide in the main scene against two small tables and a column of buttons that serve as
 * targets. A test changes what the guide looks at, such as the level, a node's visibility or an
 * event, and reads the outcome with hint(), which lets game time pass first. The level, the stored
 * progress, the column and the cover outlive a test, so the hooks put them back.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import '../../core/feature';
import { provideServices } from '../../core/declare-services';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { services } from '../../core/services';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { stage, startUrgentTask } from '../../engine/game';
import { make } from '../../engine/make';
import { loadScene } from '../../engine/scenes';
import { ScrollView } from '../../engine/scroll/scroll-view';
import { runSeconds, tap } from '../../engine/testing/finger';
import { player } from '../../engine/testing/player';
import { shownTexts } from '../../engine/testing/shown-texts';
import '../../ui/feature';
import { Box, Column, fillParent } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { uiServices } from '../../ui/services';
import { GuideManager } from './guide-manager';
import { isTriggered } from './triggers';
import './register';

const { instance: events } = EventCenter;
/**
 * The default text repeats group and order, as in "first 0", which is the pattern that hint()
 * looks for. With an empty text the step is invisible, and hint() returns ''.
 */
const step = (group: string, order: number, target: string, next = 'tap', text = `${group} ${order}`) => ({
  id: `${group}${order}`,
  group,
  order,
  target,
  done: [],
  next,
  text,
});
let taps: string[] = [];

const button = (name: string) => make(Button, { name, text: name, onTap: () => taps.push(name) });
const buttons = make(Column, { style: { ...fillParent, alignItems: 'flex-start', gap: 40 } });
/**
 * Plays the part of a dialog. While it is visible, nodeAt() hits it instead of a button, so
 * findTarget() returns a target without an area rather than `undefined`.
 */
const cover = make(Box, { style: fillParent });
cover.node.blocksTouch = true;

beforeEach(async () => {
  taps = [];
  GlobalData.playerData.level = 1;
  setTable(DataFileName.GuideData2, [
    { id: 'first', trigger: ['level', '3'], lvlimit: 5, npcId: '' },
    { id: 'asked', trigger: [], lvlimit: 9, npcId: '' },
  ]);
  // The rows are out of order, so the tests also prove that `order` decides the sequence. Step 1
  // has neither target nor text and just waits for TASK_COMPLETE.
  setTable(DataFileName.GuideData, [
    step('first', 2, 'last'),
    step('first', 1, '', 'TASK_COMPLETE', ''),
    step('first', 0, 'one'),
    step('asked', 0, 'far', 'button'),
  ]);
  await loadScene('main');
  GuideManager.getInstance().resetProgress();
  const far = make(ScrollView, {
    style: { height: 100 },
    children: [make(Box, { style: { height: 900 } }), button('far')],
  });
  // New buttons replace those of the previous test, along with any visibility it changed. The
  // cover is reused and has to be hidden by hand.
  buttons.replaceChildren([button('one'), button('last'), button('other'), far]);
  cover.visible = false;
  stage.find('main/CenterLayer')!.addChild(buttons.node, cover.node);
});
afterEach(() => {
  buttons.node.removeFromParent();
  cover.node.removeFromParent();
});

/** Returns the hint that is shown. */
function hint(): string {
  // Longer than the 0.2 seconds between two searches plus the 0.3 seconds of scrolling to a
  // target. This time also counts towards the limits that a test checks.
  runSeconds(1.2);
  return shownTexts().match(/(first|asked) \d/)?.[0] ?? '';
}
const grow = (level: number) => {
  GlobalData.playerData.level = level;
};
/** Taps beside all buttons. */
const stray = () => tap(700, 1300);

test("a group of hints starts with its trigger, follows the player's steps, and is shown only once", async () => {
  expect(hint()).toBe('');
  grow(3);
  expect(hint()).toBe('first 0');
  await player.tap('one');
  expect([hint(), taps]).toEqual(['', ['one']]);
  events.emit(EventType.TASK_COMPLETE, '');
  expect(hint()).toBe('first 2');
  await player.tap('last');
  expect([hint(), taps]).toEqual(['', ['one', 'last']]);
  GuideManager.getInstance().manualTriggerGuide('first', true);
  expect(hint()).toBe('');
  GuideManager.getInstance().resetProgress();
  expect(hint()).toBe('first 0');
});

test('taps elsewhere still work, and the second one ends the group', async () => {
  grow(3);
  expect(hint()).toBe('first 0');
  await player.tap('other');
  expect([hint(), taps]).toEqual(['first 0', ['other']]);
  stray();
  expect(hint()).toBe('');
});

test('a hint waits below a dialog, and ends if its target is gone; its group is shown only once more', () => {
  grow(3);
  expect(hint()).toBe('first 0');
  cover.visible = true;
  runSeconds(5);
  expect(hint()).toBe('');
  // Two stray taps would end a visible hint, as in the test before, but they don't count while the
  // cover hides the target.
  stray();
  stray();
  cover.visible = false;
  expect(hint()).toBe('first 0');
  const one = stage.find('one')!;
  one.visible = false;
  // One long frame, as on a slow phone that creates a page.
  runSeconds(5, 5);
  // The view counts at most 0.1 seconds of that frame, so the target was hardly missing and the
  // hint stays.
  one.visible = true;
  expect(hint()).toBe('first 0');
  // Four seconds without the target interrupt the group. After the first interruption it returns
  // within a minute; after the second it has reached MAX_TIMES_SHOWN, which is 2, and stays away.
  for (const next of ['first 0', '']) {
    one.visible = false;
    runSeconds(4);
    one.visible = true;
    expect(hint()).toBe('');
    runSeconds(60);
    expect(hint()).toBe(next);
  }
});

test('a hint waits until urgent tasks have ended, also if its target is missing meanwhile', () => {
  let end = startUrgentTask();
  grow(3);
  expect(hint()).toBe('');
  end();
  expect(hint()).toBe('first 0');
  end = startUrgentTask();
  const one = stage.find('one')!;
  one.visible = false;
  expect(hint()).toBe('');
  one.visible = true;
  end();
  expect(hint()).toBe('first 0');
});

test("a step that only waits for an event doesn't keep other hints from being shown", () => {
  setTable(DataFileName.GuideData2, [
    { id: 'first', trigger: ['level', '3'], lvlimit: 5, npcId: '' },
    { id: 'asked', trigger: ['level', '4'], lvlimit: 5, npcId: '' },
  ]);
  setTable(DataFileName.GuideData, [
    step('first', 0, '', 'TASK_COMPLETE', ''),
    step('first', 1, 'one'),
    step('asked', 0, 'last'),
  ]);
  GuideManager.getInstance().resetProgress();
  grow(3);
  expect(hint()).toBe('');
  grow(4);
  expect(hint()).toBe('asked 0');
});

test("a hint in a fight doesn't dim the screen, and disappears by itself", () => {
  grow(3);
  expect([hint(), stage.find('mask')!.visible]).toEqual(['first 0', true]);
  GlobalData.playerData.isAutoFighting = true;
  expect([hint(), stage.find('mask')!.visible]).toEqual(['first 0', false]);
  // One long frame, as on a slow phone that creates a page.
  runSeconds(9, 9);
  expect(hint()).toBe('first 0');
  // The hint has been in the fight for about 1.2 + 0.1 + 1.2 = 2.5 seconds so far, as the long
  // frame counts for 0.1. Seven more exceed the limit of 7.
  runSeconds(7);
  // The steps that would follow are left out, too.
  events.emit(EventType.TASK_COMPLETE, '');
  expect(hint()).toBe('');
  // The hooks don't reset this flag. Left on, it would make hints in later tests count as shown in
  // a fight.
  GlobalData.playerData.isAutoFighting = false;
});

test("a hint isn't shown if the player has found its target without help", async () => {
  let isFighting = true;
  provideServices(uiServices, { isFighting: () => isFighting });
  grow(3);
  expect(hint()).toBe('');
  // GuideView passes the names around a tapped node to finishKnownGroups() even while no hint is
  // visible, so the group can end unseen.
  await player.tap('one');
  isFighting = false;
  runSeconds(60);
  expect(hint()).toBe('');

  GuideManager.getInstance().resetProgress();
  expect(hint()).toBe('first 0');
  await player.tap('one');
  events.emit(EventType.MAP_WILL_CHANGE, 'm2');
  runSeconds(60);
  expect(hint()).toBe('');
});

test('a step that the player has already done is skipped', () => {
  const steps = [step('first', 0, 'one'), step('first', 1, 'other'), step('first', 2, 'last')];
  // Step 0 counts as done once 'other' is visible, so showing that button moves the guide on to
  // step 1 without a tap.
  setTable(DataFileName.GuideData, [{ ...steps[0]!, done: ['seen', 'other'] }, steps[1]!, steps[2]!]);
  const other = stage.find('other')!;
  other.visible = false;
  GuideManager.getInstance().resetProgress();
  grow(3);
  expect(hint()).toBe('first 0');
  other.visible = true;
  expect(hint()).toBe('first 1');
});

test("a group isn't shown above its level", () => {
  grow(6);
  expect(hint()).toBe('');
});

test('a requested group is ignored while another one is shown, or replaces it', async () => {
  const guide = GuideManager.getInstance();
  grow(3);
  expect(hint()).toBe('first 0');
  guide.manualTriggerGuide('asked', false);
  expect(hint()).toBe('first 0');
  guide.manualTriggerGuide('asked', true);
  // The target has to be scrolled into view first.
  expect([hint(), guide.isGuideGroupShow('asked')]).toEqual(['asked 0', true]);
  // This step ends with the button on the plate, and as the group has no other step, the group
  // ends too.
  await player.tap('btnNextNode');
  expect(guide.isGuideGroupShow('asked')).toBe(false);
});

test('a trigger for an item holds once the item is found and its function unlocked', () => {
  provideServices(services, { getAllItemCountById: () => 1, isOpenById: (id) => id === 'open' });
  // Without a third entry the item alone is enough. With one, isOpenById() must agree, which it
  // does here for 'open' but not for 'shut'.
  const finds = [
    ['thing', 'coin'],
    ['thing', 'coin', 'open'],
    ['thing', 'coin', 'shut'],
  ];
  expect(finds.map((trigger) => isTriggered(trigger))).toEqual([true, true, false]);
});
