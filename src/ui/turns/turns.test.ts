/*
 * Checks when waiting turns may open, using the real Turns and moments on top of simulated game
 * states. Tests change the shared state in now and layers, request turns with come, let time run
 * with pass, and read from came which turns have opened and in what order. The state is reset
 * after each test because it outlives them.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { provideServices } from '../../core/declare-services';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { SingletonManager } from '../../core/start/singleton';
import { TimeManager } from '../../core/time/time-manager';
import { stage, touches } from '../../engine/game';
import { make } from '../../engine/make';
import { FRAME_SECONDS, press, runSeconds } from '../../engine/testing/finger';
import { LayerManager } from '../dialogs/layer-manager';
import { Box, fillParent } from '../kit/box';
import { uiServices } from '../services';
import { type Turn, type TurnClass, Turns, takeTurn } from './turns';

const usual = {
  isWorldSeen: true,
  isFighting: false,
  isFightNear: false,
  hasEnemy: false,
  isBossThere: false,
  isCelebrating: false,
  isGuided: false,
  isBeginning: false,
};
const now = { ...usual };
type State = keyof typeof now;
// Each service reads now when it is called, so a test can change the state at any time without
// providing the services again.
provideServices(uiServices, Object.fromEntries(Object.keys(now).map((key) => [key, () => now[key as State]])));

/**
 * Has just the two members of the layer manager that moments reads.
 */
const layers = { topDialog: undefined as { kind: string } | undefined, isOpened: () => false };
const classes: readonly TurnClass[] = ['alarm', 'visitor', 'offer', 'find', 'question', 'notice', 'passing'];
let came: string[] = [];
/** Touches have to hit something. */
const ground = make(Box, { style: fillParent });
ground.node.blocksTouch = true;
stage.addChild(ground.node);

beforeEach(() => {
  came = [];
  LayerManager.instance = layers as never;
  Turns.getInstance();
  // Longer than the 0.6 seconds for which a touch of the previous test would count as recent.
  pass(5);
});
afterEach(() => {
  free();
  SingletonManager.destroyAllInstances();
});

function pass(seconds: number): void {
  // Stopping at half a frame absorbs the rounding errors of the repeated subtraction, which could
  // otherwise add a frame.
  for (let left = seconds; left > FRAME_SECONDS / 2; left -= FRAME_SECONDS) {
    runSeconds(FRAME_SECONDS);
    TimeManager.getInstance().onFrame(FRAME_SECONDS);
  }
}

function free(): void {
  Object.assign(now, usual);
  layers.topDialog = undefined;
  GlobalData.playerData.curMapId = 'm1001';
  GlobalData.playerData.netData.setValue(NET_ATT.net_dead, false);
  touches.cancelAll();
}

const come = (kind: TurnClass, name: string = kind, turn: Partial<Turn> = {}) =>
  takeTurn(kind, { open: () => came.push(name), ...turn });

/**
 * The kind sheet counts as talk, and other kinds count as a dialog.
 */
const open = (kind: string) => () => {
  layers.topDialog = { kind };
};
/**
 * Returns a function because the table below is built before the tests run; the state may only
 * change inside a test.
 */
const be =
  (state: Partial<typeof now>, mapId = 'm1001') =>
  () => {
    Object.assign(now, state);
    GlobalData.playerData.curMapId = mapId;
  };

