/*
 * Runs each kind of flight effect in a small world with one caster and one target, and checks that
 * it cleans up after itself however it ends. The tables `kinds` and `ends` are crossed, so a new
 * entry in either one is tested against the whole other table. Importing `./register` fills
 * `effectKinds`, from which most entries of `kinds` take their effect. The tests first play an
 * effect, then await its files, then let time pass, and read the result from the scene through
 * `flying` or `left`.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { NET_ATT } from '../../core/record/net-att';
import { stage } from '../../engine/game';
import { timerCount } from '../../engine/schedule';
import { waitForFiles } from '../../engine/testing/files';
import { EffectSpineComponent } from '../../ui/model/effect-spine-component';
import { createNetData, openWorld, passSeconds, serveModels } from '../../world/things/testing';
import type { Thing } from '../../world/things/thing';
import type { ThingSet } from '../../world/things/thing-set';
import { type EffectOptions, effectKinds } from '../effects/kinds';
import { SpecialSkillID } from '../effects/special-skills';
import type { SkillDataRow } from '../skills/skill-table';
import { SkillTrailEffect } from '../trails/skill-trail-effect';
import { SkillMulLineEffect } from './skill-mul-line-effect';
import './register';

let home: ThingSet;
let caster: Thing;
let target: Thing;
let timers: number;

beforeEach(async () => {
  serveModels('player/figure', 'effect/bolt', 'effect/figure_yc');
  home = openWorld();
  const put = (id: string, x: number) =>
    home.add(createNetData(id, { [NET_ATT.net_x]: x, [NET_ATT.net_y]: 10 })) as Thing;
  caster = put('1', 10);
  target = put('2', 20);
  // The beam passes this number to its animation when it starts, so it has to be set before a beam
  // is played.
  caster.getData().setValue(NET_ATT.net_castingTime, 2000);
  await waitForFiles();
  passSeconds(0.1);
  // Taken once the entities have loaded and run for a moment, so that `left` counts just the
  // timers that effects add.
  timers = timerCount();
});

afterEach(() => {
  for (const node of stage.nodes) node.destroy();
});

/**
 * `more` is spread last and can replace the list, the target or `onEnd`. The request has no
 * `target`, so a fan flies with all its projectiles.
 */
const sightOf = (more: Partial<EffectOptions> = {}, id = 20001): EffectOptions => {
  const skillCfg = { id, realId: `${id}001`, hitEffect: [], selfEffect: [] } as unknown as SkillDataRow;
  const actors = [{ id: '2' }] as unknown as EffectOptions['request']['actors'];
  const request = {
    skillCfg,
    thing: caster,
    attackThing: caster,
    dir: 2,
    targetX: 0,
    targetY: 0,
    actors,
    isArena: false,
  };
  return { request, thing: caster, dir: 2, list: [['bolt']], to: target, ...more };
};

const flying = () =>
  home.scene.thingNode.nodes.flatMap((node) => {
    const effect = node.getComponent(EffectSpineComponent);
    return effect?.visible ? [effect] : [];
  });

/**
 * Each entry gets its list from the test, which can therefore name a model that doesn't exist. The
 * beam adds a fifth field, '1', which makes its animation a timed one.
 */
const kinds: Record<string, (list: EffectOptions['list']) => void> = {
  'two bolts': (list) => effectKinds.get('projectile')!(sightOf({ list: [...list, ...list] })),
  'a fan of bolts': (list) => effectKinds.get('projectile')!(sightOf({ list }, SpecialSkillID.skill_20018)),
  'a bolt that seeks': (list) => effectKinds.get('seeker')!(sightOf({ list })),
  'bolts that fall': (list) => effectKinds.get('volley')!(sightOf({ list })),
  'a beam': (list) => effectKinds.get('beam')!(sightOf({ list: list.map(([name]) => [name!, '', '', '', '1']) })),
  lightning: (list) => effectKinds.get('lightning')!(sightOf({ list })),
  'a burning way': (list) =>
    SkillMulLineEffect.playEff(sightOf({ list }), [{ from: { x: 0, y: 0 }, to: { x: 600, y: 0 } }], 1),
  'a trail': () => SkillTrailEffect.playEff('1'),
};

