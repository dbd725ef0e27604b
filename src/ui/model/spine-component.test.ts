import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { DIR } from '../../core/constants/codes';
import { GlobalConfig } from '../../core/global-config';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { stage } from '../../engine/game';
import { textureCount } from '../../engine/pictures/assets';
import { models } from '../../engine/skeleton/model';
import { waitForFiles } from '../../engine/testing/files';
import { SpineComponent } from './spine-component';
import { SpineDataManager } from './spine-data-manager';
import { modelFiles, passSeconds, serveModels, stopwatch } from './testing';

const wolf = { idle: 1, walk: 0.8, attack: 0.5, die: 0.8, skill1: 0.4, lian_chuo: 0.5 };

let served: ReturnType<typeof serveModels>;

beforeEach(() => {
  served = serveModels({
    ...modelFiles('monster/wolf', wolf),
    ...modelFiles('monster/boar', { idle: 1, attack: 0.7 }),
  });
});

function show(path = 'monster/wolf'): SpineComponent {
  const model = SpineComponent.create(stage);
  model.node.position.set(300, 500);
  model.updateModel(path);
  return model;
}

afterEach(() => {
  for (const node of stage.nodes) node.destroy();
  for (const address of models.unusedAddresses()) models.free(address);
  expect(textureCount()).toBe(0);
});

type Call = (model: SpineComponent) => void;
const play =
  (action: string, ...rule: Partial<Parameters<SpineComponent['setLoop']>>): Call =>
  (model) => {
    const [count, mode, duration] = rule;
    if (count !== undefined) model.setLoop(count, mode, duration);
    model.playAni(action);
  };

/** Calls by the second at which they are made, and the ends that are reported within 2 seconds. */
it.each<[rule: string, calls: Record<number, Call>, ends: string]>([
  ['once', { 0: play('attack') }, '0.5 attack'],
  ['after so many cycles', { 0: play('attack', 2) }, '1.0 attack'],
  ['never', { 0: play('attack', -1) }, ''],
  ['after so long', { 0: play('skill1', 0, 1, 1500) }, '1.5 skill1'],
  ['never of a state', { 0: play('walk', 1) }, ''],
  ['not of one that was interrupted', { 0: play('attack'), 0.2: play('die') }, '1.0 die'],
  ['not in the middle of the next one', { 0: play('skill1', 0, 1, 1000), 0.5: play('walk') }, ''],
  ['of the next one by its own rule', { 0: play('attack', -1), 0.6: play('attack') }, '1.1 attack'],
  ['of a state that is given a time later', { 0: play('skill1'), 0.5: play('skill1', 0, 1, 1000) }, '1.5 skill1'],
  ['at once, without such an animation', { 0.5: play('jump_01') }, '0.5 jump_01'],
  ['never, without such a state', { 0: play('fly') }, ''],
  ['not of a frozen one', { 0: play('attack'), 0.2: play('') }, ''],
  ['of a hidden one', { 0: play('attack'), 0.2: ({ node }) => Object.assign(node, { visible: false }) }, '0.5 attack'],
  ['of a stopped state, with its cycle', { 0: play('walk'), 1: (model) => model.setAnimStop() }, '1.6 walk'],
  [
    'of what is stopped before its time',
    { 0: play('skill1', 0, 1, 5000), 1: (model) => model.setAnimStop() },
    '1.0 skill1',
  ],
  ['sooner of one cycle', { 0: play('attack', 2), 0.1: (model) => model.setTimeScale(2) }, '0.8 attack'],
  ['each time of a stance', { 0: play('lian_chuo') }, '0.5 lian_chuo, 1.0 lian_chuo, 1.5 lian_chuo, 2.0 lian_chuo'],
  [
    'each time of a stance that outlasts its time',
    { 0: play('lian_chuo', 0, 1, 1000), 1.1: play('lian_chuo') },
    '1.0 lian_chuo, 1.5 lian_chuo, 2.0 lian_chuo',
  ],
  [
    'once of a stance that is stopped',
    { 0: play('lian_chuo'), 0.7: (model) => model.setAnimStop() },
    '0.5 lian_chuo, 1.0 lian_chuo',
  ],
  [
    'once, though another model came',
    { 0: play('attack'), 0.2: (model) => model.updateModel('monster/boar') },
    '0.9 attack',
  ],
  ['at once, without such a model', { 0: (model) => model.updateModel('monster/none'), 0.2: play('die') }, '0.2 die'],
])('reports the end of an animation %s', async (_when, calls, ends) => {
  const model = show();
  await waitForFiles();
  const seconds = stopwatch();
  const told: string[] = [];
  model.onActionEnd = (action) => told.push(`${seconds()} ${action}`);
  let now = 0;
  for (const [time, call] of Object.entries(calls).sort()) {
    passSeconds(Number(time) - now);
    now = Number(time);
    call(model);
    await waitForFiles();
  }
  passSeconds(2.01 - now);
  expect(told.join(', ')).toBe(ends);
});

