/*
 * Checks the difficulty of the illusion realm by simulating whole fights, for single characters of
 * each class and for parties of three and five. Each case builds roles with gear for their level,
 * places them and the floor's enemies in a region, and steps it until one side is dead or time
 * runs out. Random numbers and the clock are replaced, so results don't depend on chance or on the
 * speed of the machine.
 */
import { afterEach, beforeAll, expect, test, vi } from 'vitest';
import { VOCATION } from '../../../../src/core/constants/codes.ts';
import { Random } from '../../../art/draw/random.ts';
import { grids } from '../../../content/maps.ts';
import { vocations } from '../../../tables/characters.ts';
import { gearLevelAt } from '../../../tables/gear.ts';
import { MONSTER_CELL, type Mode, realmGrounds } from '../../../tables/illusion-grounds.ts';
import { FLOOR_COUNT, floors } from '../../../tables/illusion-realm.ts';
import '../../../tables/items.ts';
import { newRole } from '../../characters/new-role.ts';
import type { Role } from '../../characters/role.ts';
import { restoreHealth } from '../../characters/strength.ts';
import { Adventurer } from '../../combat/adventurer.ts';
import { Companion } from '../../dungeon/companions/companion.ts';
import { makeGrid } from '../../dungeon/companions/testing/simulate-run.ts';
import { arrivalOf } from '../../dungeon/runs/halls.ts';
import { wearFullSet } from '../../items/gear-sets.ts';
import '../../items/worn.ts';
import { fillTalentPage } from '../../social/talent-pages.ts';
import { WORLD_STEP_MS } from '../../world/beings/being.ts';
import type { Character } from '../../world/beings/characters.ts';
import { Region } from '../../world/region.ts';
import { cellToPixels } from '../../world/strolling.ts';
import { addEnemies, makeAllAttack } from './enemies.ts';

const RARE = 2;
/** Levels above a character at which a floor must be too hard for the character. */
const TOO_HARD_BY = 14;

// The grids must be in place before simulateFloor makes a region for one of these grounds.
beforeAll(() => {
  for (const place of realmGrounds.values()) grids.set(place.id, makeGrid(place));
});
afterEach(() => vi.restoreAllMocks());

/** A simulated character who attacks several enemies at once, as players do. */
class Climber extends Adventurer {
  protected override mayHit = () => true;
}

function makeRole(vocation: number, page: number, lv: number, index = 0): Role {
  // Races go round from 1 to 4 with the index, so a party of five has its first and last member of
  // the same race.
  const role = newRole({ serverId: 's1', name: `Hero${index}`, race: 1 + (index % 4), vocation, lv });
  wearFullSet(role, gearLevelAt(lv), RARE);
  // Page 0 stands for no talents.
  if (page) fillTalentPage(role, page);
  restoreHealth(role);
  return role;
}

/** Simulates a team on a floor. Returns the seconds that the team takes, and the health that is left. */
function simulateFloor(
  mode: Mode,
  number: number,
  lv: number,
  line: readonly (readonly [vocation: number, page: number])[],
) {
  // The level is not part of the seed, so a line-up on the same floor starts from the same random
  // numbers at any level.
  vi.spyOn(Math, 'random').mockImplementation(new Random(`${mode} ${number} ${line.join(' ')}`).next);
  const start = 1e12;
  let now = start;
  // Reads the variable that the loop below advances, so code that asks for the current time sees
  // simulated time.
  vi.spyOn(Date, 'now').mockImplementation(() => now);
  const { id, entry } = realmGrounds.get(mode)!;
  const region = new Region(id);
  const foes = addEnemies(region, floors.get(`${mode}_${number}`)!);
  const roles = line.map(([vocation, page], i) => makeRole(vocation, page, lv, i));
  const members: Character[] = [];
  for (const [i, role] of roles.entries()) {
    const one =
      mode === 1
        ? new Climber(role, { centre: MONSTER_CELL, radius: 5, rest: 0 }, region)
        : new Companion({ role, skillSet: 0 }, members[0]!, region);
    one.standAt(cellToPixels(arrivalOf(entry, i)));
    region.add(one);
    members.push(one);
  }
  // Gives the first enemy a grudge against the first member, who is the paladin in the parties
  // below.
  if (mode > 1) foes[0]!.fight.grudges.set(members[0]!, 1);
  const isOver = () => foes.every((foe) => foe.isDead) || members.every((one) => one.isDead);
  for (; now < start + 300_000 && !isOver(); now += WORLD_STEP_MS) {
    makeAllAttack(foes);
    region.step(now);
  }
  // The dead count as 0 in the average: members at full health, at half health and dead give 0.5.
  const health = members.reduce((sum, one) => sum + (one.isDead ? 0 : one.hp / one.maxHp), 0) / members.length;
  return { seconds: (now - start) / 1000, health, isCleared: foes.every((foe) => foe.isDead) };
}

/** Levels between those of two bosses, and some at which a boss waits. */
const levels = [18, 25, 29, 35, 44, 58, 60];
const cases = levels.flatMap((lv) => vocations.map((name, i) => [name, lv, i + 1] as const));

test.each(cases)('alone, a %s of level %i clears the floor of his level, but not one far above it', (...one) => {
  const [, lv, vocation] = one;
  const { seconds, isCleared } = simulateFloor(1, lv, lv, [[vocation, 1]]);
  expect([isCleared, seconds < 120]).toEqual([true, true]);
  // Level 18 is also sent to floor 32. Levels for which no floor lies that far above skip this
  // check. Running out of time counts as a failure just like dying.
  if (lv + TOO_HARD_BY <= FLOOR_COUNT)
    expect(simulateFloor(1, lv + TOO_HARD_BY, lv, [[vocation, 1]]).isCleared).toBe(false);
});

const { WARRIOR, MAGE, PRIEST, HUNTER, PALADIN } = VOCATION;
/**
 * The order matters, as smaller parties are cut from the front: three members are the paladin, the
 * priest and the warrior.
 */
const party = [
  [PALADIN, 1],
  [PRIEST, 2],
  [WARRIOR, 1],
  [MAGE, 1],
  [HUNTER, 3],
] as const;
/**
 * The mode is also the size of the party, which gives two times seven cases.
 */
const parties = ([3, 5] as const).flatMap((mode) => levels.map((lv) => [mode, lv] as const));

test.each(parties)('a party of %i of level %i clears the floor of its level', (mode, lv) => {
  const { seconds, isCleared } = simulateFloor(mode, lv, lv, party.slice(0, mode));
  expect([isCleared, seconds < 200]).toEqual([true, true]);
});
