/*
 * Plays out single boss moves against passive characters in a region whose clock and random
 * numbers are fixed. A test sets up boss and heroes with meet, starts a chosen move with does, and
 * then lets time run with pass or passUntil. Most results are read from lost health and from the
 * region's set of dangers, which also tells the tests where a refuge lies and when a blow is over.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { VOCATION } from '../../../../src/core/constants/codes.ts';
import { CELL_SIZE, type Point } from '../../../../src/world/geometry/thing-utils.ts';
import { lightning as row } from '../../../tables/boss-skills.ts';
import { behaviourOf } from '../../../tables/dungeons/behaviours.ts';
import type { BossMove } from '../../../tables/dungeons/moves.ts';
import { WEIGHT } from '../../../tables/dungeons/team-moves.ts';
import { WORLD_STEP_MS } from '../../world/beings/being.ts';
import { Character } from '../../world/beings/characters.ts';
import type { Monster } from '../../world/beings/monsters.ts';
import { cellToPixels } from '../../world/strolling.ts';
import { damageFighter } from '../apply-skill.ts';
import { giveBuff } from '../buffs.ts';
import { beginMove } from './begin-move.ts';
import { Boss } from './boss.ts';
import { Keystone } from './locks.ts';
import { bossNamed, rivalOf, room } from './testing/boss-room.ts';

/**
 * Shared clock: the mocked Date.now reads it and pass advances it, so a test sees game time rather
 * than real time.
 */
let now: number;
beforeEach(() => {
  now = 1e12;
  vi.spyOn(Date, 'now').mockImplementation(() => now);
  vi.spyOn(Math, 'random').mockReturnValue(0.5);
});
afterEach(() => vi.restoreAllMocks());

/** Puts passive characters before a boss, who uses only the moves that the test starts. */
function meet(name: string, count: number) {
  const boss = bossNamed(name, count);
  const role = rivalOf(boss, VOCATION.WARRIOR);
  const heroes = Array.from({ length: count }, (_, i) => {
    const hero = new Character(i ? rivalOf(boss, VOCATION.WARRIOR) : role, { x: room.x - 6 + (i % 12), y: room.y + 4 });
    boss.region.add(hero);
    return hero;
  });
  // This grudge gives the boss a current target, which does needs as soon as it begins a move.
  boss.fight.grudges.set(heroes[0]!, 1);
  return { boss, heroes };
}

/** Starts the boss's first move that fits the condition. */
function does(boss: Boss, what: (move: BossMove) => unknown): void {
  const move = behaviourOf(boss.row).moves.find(what)!;
  boss.startCasting(beginMove(boss, move, boss.currentTarget(now)!, now, () => {}));
}

function pass(boss: Boss, seconds: number): void {
  // Steps the region before moving the clock on, so the first step happens at the present time and
  // the clock stops at or just after the end.
  for (const end = now + seconds * 1000; now < end; now += WORLD_STEP_MS) boss.region.step(now);
}

function passUntil(boss: Boss, isThere: () => unknown): void {
  // Gives up after 100 steps, so a condition that isn't met fails the test instead of hanging it.
  for (let i = 0; !isThere() && i < 100; i++) pass(boss, WORLD_STEP_MS / 1000);
  expect(isThere()).toBeTruthy();
}

/** Share of health that a character has lost. */
const lossOf = (hero: Character): number => 1 - hero.hp / hero.maxHp;
const stand = (heroes: readonly Character[], place: Point) => {
  for (const hero of heroes) hero.standAt(place);
};

const CORNER = cellToPixels({ x: room.x - 12, y: room.y - 6 });

test('shared attack: more players in the ring take less damage each, and those outside take most', () => {
  // Returns the loss of the first hero, who stands inside, and of the last, who is outside unless
  // the ring holds everybody.
  const share = (inside: number) => {
    const { boss, heroes } = meet('Queen Pippin', 10);
    does(boss, ({ shares }) => shares);
    const [danger] = boss.region.dangers;
    stand(heroes.slice(0, inside), danger!.refugeFrom!(CORNER));
    stand(heroes.slice(inside), CORNER);
    passUntil(boss, () => !boss.region.dangers.size);
    return [lossOf(heroes[0]!), lossOf(heroes.at(-1)!)] as const;
  };
  // Ten in the ring bear one share each. With five, each bears 10 / 5 = 2 shares, and somebody
  // outside bears 3.5.
  const [all] = share(10);
  const [half, outside] = share(5);
  expect([half / all, outside / all]).toEqual([expect.closeTo(2, 1), expect.closeTo(3.5, 1)]);
});

test('flood: it hits one half of the room, then the other', () => {
  const { boss, heroes } = meet('Admiral Verdigris', 2);
  const [nimble, lazy] = heroes as [Character, Character];
  does(boss, ({ floods }) => floods);
  const struck: boolean[][] = [];
  for (let turn = 0; turn < 2; turn++) {
    const [danger] = boss.region.dangers;
    nimble.standAt(danger!.refugeFrom!(nimble.path.positionAt(now)));
    // Mirrors the refuge across the middle of the room, so the lazy hero starts on the flooded
    // side. He is placed in the first turn only; in the second the sides have changed and he is
    // dry without moving.
    if (!turn) lazy.standAt({ ...CORNER, x: 2 * room.x * CELL_SIZE - danger!.refugeFrom!(CORNER).x });
    const before = [nimble.hp, lazy.hp];
    // Waits for this one danger to go, not for an empty set, because the next half can begin as
    // soon as the first ends.
    passUntil(boss, () => !boss.region.dangers.has(danger!));
    struck.push([nimble.hp < before[0]!, lazy.hp < before[1]!]);
  }
  // The halves are hit in turn, so a player who stays is hit every second time.
  expect(struck).toEqual([
    [false, true],
    [false, false],
  ]);
});