const ends: Record<string, () => void> = {
  'its time is over': () => home.removeTrail('1'),
  'the caster falls': () => caster.notifyDead(),
  'the caster goes': () => home.remove('1'),
  'the target goes': () => {
    home.remove('2');
    // A trail is started and removed by the id of the caster, so removing entity 2 doesn't end it.
    home.removeTrail('1');
  },
  'the map changes': () => home.clear(),
};

/** Counts the effects and nodes in the scene, without the entities. */
const left = () => [
  home.effects.size,
  home.skillEffects.size,
  home.scene.thingNode.children.length - [...home.all()].length,
  Math.max(0, timerCount() - timers),
];

// Eight kinds and six endings give 48 tests.
it.each(
  Object.keys(kinds).flatMap((kind) =>
    [...Object.keys(ends), 'its model is missing'].map((end) => [kind, end] as const),
  ),
)('nothing is left of %s when %s', async (kind, end) => {
  // Played twice, so that the ending meets a new effect while an earlier one may still be there.
  for (const seconds of [0, 0.1]) {
    kinds[kind]!([[end === 'its model is missing' ? 'nowhere' : 'bolt']]);
    await waitForFiles();
    passSeconds(seconds);
  }
  // A missing model has no entry in `ends`, so it falls back to the ending by time.
  (ends[end] ?? ends['its time is over'])!();
  // Three seconds pass in six steps. Files are awaited in each, because a later effect, such as
  // the second of two bolts, starts only after the first has ended.
  for (let i = 0; i < 6; i++) {
    await waitForFiles();
    passSeconds(0.5);
  }
  expect(left()).toEqual([0, 0, 0, 0]);
});

it.each(Object.keys(kinds))('%s causes no error when the target leaves before the start', async (kind) => {
  const error = vi.spyOn(console, 'error');
  kinds[kind]!([['bolt']]);
  // The target goes before the files are awaited, so the effect meets an invalid target between
  // its request and its start.
  ends['the target goes']!();
  await waitForFiles();
  passSeconds(0.5);
  expect(error).not.toHaveBeenCalled();
  error.mockRestore();
});

it('the next projectile starts when the one before has landed', async () => {
  // At 1600 pixels per second, 800 pixels take 0.5 seconds.
  target.setPosition(caster.node.x + 800, caster.node.y);
  kinds['two bolts']!([['bolt']]);
  await waitForFiles();
  const seen: number[] = [];
  passSeconds(1.2, () => seen.push(flying().length));
  // The search for an empty frame skips the first five, in which the bolt may not be visible yet.
  // Dividing by 60 turns frames into seconds, and the result may differ from 0.5 by less than
  // 0.05.
  expect([Math.max(...seen), seen.indexOf(0, 5) / 60]).toEqual([1, expect.closeTo(0.5, 1)]);
});

it('a projectile that follows its target reaches it within a second', async () => {
  kinds['a bolt that seeks']!([['bolt']]);
  await waitForFiles();
  let least = Number.POSITIVE_INFINITY;
  passSeconds(1.1, () => {
    // About 7 pixels per frame, or 424 per second, which is well below the 1200 of the projectile.
    target.setPosition(target.node.x + 5, target.node.y + 5);
    for (const { node } of flying())
      least = Math.min(least, Math.hypot(node.x - target.node.x, node.y - target.node.y));
  });
  expect([flying().length, least < 100]).toEqual([0, true]);
});

it('a beam follows both entities until its caster is interrupted', async () => {
  const onEnd = vi.fn();
  // Called directly instead of through `kinds`, whose entries can't pass an `onEnd`.
  effectKinds.get('beam')!(sightOf({ list: [['bolt', '', '', '', '1']], onEnd }));
  await waitForFiles();
  passSeconds(1);
  caster.setPosition(100, 700);
  target.setPosition(400, 700);
  passSeconds(0.04);
  const [{ node, skeleton }] = flying() as [EffectSpineComponent];
  // The bone's position has to be converted with `toLocal` before it can be compared with that of
  // an entity.
  const tip = skeleton.bonePosition('kongzhidian')!;
  expect(node.x).toBe(100);
  expect(home.scene.thingNode.toLocal(tip).x).toBeCloseTo(400);
  // Any value but 0 counts as a stopped cast, which breaks the beam and passes `true` to `onEnd`.
  caster.getData().setValue(NET_ATT.net_skill_interrupt, 1);
  passSeconds(0.02);
  expect([flying().length, onEnd.mock.calls]).toEqual([0, [[true]]]);
});
