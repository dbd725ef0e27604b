/*
 * Checks in a small test world that skill effects, warnings and traps appear as the tables say and
 * leave nothing behind. `beforeEach` opens the world with caster 1 and target 2. `show` then calls
 * an effect kind directly, while `lay` adds a trap through its net data; both fill the tables with
 * single rows first. Time passes by alternating `waitForFiles`, which lets models arrive, with
 * `passSeconds`, and `shown` reads back what can be seen. Importing `./register` is what adds the
 * effect kinds.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { ThingType } from '../../core/constants/codes';
import { PoolManager } from '../../core/content/pool-manager';
import { NET_ATT } from '../../core/record/net-att';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { stage } from '../../engine/game';
import { timerCount } from '../../engine/schedule';
import { waitForFiles } from '../../engine/testing/files';
import { EffectSpineComponent } from '../../ui/model/effect-spine-component';
import { ThingUtils } from '../../world/geometry/thing-utils';
import { ANIMATION_SECONDS, createNetData, openWorld, passSeconds, serveModels } from '../../world/things/testing';
import type { Thing } from '../../world/things/thing';
import type { ThingSet } from '../../world/things/thing-set';
import { SkillNetworkManager, TRAP_SKILL_ID } from '../casting/skill-network-manager';
import { type EffectKind, type EffectOptions, effectKinds } from '../effects/kinds';
import type { SkillDataRow } from '../skills/skill-table';
import { MonsterSkillType } from './monster-shapes';
import { findSprungTrap } from './sprung-trap';
import './register';

const { SECTOR, ROUND, RECTANGE, MUL_TAR_ROUND, TOGETHER } = MonsterSkillType;
const WARNINGS = ['shanxing', 'yuanxingyujing', 'juxingyujing', 'fangxingyujing', 'jinseyujing'];

let home: ThingSet;
let caster: Thing;
let timers: number;

beforeEach(async () => {
  serveModels('player/figure', 'effect/fire', ...WARNINGS.map((name) => `effect/${name}`));
  stage.addChild(new PoolManager().node);
  home = openWorld();
  const put = (id: string, x: number) =>
    home.add(createNetData(id, { [NET_ATT.net_x]: x, [NET_ATT.net_y]: 10 })) as Thing;
  caster = put('1', 10);
  put('2', 14);
  await waitForFiles();
  passSeconds(0.1);
  // The baseline is taken after both figures have loaded, so that their own timers do not count as
  // leftovers of an effect.
  timers = timerCount();
});

afterEach(() => {
  for (const node of stage.nodes) node.destroy();
});

const rowOf = (columns: Partial<SkillDataRow>) =>
  ({
    realId: '25031001',
    id: 25031,
    action: [],
    vocation: ['-1'],
    effectOrder: [],
    castingTime: 0,
    duration: 0,
    ...columns,
  }) as SkillDataRow;

/**
 * Plays one effect kind with a skill row built from `columns`. Target 2 is the sole actor, which
 * matters for attacks on many, while the other kinds use the point 500, 400. `more` is spread last
 * and so can replace the list, the point or the direction.
 */
function show(kind: EffectKind, columns: Partial<SkillDataRow> = {}, more: Partial<EffectOptions> = {}): void {
  const skillCfg = rowOf(columns);
  setTable(DataFileName.SkillData, [{ ...skillCfg }]);
  const actors = [{ id: '2' }] as unknown as EffectOptions['request']['actors'];
  const place = { targetX: 0, targetY: 0, actors, isArena: false };
  const request = { skillCfg, thing: caster, attackThing: caster, dir: 2, ...place };
  effectKinds.get(kind)!({ request, thing: caster, dir: 2, list: [['fire']], to: { x: 500, y: 400 }, ...more });
}

/**
 * Lays a trap owned by the caster. The fifth field of its effect is '1', which makes it loop. The
 * skill lasts 9000 ms but the trap has 3000 ms left, so a test can tell which of the two was used.
 */
function lay(columns = {}, values = {}): void {
  const lists = { addEffect: [['fire', '', '', '', '1']], removeEffect: [], topEffect: [], bottomEffect: [] };
  const row = { id: 'trap', disType: 0, disPar1: 5, disPar2: 5, followOwner: 0, releaseRule: 1, ...lists, ...columns };
  setTable(DataFileName.TrapData, [row]);
  setTable(DataFileName.SkillData, [rowOf({ duration: 9000 })]);
  const { net_type, net_template_id, net_owner_id, net_trap_leftTime, net_skillId } = NET_ATT;
  const own = { [net_type]: ThingType.THING_TRAP, [net_template_id]: 'trap', [net_owner_id]: '1' };
  home.add(createNetData('trap', { ...own, [net_trap_leftTime]: 3000, [net_skillId]: '25031001', ...values }));
}

