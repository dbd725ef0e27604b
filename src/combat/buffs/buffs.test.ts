/*
 * Runs buffs through BuffManager as server messages would, and checks what they do to entities:
 * attributes, tint, pose, size, events and effects. Before each test a new world gets the player's
 * character `own` and a monster `wolf`, together with a small buff table whose ids the tests name.
 * `give` and `end` send begin and end records, `passSeconds` moves time on, and the effect tests
 * sample the scene with `watch`. Afterwards the singletons and stage nodes are destroyed, so no
 * buff carries over into the next test.
 */
import { afterEach, beforeEach, expect, it, test, vi } from 'vitest';
import { BUFFTAG, OTHER_BUFFTAG, ThingType } from '../../core/constants/codes';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { SingletonManager } from '../../core/start/singleton';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { stage } from '../../engine/game';
import { waitForFiles } from '../../engine/testing/files';
import { EffectSpineComponent } from '../../ui/model/effect-spine-component';
import { ANIMATION_SECONDS, createNetData, openWorld, passSeconds, serveModels } from '../../world/things/testing';
import type { Thing } from '../../world/things/thing';
import { combatServices } from '../services';
import { BuffManager } from './buff-manager';

const { net_disable_move, net_disable_attack, net_disable_action } = NET_ATT;
/**
 * Read once when the module loads, so the tests emit and listen on this same object even after
 * `afterEach` has destroyed the singletons.
 */
const { instance: events } = EventCenter;

type Flag = keyof typeof BUFFTAG | keyof typeof OTHER_BUFFTAG;

/**
 * Builds a table row with 1 for each named flag and 0 for the rest. The lists follow the key order
 * of the tag tables, whereas `buffFlagValue` uses a tag's value as the index, so the two have to
 * agree. `columns` is spread last and therefore replaces any default.
 */
const row = (id: string, flags: readonly Flag[] = [], columns = {}) => {
  const list = (tags: Readonly<Record<string, number>>) =>
    Object.keys(tags).map((tag) => Number(flags.includes(tag as Flag)));
  const effects = { buffEffect: [], hitEffect: [], removeEffect: [], buffAct: [], removeAct: [], addedMagic: [] };
  const colour = { showlv: 1, lastTime: 5000, skillId: 0, iconSwitch: 1, causeType: 0, effectType: 0, removeGm: '' };
  return { id, pars: list(BUFFTAG), pars_0: list(OTHER_BUFFTAG), ...effects, ...colour, ...columns };
};

const tint = (id: string, color: number, showlv: number) => {
  // The COLOR slot holds the colour number itself instead of 1.
  const pars = Object.values(BUFFTAG).map((tag) => (tag === BUFFTAG.COLOR ? color : 0));
  return row(id, [], { pars, showlv });
};

let own: Thing;
let wolf: Thing;

// The player's id is set before his character is added, and the buff table is filled before
// BuffManager is created.
beforeEach(async () => {
  serveModels('player/figure', 'effect/a', 'effect/b', 'effect/c');
  GlobalData.playerData.id = 'own';
  const set = openWorld();
  const put = (id: string, type: number) =>
    set.add(createNetData(id, { [NET_ATT.net_type]: type, [NET_ATT.net_x]: 10, [NET_ATT.net_y]: 10 })) as Thing;
  own = put('own', ThingType.THING_SELF);
  wolf = put('wolf', ThingType.THING_MONSTER);
  await waitForFiles();
  setTable(DataFileName.BuffData, [
    row('root', ['MOVE']),
    row('ice', ['MOVE', 'FREEZE', 'ATTACK']),
    row('mute', ['YINCHANG']),
    row('rage', ['KUANGBAO']),
    row('oath', [], { lastTime: -1 }),
    tint('pale', 255, 2),
    tint('deep', 0xff8000, 5),
    tint('plain', 1, 9),
    row('chain', ['EFFECT'], {
      buffEffect: [['a'], ['b', '', '', '', '1'], ['c']],
      removeEffect: [['c']],
    }),
  ]);
  BuffManager.getInstance();
});

afterEach(() => {
  vi.restoreAllMocks();
  SingletonManager.destroyAllInstances();
  for (const node of stage.nodes) node.destroy();
});

const record = (tId: string, more = {}) => ({
  tId,
  type: 0,
  uuid: '',
  layer: 1,
  letfTime: 5000,
  releaserId: 'own',
  skillUUID: '',
  ...more,
});
/**
 * A record of type 0 begins or refreshes a buff, and `end` sends type 1.
 */
