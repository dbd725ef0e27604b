/*
 * Tests which parts of name plates are visible when many entities stand close together. Each test
 * opens a new world with the player in the middle, puts fighters around him, lets time pass with
 * `passSeconds`, and then reads the visibility of the texts and bars from the plates. Time matters
 * in all of them: plates are updated only several times a second, and a part that has changed
 * keeps its state for one second.
 */
import { afterEach, beforeEach, expect, it } from 'vitest';
import { ThingType } from '../../core/constants/codes';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import type { AttValue } from '../../core/record/net-data';
import { stage } from '../../engine/game';
import type { HeadPlayer } from '../heads/head-player';
import '../heads/register';
import { worldServices } from '../services';
import { PlateDetail } from './head';
import { createNetData, openWorld, passSeconds, serveModels } from './testing';
import type { Thing } from './thing';
import type { Area } from './thing-base';
import type { ThingSet } from './thing-set';

const COUNT = 40;
const MIDDLE = { x: 500, y: 500 };

let set: ThingSet;
let own: Thing;

beforeEach(() => {
  serveModels('player/figure');
  GlobalData.playerData.id = 'own';
  set = openWorld();
  own = put('own', MIDDLE.x, MIDDLE.y, { [NET_ATT.net_type]: ThingType.THING_SELF });
});

// The stage is shared by all tests, so entities left on it would get into the next one.
afterEach(() => {
  for (const node of stage.nodes) node.destroy();
});

function put(id: string, x: number, y: number, values: Readonly<Record<number, AttValue>> = {}): Thing {
  // The guild makes the full plate differ from the mere name. `values` is spread last, and can
  // replace any of these.
  const who = { [NET_ATT.net_name]: `Fighter ${id}`, [NET_ATT.net_guild_name]: 'Dawnwatch', [NET_ATT.net_currHp]: 70 };
  const thing = set.add(createNetData(id, { ...who, ...values })) as Thing;
  thing.setPositionByMove(x, y);
  return thing;
}

const headOf = (thing: Thing) => thing.mHead as HeadPlayer;
const isNamed = (thing: Thing): boolean => headOf(thing).txtName.visible;

/**
 * Areas that only touch don't overlap: one from 0 to 10 and one from 10 to 20 are both free.
 */
const cover = (a: Area, b: Area): boolean =>
  a.x < b.x + b.width && b.x < a.x + a.width && a.y < b.y + b.height && b.y < a.y + a.height;

/** Lists the names that overlap. */
const overlappingNames = (things: readonly Thing[]): string[] => {
  const plates = things
    .filter(isNamed)
    .map((thing) => ({ id: thing.id, area: headOf(thing).areaAt(PlateDetail.name) }));
  // Compares each pair once, so three plates give three comparisons.
  return plates.flatMap((one, i) =>
    plates.slice(i + 1).flatMap((other) => (cover(one.area, other.area) ? `${one.id} on ${other.id}` : [])),
  );
};

/** Position of an entity that walks in a circle. Each has its own centre and speed. */
const positionAt = (i: number, seconds: number) => {
  // The centres form a grid of 8 columns, 68 pixels apart, with rows 90 pixels apart. Entity 10
  // walks around (396, 390). Speeds range from 0.3 to 0.7 radians a second, so neighbours keep
  // meeting in new ways.
  const angle = i + seconds * (0.3 + (i % 5) * 0.1);
  return { x: 260 + (i % 8) * 68 + Math.cos(angle) * 50, y: 300 + Math.floor(i / 8) * 90 + Math.sin(angle) * 50 };
};

it('in a crowd, names don’t overlap, all health bars stay, and the target keeps its name', () => {
  const crowd = Array.from({ length: COUNT }, (_, i) => put(`${i}`, positionAt(i, 0).x, positionAt(i, 0).y));
  passSeconds(0.3);
  const named = () => crowd.filter(isNamed).length;
  // The two limits for the number of names exclude trivial results, where all names are hidden or
  // none had to be.
  expect([overlappingNames([own, ...crowd]), isNamed(own), named() > 4, named() < COUNT]).toEqual([
    [],
    true,
    true,
    true,
  ]);
  expect(crowd.every((thing) => headOf(thing).barHp.visible)).toBe(true);

  const nameless = crowd.find((thing) => !isNamed(thing))!;
  nameless.doSelected(true);
  passSeconds(0.3);
  // The target and the player get their names without a check for room, so these two may cover
  // others and are left out.
  expect([
    overlappingNames([own, ...crowd].filter(({ id }) => id !== nameless.id && id !== 'own')),
    isNamed(nameless),
  ]).toEqual([[], true]);
  // These two plates are drawn above all others.
  passSeconds(0.3);
  // The last nodes are drawn on top. The target has the order 100,000 plus its y, the player
  // 200,000 plus his.
  expect(set.scene.headNode.nodes.slice(-2)).toEqual([headOf(nameless).node, headOf(own).node]);
});