/**
 * Collects effects from the three layers they may be put on. An effect that waits for its model or
 * its delay is still hidden and is not counted, nor is a pooled one that has been cleared.
 */
const shown = () => {
  const { thingNode, mapEffectNode, effectNode } = home.scene;
  return [thingNode, mapEffectNode, effectNode].flatMap(({ nodes }) =>
    nodes.flatMap((node) => {
      const effect = node.getComponent(EffectSpineComponent);
      return effect?.visible && effect.action ? [effect] : [];
    }),
  );
};

const scattered = { disType: 2, topLoop: 1, topEffect: [['fire']] };

/**
 * Ways to put something on the ground, by the name used in the test titles. The areas and blows
 * take the name of the effect, so that a test can pass one whose model is not served; the warning
 * and the traps use fixed ones.
 */
const kinds: Record<string, (effect: string) => void> = {
  'an area': (effect) => show('area', {}, { list: [[effect]] }),
  'an area that burns on': (effect) => show('area', { duration: 1200 }, { list: [[effect, '', '', '', '1']] }),
  'a blow all round': (effect) => show('monsterArea', { monsterSkillType: ROUND }, { list: [[effect], [effect]] }),
  'a blow ahead': (effect) => show('monsterArea', { monsterSkillType: SECTOR, hasMirror: 1 }, { list: [[effect]] }),
  'a blow on many': (effect) => show('monsterArea', { monsterSkillType: MUL_TAR_ROUND }, { list: [[effect]] }),
  'a warning': () =>
    show('warning', { monsterSkillType: ROUND, mainAttrScopePars: [[], [], ['15']], castingTime: 900 }),
  'a trap': () => lay(),
  'a trap with sparks all over': () => lay(scattered),
  'a trap that walks along': () => lay({ followOwner: 1 }),
};

/**
 * What may cut an effect short. Removing the trap matters for the trap kinds; the other kinds have
 * none, and in the first case they simply run out.
 */
const ends: Record<string, () => void> = {
  'its time is over': () => home.remove('trap'),
  'the caster falls': () => {
    caster.notifyDead();
    home.remove('trap');
  },
  'the caster goes': () => {
    home.remove('1');
    home.remove('trap');
  },
  'the map changes': () => home.clear(),
};

// Pairs each of the nine kinds with four ends and the case of a missing model, which makes 45
// tests. The missing model has no entry in `ends` and falls back to the end of its time.
it.each(
  Object.keys(kinds).flatMap((kind) =>
    [...Object.keys(ends), 'its model is missing'].map((end) => [kind, end] as const),
  ),
)('nothing is left of %s when %s', async (kind, end) => {
  kinds[kind]!(end === 'its model is missing' ? 'nowhere' : 'fire');
  await waitForFiles();
  passSeconds(0.3);
  // Without this check a kind that never showed anything would pass, since nothing would be left
  // of it either.
  if (end !== 'its model is missing') expect(shown().length).toBeGreaterThan(0);
  (ends[end] ?? ends['its time is over'])!();
  // Eleven rounds of half a second make 5.5 seconds, more than the 3000 ms of a trap or the 1200
  // ms of the burning area. Files are awaited in each round because an effect that begins later
  // may ask for its model only then.
  for (let i = 0; i < 11; i++) {
    await waitForFiles();
    passSeconds(0.5);
  }
  // Timers of the baseline may have run out in the meantime, which would give a negative
  // difference, so it is cut off at 0.
  const left = [home.effects.size, home.skillEffects.size, shown().length, Math.max(0, timerCount() - timers)];
  expect(left).toEqual([0, 0, 0, 0]);
});

