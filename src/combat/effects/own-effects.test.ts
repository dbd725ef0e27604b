/*
 * Checks the effects that play on an entity and the cast bar, in a small world with two entities
 * and simulated time. Each test starts an effect or a cast, lets time pass in steps and then looks
 * at what the scene shows, what the callbacks received and whether anything was left behind. The
 * import of `./register` matters although nothing is taken from it: it fills the pools from which
 * the bars come.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { ThingType, VOCATION } from '../../core/constants/codes';
import { PoolManager } from '../../core/content/pool-manager';
import { NET_ATT } from '../../core/record/net-att';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { stage } from '../../engine/game';
import { waitForFiles } from '../../engine/testing/files';
import { EffectSpineComponent } from '../../ui/model/effect-spine-component';
import { ANIMATION_SECONDS, createNetData, openWorld, passSeconds, serveModels } from '../../world/things/testing';
import type { Thing } from '../../world/things/thing';
import './register';
import type { SkillChargBar } from './skill-charg-bar';
import { SkillChargEffect } from './skill-charg-effect';
import { SkillSelfEff } from './skill-self-eff';

/**
 * Effect entries with nothing but an id, so no delay, offset or loop is set.
 */
const [a, b, c] = [['a'], ['b'], ['c']];
const { THING_SELF, THING_USER, THING_MONSTER } = ThingType;

let thing: Thing;
let target: Thing;

/**
 * Replaces the whole skill table with one row. The given columns come last and so override the
 * defaults.
 */
const setRow = (columns = {}) =>
  setTable(DataFileName.SkillData, [
    { realId: '10001001', id: 10001, action: [], effectOrder: [], vocation: ['1'], colour: 'Attack', ...columns },
  ]);

// The files are awaited before the test starts, so that loading the figures takes no simulated
// time.
beforeEach(async () => {
  serveModels('player/figure', 'effect/a', 'effect/b', 'effect/c');
  stage.addChild(new PoolManager().node);
  const set = openWorld();
  const put = (id: string, x: number) =>
    set.add(createNetData(id, { [NET_ATT.net_x]: x, [NET_ATT.net_y]: 10 })) as Thing;
  thing = put('1', 10);
  target = put('2', 12);
  await waitForFiles();
  setRow();
});

afterEach(() => {
  for (const node of stage.nodes) node.destroy();
});

const shown = () =>
  thing.home.scene.thingNode.nodes.flatMap((node) => {
    // An effect that exists but still waits for its delay or its model doesn't count as shown.
    const effect = node.getComponent(EffectSpineComponent);
    return effect?.visible && effect.action ? [effect.effectId] : [];
  });

/** Returns which effects were visible together, in the order of time. */
async function watch(seconds: number): Promise<string> {
  // Equal neighbours are merged: if `a` shows for several steps and then `b`, the result is "a b",
  // however long each one lasts. Steps in which nothing shows are left out.
  const seen: string[] = [];
  for (let left = seconds; left > 0; left -= 0.05) {
    // Files are awaited before each step, so a model that loads late doesn't eat into the time
    // being measured.
    await waitForFiles();
    passSeconds(0.05);
    const now = shown().sort().join('');
    if (now && now !== seen.at(-1)) seen.push(now);
  }
  return seen.join(' ');
}

// With the flags 1, 0, 1 the effects `a` and `c` start together, and `b` waits until one of them
// has ended. A list of flags that is all zeros, or not as long as the list of effects, is ignored.
it.each<[string, object, string]>([
  ['one after the other', {}, 'a b c'],
  ['some of them together', { effectOrder: [['1', '0', '1']] }, 'ac b'],
  ['one after the other if no flag is set', { effectOrder: [['0', '0', '0']] }, 'a b c'],
  ['one after the other if flags are missing', { effectOrder: [['1']] }, 'a b c'],
])('effects play %s', async (_, columns, expected) => {
  setRow(columns);
  const onEnd = vi.fn();
  SkillSelfEff.play('1', '10001001', [a, b, c], 2, 0, onEnd);
  expect(await watch(ANIMATION_SECONDS * 4)).toBe(expected);
  expect(onEnd).toHaveBeenCalledOnce();
  // Both collections must be empty again, or finished effects would pile up on the map and on the
  // entity.
  expect([thing.home.skillEffects.size, thing.effectOffset.size]).toEqual([0, 0]);
});