it('names in a crowd that moves don’t flicker', () => {
  const crowd = Array.from({ length: COUNT }, (_, i) => put(`${i}`, positionAt(i, 0).x, positionAt(i, 0).y));
  passSeconds(0.3);
  // Starting at -1 makes the first stay of each name longer than a second, so it can't fail the
  // test: its real beginning isn't known.
  const since = new Map(crowd.map((thing) => [thing, { isNamed: isNamed(thing), at: -1 }]));
  const stays: number[] = [];
  let now = 0;
  passSeconds(12, () => {
    now += 1 / 60;
    for (const [i, thing] of crowd.entries()) {
      const { x, y } = positionAt(i, now);
      thing.setPositionByMove(x, y);
      const state = since.get(thing)!;
      if (isNamed(thing) === state.isNamed) continue;
      stays.push(now - state.at);
      since.set(thing, { isNamed: isNamed(thing), at: now });
    }
  });
  // The minimum of an empty list is `Infinity`, which would pass, so some changes are required
  // too. 0.95 leaves a little slack below the enforced second.
  expect([stays.length > 5, Math.min(...stays) > 0.95]).toEqual([true, true]);
});

it('names of the player’s attackers are shown before those of nearer entities', () => {
  // The distances from the player are about 152 and 172 pixels, so `near` gets room first, and its
  // name blocks the other.
  const [near, foe] = [put('near', 640, 560), put('foe', 660, 562)];
  passSeconds(0.3);
  expect([near, foe].map(isNamed)).toEqual([true, false]);
  foe.cast.play(['attack'], own.node, false);
  // Longer than the second for which a name keeps its state, and shorter than the 4 seconds for
  // which an attacker has priority.
  passSeconds(1.5);
  expect([near, foe].map(isNamed)).toEqual([false, true]);
});

it('guilds and badges are hidden before names', () => {
  const [one, other] = [put('one', 640, 560), put('other', 640, 590)];
  const seen = () => [one, other].map((thing) => [isNamed(thing), headOf(thing).txtGuildName.visible]);
  other.setPositionByMove(640, 800);
  passSeconds(0.3);
  expect(seen()).toEqual([
    [true, true],
    [true, true],
  ]);
  // Now 50 pixels below `one` and farther from the player, so `one` takes the room for its guild
  // first.
  other.setPositionByMove(640, 610);
  passSeconds(1.3);
  expect(seen()).toEqual([
    [true, true],
    [true, false],
  ]);
});

it('a fight in a raid hides the name plates of other teams, except for the selected player', () => {
  const { ownRaidTeam } = worldServices;
  Object.assign(worldServices, { ownRaidTeam: () => new Set(['own', 'mate']) });
  const others = [put('mate', 700, 300), put('chosen', 300, 300), put('other', 300, 700)];
  others[1]!.doSelected(true);
  const seen = () => others.map((thing) => [isNamed(thing), headOf(thing).barHp.visible]);
  passSeconds(0.3);
  expect(seen()).toEqual([
    [true, true],
    [true, true],
    [true, true],
  ]);
  // A player who has died still watches the fight.
  for (const [isFighting, isDead] of [
    [true, false],
    [false, true],
  ] as const) {
    // In the second round nobody fights, but the player is dead and has a raid team, which counts
    // as a fight as well.
    own.IsCombat = isFighting;
    own.setAttValue(NET_ATT.net_dead, isDead);
    passSeconds(1.3);
    expect(seen()).toEqual([
      [true, true],
      [true, true],
      [false, false],
    ]);
  }
  Object.assign(worldServices, { ownRaidTeam });
});