test.each([
  ['one for a single team', 5, 1],
  ['six for five teams and those who support them', 30, 6],
])('marks: %s; each explosion hits everybody nearby', (_, count, seeds) => {
  const { boss, heroes } = meet('Windfall', count);
  const burst = (isApart: boolean) => {
    for (const hero of heroes) hero.setHealth(hero.maxHp);
    does(boss, ({ marks }) => marks);
    // The bearers are known only once the marks are out, so the heroes are placed after this wait.
    passUntil(boss, () => boss.region.dangers.size);
    const bearers = [...boss.region.dangers].map(({ on }) => on as Character);
    expect(bearers).toHaveLength(seeds);
    stand(heroes, CORNER);
    // Moves the bearers 320, 640 and more pixels away from the corner where the others stay, so
    // that no explosion reaches a hero without a mark.
    if (isApart) for (const [i, one] of bearers.entries()) one.standAt({ x: CORNER.x + 320 * (i + 1), y: CORNER.y });
    // A spell that keeps returning true doesn't end by itself, which keeps the boss from adding
    // damage of another move to the count.
    boss.startCasting(() => true);
    passUntil(boss, () => !boss.region.dangers.size);
    const others = heroes.filter((one) => !bearers.includes(one));
    return others.filter((one) => lossOf(one) > 0).length;
  };
  // Apart, nobody else is hurt. Together, everybody without a mark is: 5 - 1 = 4 or 30 - 6 = 24.
  expect([burst(true), burst(false)]).toEqual([0, count - seeds]);
});

test('heavy attack: it hits his target at the end of the cast, and a second guard loses less health', () => {
  const { boss, heroes } = meet('The Bookworm', 10);
  const [first, second] = heroes as [Character, Character];
  const fall = (isRelieved: boolean) => {
    for (const hero of heroes) hero.setHealth(hero.maxHp);
    // Loads the first guard with the buff anew in both runs, as a hit may have taken it away.
    for (let i = 0; i < 5; i++) giveBuff(first, WEIGHT, undefined, boss, { now });
    boss.fight.grudges.clear();
    boss.fight.grudges.set(first, 1);
    does(boss, ({ weighs }) => weighs);
    pass(boss, 1);
    // The second guard takes over one second into the cast, so the blow has to look for its victim
    // at the end and not at the start.
    if (isRelieved) boss.fight.grudges.set(second, 2);
    passUntil(boss, () => lossOf(first) || lossOf(second));
    return isRelieved ? lossOf(second) : lossOf(first);
  };
  expect(fall(false) / fall(true)).toBeGreaterThan(1.5);
});

// The pauses are seconds before each stone is hit: 0, 2, 2 puts four seconds between first and
// last, while 0, 3, 3 makes six and misses the limit.
test.each([
  ['together', 10, 3, [0, 0, 0], true],
  ['within five seconds', 10, 3, [0, 2, 2], true],
  ['too late', 10, 3, [0, 3, 3], false],
  ['alone', 5, 1, [0], true],
])('stones: the boss is immune until they are hit %s', (_, count, stones, pauses, isOpen) => {
  const { boss, heroes } = meet('Queen Pippin', count === 5 ? 5 : 15);
  const [caster] = heroes as [Character];
  const strike = (target: Monster) =>
    damageFighter(target, 100, { caster, row, targets: [target], now }, true).status === 1;
  does(boss, ({ locks }) => locks);
  const found = () => [...boss.region.beings].filter((one) => one instanceof Keystone).filter((one) => !one.isDead);
  passUntil(boss, () => found().length);
  // The failed strike on the boss proves that he is immune before any stone is hit.
  expect([found().length, strike(boss)]).toEqual([stones, false]);
  for (const [i, stone] of found().entries()) {
    pass(boss, pauses[i]!);
    strike(stone);
  }
  pass(boss, WORLD_STEP_MS / 1000);
  // After a success the stones are gone and the boss can be hurt; after a failure he stays immune
  // and as many stones as before stand there again.
  expect([strike(boss), found().length]).toEqual([isOpen, isOpen ? 0 : stones]);
});

test.each([
  ['in time', 8, true],
  ['too late', 11, false],
])('pair: the second boss falls %s', (_, seconds, isWon) => {
  const { boss } = meet('Ebb and Flow', 10);
  // One step brings the region up to date before the second boss is looked up among its beings.
  boss.region.step(now);
  const second = [...boss.region.beings].find((one): one is Boss => one instanceof Boss && one !== boss)!;
  second.setHealth(0);
  pass(boss, seconds);
  boss.setHealth(0);
  boss.region.step(now);
  expect([boss.isDead, second.isDead]).toEqual([isWon, isWon]);
  // If the first boss falls too late, the second is back with half of its health, and neither
  // counts as dead.
  expect(second.hp).toBe(isWon ? 0 : second.maxHp / 2);
});