const give = (thing: Thing, ...ids: string[]) =>
  BuffManager.updateBuff({ id: thing.id, buffs: ids.map((id) => record(id)) } as never);
const end = (thing: Thing, ...ids: string[]) =>
  BuffManager.updateBuff({ id: thing.id, buffs: ids.map((id) => record(id, { type: 1 })) } as never);
const marks = (thing: Thing) =>
  [net_disable_move, net_disable_attack, net_disable_action].map((key) => thing.getData().getNumber(key));

it('with two buffs that forbid moving, both have to end; a refreshed buff counts once', () => {
  for (const thing of [own, wolf]) {
    // `root` sets only the first mark and `ice` all three, so when `ice` ends `root` still holds
    // the first. If the second `root` counted separately, the first mark would stay 1 at the end.
    give(thing, 'root', 'ice', 'root');
    expect(marks(thing)).toEqual([1, 1, 1]);
    end(thing, 'ice');
    expect(marks(thing)).toEqual([1, 0, 0]);
    end(thing, 'root');
    expect(marks(thing)).toEqual([0, 0, 0]);
  }
});

it('a rune that allows moving leaves the other effects of the buff as they are', () => {
  // A bonus of -1 makes 1 + -1 = 0 in `updateFlagAttributes`, which switches MOVE off. The wolf's
  // mark stays 1 although `own` is the releaser of both buffs, so the rune has to count for the
  // player as owner.
  vi.spyOn(combatServices, 'runeChange').mockImplementation((_, key) => (key === 'buffEffMove' ? -1 : 0));
  give(own, 'ice');
  give(wolf, 'ice');
  expect([marks(own), marks(wolf)]).toEqual([
    [0, 1, 1],
    [1, 1, 1],
  ]);
});

it('of several tints the one with the highest priority is shown, and the next one when it ends', () => {
  const colors = vi.spyOn(wolf, 'setColors');
  give(wolf, 'deep', 'pale');
  end(wolf, 'deep');
  give(wolf, 'plain');
  end(wolf, 'plain', 'pale');
  // `deep` (priority 5) beats `pale` (2), and 255 appears as "ff" once `deep` ends. `plain` wins
  // with 9, but its colour 1 is no real colour, hence the empty string.
  expect(colors.mock.calls).toEqual([['ff8000'], ['ff'], [''], ['']]);
});

it('a frozen monster stops and keeps its pose until the buff ends', () => {
  wolf.addWalkPath([{ x: 20, y: 10, px: 1230, py: 630 }]);
  passSeconds(0.2);
  give(wolf, 'ice');
  const { x } = wolf.node;
  passSeconds(0.5);
  expect([wolf.node.x, wolf.spineComp.skeleton.animation]).toEqual([x, '']);
  end(wolf, 'ice');
  wolf.addWalkPath([{ x: 20, y: 10, px: 1230, py: 630 }]);
  passSeconds(0.2);
  expect(wolf.node.x).toBeGreaterThan(x);
});

it('a character that was frozen during an attack can act again afterwards', () => {
  for (const thing of [own, wolf]) {
    thing.doMulAction(['attack'], 0, 0);
    passSeconds(ANIMATION_SECONDS / 2);
    give(thing, 'ice');
    // A whole animation length passes while frozen, so the attack's normal end falls within the
    // freeze.
    passSeconds(ANIMATION_SECONDS);
    end(thing, 'ice');
    expect(thing.actions.isStanding).toBe(true);
  }
});

it('a buff that forbids casting interrupts the current spell', () => {
  const isBroken = () => own.getData().getNumber(NET_ATT.net_skill_interrupt);
  give(own, 'root');
  expect(isBroken()).toBe(0);
  give(own, 'mute');
  expect(isBroken()).toBe(1);
});

it('a character with the berserk buff grows, and shrinks when the last such buff ends', () => {
  give(wolf, 'rage');
  passSeconds(0.4);
  expect(wolf.node.scale.x).toBeCloseTo(1.3);
  end(wolf, 'rage');
  passSeconds(0.4);
  expect(wolf.node.scale.x).toBeCloseTo(1);
});