// The last column keeps the order of classes, since the result is filtered from that list.
// Fighting companions matter only in a run: isFightNear holds back four classes on map f1001, but
// none on m1001.
test.each<[moment: string, begin: () => void, whoWaits: TurnClass[]]>([
  ['peace', () => {}, []],
  ['fight', be({ isFighting: true, hasEnemy: true }), ['visitor', 'offer', 'find']],
  ['fight in a run', be({ isFighting: true, isFightNear: true }, 'f1001'), ['visitor', 'offer', 'find', 'question']],
  ['fight of others in a run', be({ isFightNear: true }, 'f1001'), ['visitor', 'offer', 'find', 'question']],
  ['fight of others elsewhere', be({ isFightNear: true }), []],
  ['peace in a run', be({}, 'f1001'), ['visitor', 'offer']],
  ['boss', be({ isBossThere: true }), ['question']],
  [
    'death',
    () => GlobalData.playerData.netData.setValue(NET_ATT.net_dead, true),
    ['visitor', 'offer', 'find', 'question'],
  ],
  ['page', be({ isWorldSeen: false }), ['visitor', 'offer', 'question']],
  ['dialog', open('dialog'), ['visitor', 'offer', 'question']],
  ['talk', open('sheet'), ['visitor', 'offer', 'question']],
  ['feast', be({ isCelebrating: true }), ['visitor', 'offer', 'question']],
  ['first steps', be({ isBeginning: true }), ['offer']],
  ['hint', be({ isGuided: true }), ['visitor', 'offer']],
  ['finger on the stick', () => press(130, 1020), ['visitor', 'offer']],
  ['finger near the question', () => press(300, 800), ['visitor', 'offer', 'question']],
])('%s', (_moment, begin, whoWaits) => {
  begin();
  for (const kind of classes) come(kind);
  // No time has passed yet, so a turn that nothing holds back must open within takeTurn itself.
  expect(classes.filter((kind) => !came.includes(kind))).toEqual(whoWaits);
  // Half a minute must not let any of the waiting turns through.
  pass(30);
  expect(came).toHaveLength(classes.length - whoWaits.length);
  free();
  pass(1);
  expect(came).toHaveLength(classes.length);
});

test('dialogs open one at a time with a pause between them, first those with a time limit', () => {
  const visits = new Set<string>();
  const visit = (name: string, turn: Partial<Turn> = {}) =>
    come('visitor', name, {
      open() {
        came.push(name);
        visits.add(name);
      },
      // A visit counts as open until the test clears the set, which acts as closing the dialog.
      isShown: () => visits.has(name),
      ...turn,
    });
  visit('first');
  visit('second');
  visit('gone', { isOver: () => true });
  visit('some day', { isDue: () => false });
  // Calls the returned function at once, which withdraws the turn while first is still open.
  visit('taken back')();
  visit('short', { endsAt: 5000 });
  visit('shorter', { endsAt: 4000 });
  pass(60);
  // The earlier end goes first, 4000 before 5000, and the turn without an end comes last. The
  // pause after a dialog lasts between 2.5 and 3.5 seconds.
  for (const next of ['shorter', 'short', 'second']) {
    visits.clear();
    pass(2.5);
    expect(came).not.toContain(next);
    pass(1);
    expect(came.at(-1)).toBe(next);
  }
  visits.clear();
  // Gives the turns that are over, not due or withdrawn enough time to show up if they wrongly
  // could.
  pass(60);
  expect(came).toEqual(['first', 'shorter', 'short', 'second']);
});

test('after a minute of fights, a turn opens in the next gap between two enemies', () => {
  be({ isFighting: true, hasEnemy: true })();
  come('visitor');
  pass(50);
  // After 50 seconds of waiting, a gap of a whole second is not enough yet.
  now.hasEnemy = false;
  pass(1);
  now.hasEnemy = true;
  pass(15);
  expect(came).toEqual([]);
  // Now 66 seconds have passed, so a gap of 0.3 seconds will do, although isFighting is still
  // true.
  now.hasEnemy = false;
  pass(0.3);
  expect(came).toEqual(['visitor']);
});

test('questions are dropped after two minutes of waiting, passing messages after three seconds', () => {
  be({ isBossThere: true, isCelebrating: true })();
  come('question');
  come('passing', 'news', { waitsFor: ['feast'] });
  come('passing', 'new level', { waitsFor: ['boss'], patience: Number.POSITIVE_INFINITY });
  // One second more than passing messages wait, so news is gone before the feast ends.
  pass(4);
  now.isCelebrating = false;
  // Makes 122 seconds in all, just over the two minutes of a question. Only the turn with infinite
  // patience is left when the boss goes.
  pass(118);
  free();
  pass(5);
  expect(came).toEqual(['new level']);
});

test('an alarm waits for nothing, not even for the last alarm', () => {
  come('alarm', 'result', { isShown: () => true });
  come('alarm', 'chest');
  expect(came).toEqual(['result', 'chest']);
});