// Expected are the scale in x and y, the speed of the animation and the angle. Sizes are in tens
// of pixels: 30 for a circle is 300 pixels, and its picture reaches 150, so the scale is 2. A
// rectangle of 40 by 8 keeps the narrow picture, 400 / 250 = 1.6. One of 110 by 120 is nearly
// square and gets the wide one, 1100 / 1000 = 1.1.
it.each<[shape: number, size: string[], ms: number, ...number[]]>([
  [ROUND, ['30'], 800, 2, 2, ANIMATION_SECONDS / 0.8, 0],
  [ROUND, ['30'], 3000, 2, 2, 0.5, 0],
  [TOGETHER, ['30'], 800, 2, 2, ANIMATION_SECONDS / 0.8, 0],
  [SECTOR, ['30', '90'], 800, 1.5, 1.5, ANIMATION_SECONDS / 0.8, 45],
  [RECTANGE, ['40', '8'], 800, 1.6, 1.6, ANIMATION_SECONDS / 0.8, 45],
  [RECTANGE, ['110', '120'], 800, 1.1, 1.2, ANIMATION_SECONDS / 0.8, 45],
])('a warning of shape %i and size %j fills in %i ms', async (monsterSkillType, size, castingTime, ...expected) => {
  show('warning', { monsterSkillType, mainAttrScopePars: [[], [], size], castingTime }, { dir: 3 });
  await waitForFiles();
  passSeconds(0.1);
  const [{ node, skeleton }] = shown() as [EffectSpineComponent];
  const seen = [node.scale.x, node.scale.y, skeleton.timeScale, node.angle];
  // One digit of precision accepts a difference below 0.05.
  expect(seen).toEqual(expected.map((value) => expect.closeTo(value, 1)));
  expect([node.x, node.y]).toEqual([500, 400]);
});

it('a warning ends when its caster is interrupted', async () => {
  kinds['a warning']!('');
  await waitForFiles();
  passSeconds(0.1);
  // The warning is set to 900 ms and barely 0.1 seconds have passed, so it can't have ended by
  // itself when it is looked for below.
  caster.onSkillInterrupt();
  passSeconds(0.1);
  expect(shown()).toEqual([]);
});

it('the effects of a monster’s attack begin together or one after the other, as the skill table says', async () => {
  const columns = { monsterSkillType: ROUND, effectOrder: [['1', '0', '0']] };
  show('monsterArea', columns, { list: [['fire'], ['fire'], ['fire']] });
  const counts = new Set<number>();
  for (let i = 0; i < 40; i++) {
    await waitForFiles();
    passSeconds(0.05, () => counts.add(shown().length));
  }
  // Three effects were given, yet two were never seen at the same time, and there were moments
  // with none.
  expect([...counts].sort()).toEqual([0, 1]);
});

it('a trap with scattered effects shows ten a second, all within its range', async () => {
  const places = new Map<string, { x: number; y: number }>();
  lay(scattered, { [NET_ATT.net_x]: 5, [NET_ATT.net_y]: 5 });
  for (let i = 0; i < 70; i++) {
    await waitForFiles();
    passSeconds(0.05);
    // The position is the key, so an effect that is seen in several rounds counts once. At ten a
    // second, the 3000 ms of the trap give 30 places, and 70 rounds of 0.05 seconds outlast it.
    for (const { node } of shown()) places.set(`${node.x},${node.y}`, { x: node.x, y: node.y });
  }
  const { x, y } = ThingUtils.logicPos2PixesPos(5, 5);
  const far = [...places.values()].map((at) => Math.max(Math.abs(at.x - x), Math.abs(at.y - y)));
  expect([places.size, Math.max(...far) <= 35]).toEqual([30, true]);
});

it('a trap that goes off is replaced by its end effect', async () => {
  lay({ removeEffect: [['fire'], ['fire']] });
  await waitForFiles();
  passSeconds(0.1);
  expect(shown().length).toBe(1);
  findSprungTrap(caster, '25031001', { x: 0, y: 0 })!.playEndEffect();
  await waitForFiles();
  passSeconds(0.1);
  // These are the two end effects. With the looping effect of the trap still there, it would be
  // three.
  expect(shown().length).toBe(2);
  passSeconds(2);
  expect(shown()).toEqual([]);
});

it('a trap that follows its owner needs him, and sets his casting time', async () => {
  lay({ followOwner: 1 }, { [NET_ATT.net_owner_id]: 'nobody' });
  await waitForFiles();
  passSeconds(0.1);
  expect(shown()).toEqual([]);
  home.remove('trap');
  lay({ followOwner: 1 });
  await waitForFiles();
  passSeconds(0.1);
  // The 3000 comes from the time the trap has left, not from the 9000 ms duration of its skill.
  expect([shown().length, caster.getData().getNumber(NET_ATT.net_castingTime)]).toEqual([1, 3000]);
});

it('when the trap of a skill goes off, its owner plays the action in the trap table', () => {
  setTable(DataFileName.TrapData, [{ id: `trap${TRAP_SKILL_ID}`, action: ['skill'] }]);
  // The action is replaced by a stub, so the test sees the call and its arguments without playing
  // anything.
  const act = vi.spyOn(caster, 'doMulAction').mockReturnValue();
  const answer = { skillId: TRAP_SKILL_ID, targetX: 3, targetY: 4 };
  SkillNetworkManager.getInstance().handleTrapSource({ answer, caster } as never);
  expect(act).toHaveBeenCalledExactlyOnceWith(['skill'], 3, 4);
});