it('a looping effect lasts for the remaining time of the skill', async () => {
  setRow({ duration: 2000 });
  SkillSelfEff.play('1', '10001001', [a, ['b', '', '', '', '1']], 2, 0);
  // The duration of 2 s counts from the start of the sequence, including the run of `a`. After the
  // first watch `b` must still loop; 0.4 s later the 2 s are over. Had `b` been given 2 s of its
  // own, it would still be visible then.
  await watch(ANIMATION_SECONDS + 1.3);
  expect(shown()).toEqual(['b']);
  await watch(0.4);
  expect(shown()).toEqual([]);
});

it('an effect starts after its delay, above a hunter’s head, and faces the direction of the cast', async () => {
  setRow({ vocation: [`${VOCATION.HUNTER}`] });
  SkillSelfEff.play('1', '10001001', [['a', '300', '5', '0']], 6, 0);
  // The delay of 300 ms lies between the two looks, at 0.2 s and 0.4 s.
  await watch(0.2);
  expect(shown()).toEqual([]);
  await watch(0.2);
  const { node } = thing.home.scene.thingNode.nodes.flatMap((one) => one.getComponent(EffectSpineComponent) ?? [])[0]!;
  expect([thing.node.y - node.y, node.scale.x, shown()]).toEqual([thing.getModelHeight() - 20, -1, ['a']]);
});

// The callback must stay silent in both cases, because the sequence was cut short and didn't reach
// its end.
it('no effect is left when its entity dies or leaves', async () => {
  const onEnd = vi.fn();
  SkillSelfEff.play('1', '10001001', [a, b], 2, 0, onEnd);
  thing.getData().setValue(NET_ATT.net_dead, true);
  await watch(ANIMATION_SECONDS * 2);
  SkillSelfEff.play('2', '10001001', [a, b], 2, 0, onEnd);
  await watch(0.1);
  const { home } = target;
  home.remove('2');
  expect([home.skillEffects.size, onEnd.mock.calls.length]).toEqual([0, 0]);
});

/**
 * The type is set first because it decides whether the caster gets a bar at all. The casting time
 * of 2000 ms becomes 2 s on the bar.
 */
function charge(type: number, on: Thing | undefined = target, fillType: 0 | 1 = 0) {
  const onDone = vi.fn();
  thing.type = type;
  thing.getData().setValue(NET_ATT.net_castingTime, 2000);
  SkillChargEffect.playCharg('1', on, '10001001', onDone, fillType);
  return { onDone, bar: thing.skillChargBar as SkillChargBar | undefined };
}

it('a cast bar is shown until the cast ends', () => {
  const { onDone, bar } = charge(THING_SELF);
  passSeconds(1);
  expect(bar!.leftTime).toBeCloseTo(1);
  expect(onDone).not.toHaveBeenCalled();
  // Passes the 2 s by a little, since the bar ends on the update after its time has reached zero.
  passSeconds(1.1);
  expect([onDone.mock.calls, thing.skillChargBar, bar!.node.parent]).toEqual([[[false]], undefined, null]);
});

it.each([
  ['the target dies', () => target.getData().setValue(NET_ATT.net_dead, true)],
  ['the caster is interrupted', () => thing.getData().setValue(NET_ATT.net_skill_interrupt, 1)],
])('the cast bar ends early when %s', (_, happen) => {
  const { onDone, bar } = charge(THING_USER);
  passSeconds(1);
  happen();
  // Long enough for the interrupted bar to wait 0.15 s, fade for 0.22 s and leave the scene.
  passSeconds(0.5);
  expect([onDone.mock.calls, bar!.node.parent]).toEqual([[[true]], null]);
});

it('a cast without a target goes on, and monsters have no cast bar', () => {
  const { onDone } = charge(THING_USER, undefined);
  passSeconds(1);
  expect(onDone).not.toHaveBeenCalled();
  // The bar of the first cast is still set here. Without this line `charge` would return it for
  // the monster too.
  thing.skillChargBar = undefined;
  expect(charge(THING_MONSTER).bar).toBeUndefined();
});