it('emits one event for all buffs that have begun and ended', () => {
  const heard = vi.fn();
  const stop = events.on(EventType.UPDATE_BUFF, heard);
  BuffManager.updateBuff({ id: 'wolf', buffs: [record('root'), record('pale', { type: 1 })] } as never);
  // Resuming buffs must not emit the event, so `ice` is absent below.
  BuffManager.resumeBuff('wolf', [record('ice')] as never);
  stop();
  // The event's `type` is the reverse of the record's: 1 for a buff that has begun, 0 for one that
  // has ended.
  expect(heard.mock.calls).toEqual([
    [
      'wolf',
      [
        { tId: 'root', type: 1 },
        { tId: 'pale', type: 0 },
      ],
    ],
  ]);
});

it('the player’s own buffs end even if the server doesn’t end them, and are removed on a map change', () => {
  give(own, 'root', 'oath');
  give(wolf, 'root');
  passSeconds(7);
  // The 5-second `root` is still there after 7 seconds and gone after 12, so the client waits a
  // while for the server before it ends the buff. `oath` stays because its row has a `lastTime` of
  // -1, and the wolf keeps `root` because only the player's buffs end this way.
  expect([...own.buffData.keys()]).toEqual(['root', 'oath']);
  passSeconds(5);
  expect([[...own.buffData.keys()], marks(own), wolf.buffData.size]).toEqual([['oath'], [0, 0, 0], 1]);
  events.emit(EventType.MAP_WILL_CHANGE, 'm2');
  expect(own.buffData.size).toBe(0);
});

it('buffs that arrive before the player’s character are applied when he enters the map', () => {
  own.home.remove('own');
  give(own, 'root');
  passSeconds(1);
  own = own.home.add(createNetData('own', { [NET_ATT.net_type]: ThingType.THING_SELF })) as Thing;
  events.emit(EventType.MAP_ENTER, 'm1');
  // The second spent waiting is taken off the 5000 ms. A precision of -2 accepts a difference of
  // less than 50 ms.
  expect(own.buffData.get('root')?.lastTime).toBeCloseTo(4000, -2);
});

const seen = () =>
  wolf.home.scene.thingNode.nodes.flatMap((node) => {
    const effect = node.getComponent(EffectSpineComponent);
    return effect?.visible && effect.action ? [effect.effectId] : [];
  });

/**
 * Samples the scene every 0.05 seconds and lists what was visible. Effects seen together are
 * joined into one word, repeats in a row count once and empty moments are skipped. Files are
 * awaited before each step so that loading doesn't hold an effect back.
 */
async function watch(seconds: number): Promise<string> {
  const all: string[] = [];
  for (let left = seconds; left > 0; left -= 0.05) {
    await waitForFiles();
    passSeconds(0.05);
    const now = seen().join('');
    if (now && now !== all.at(-1)) all.push(now);
  }
  return all.join(' ');
}

test('effects play one after the other, and a looping one lasts for the remaining time', async () => {
  give(wolf, 'chain');
  expect(await watch(4.3)).toBe('a b');
  // `b` shows up in both results because each call of `watch` starts a new list. Its fifth column
  // is 1, so it loops for what is left of the buff's 5 seconds before `c` follows.
  expect(await watch(ANIMATION_SECONDS * 2)).toBe('b c');
  expect([wolf.buffEff.size, wolf.home.skillEffects.size, wolf.effectOffset.size]).toEqual([0, 0, 0]);
});

test('buffs that the server sends again after a lost connection are shown again', async () => {
  give(own, 'chain');
  await watch(ANIMATION_SECONDS * 2);
  events.emit(EventType.SOCKET_RECONNECT_SUCCEED);
  give(own, 'chain');
  // "ca" means that both were visible at once. In the new chain `c` comes only after `b`, so this
  // one is the removal effect of the earlier buff.
  expect(await watch(ANIMATION_SECONDS * 2)).toBe('ca b');
});

test.each([
  ['the buff ends', () => end(wolf, 'chain'), 'c'],
  ['its owner dies', () => wolf.notifyDead(), ''],
  ['its owner leaves', () => wolf.home.remove('wolf'), ''],
])('no effect is left when %s', async (_, happen, last) => {
  // Taken beforehand, as one case removes the wolf from this home, whose collections are checked
  // at the end.
  const { home } = wolf;
  give(wolf, 'chain');
  await watch(ANIMATION_SECONDS * 2);
  happen();
  expect(await watch(ANIMATION_SECONDS * 3)).toBe(last);
  expect([wolf.buffEff.size, home.skillEffects.size, home.effects.size]).toEqual([0, 0, 0]);
});