const shown = (model: SpineComponent) => [model.resId, model.skinName, model.skeleton.animation].join(' ');

it('shows the model that was requested last, and only calls back for that one', async () => {
  const [first, second, third, fourth] = [vi.fn(), vi.fn(), vi.fn(), vi.fn()];
  const model = show('');
  model.updateModel('monster/boar', 'default', first, 'attack');
  model.updateModel('monster/wolf', 'default', second, 'attack');
  model.updateModel('monster/wolf', 'rage', third, 'idle');
  await waitForFiles();
  expect(shown(model)).toBe('monster/wolf rage idle');
  model.updateModel('monster/wolf', 'default', fourth);
  expect(shown(model)).toBe('monster/wolf default idle');
  model.updateModel('monster/boar', 'default', fourth, 'idle');
  expect(fourth).toHaveBeenCalledTimes(1);
  await waitForFiles();
  expect(shown(model)).toBe('monster/boar default idle');
  expect([first, second, third, fourth].map(({ mock }) => mock.calls.length)).toEqual([0, 0, 1, 2]);
});

it('reports each step of a walk, and looks in its direction', async () => {
  const model = show();
  const onStep = vi.fn();
  model.onWalkStepEnd = onStep;
  await waitForFiles();
  for (let i = 0; i < 25; i++) {
    model.playAni('walk', DIR.DIR_DOWN_LEFT);
    passSeconds(0.1);
  }
  expect(onStep).toHaveBeenCalledTimes(3);
  expect(model.node.scale.x).toBe(-1);
  model.playAni('attack', DIR.DIR_RIGHT);
  expect(model.node.scale.x).toBe(-1);
  model.playAni('walk');
  expect(model.node.scale.x).toBe(1);
});

it('reacts to touches in an area that is large enough for a finger', async () => {
  const model = show();
  await waitForFiles();
  // The model is 40 wide and 100 high, with its feet in the middle of the lower edge.
  const hits = (x: number, y: number) => model.hitTest({ x: 300 + x, y: 500 + y });
  expect([hits(39, -50), hits(41, -50), hits(0, -99), hits(0, -101), hits(0, 1)]).toEqual([
    true,
    false,
    true,
    false,
    false,
  ]);
  model.node.scale.set(-4, 0.5);
  expect([hits(-79, -50), hits(81, -50), hits(0, -64), hits(0, 14), hits(0, 16)]).toEqual([
    true,
    false,
    true,
    true,
    false,
  ]);
});

it('flashes at each hit, and then has the tint that was set meanwhile', async () => {
  const model = show();
  await waitForFiles();
  model.doFlash(0.5);
  passSeconds(0.3);
  model.doFlash(0.5);
  const colours = [0.1, 0.15, 0.15, 0.15, 0.2].map((seconds, i) => {
    if (i === 2) model.setColor('#00FF00');
    passSeconds(seconds);
    return model.node.tint.toString(16);
  });
  expect(colours).toEqual(['ffffff', 'ff8a8a', 'ff00', 'ff8a8a', 'ff00']);
  model.doFlash(0.1);
  model.stopFlash();
  passSeconds(0.15);
  expect(model.node.tint).toBe(0x00ff00);
});

it('releases its model, which is freed after a while unless it is used again', async () => {
  const round = () => {
    SpineDataManager.checkCanReleaseUnused();
    SvrTimeUtils.onFrame(GlobalConfig.res_delay_destroy / 1000);
  };
  const model = show();
  await waitForFiles();
  round();
  SpineDataManager.destroyUnused();
  model.dispose();
  round();
  show().dispose();
  SpineDataManager.destroyUnused();
  expect(textureCount()).toBe(1);
  round();
  SpineDataManager.destroyUnused();
  expect([textureCount(), served.asked.length]).toEqual([0, 3]);
});
