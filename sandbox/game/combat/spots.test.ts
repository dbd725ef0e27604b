/*
 * Tests the recommendation of hunting grounds against simulated fights and against the experience
 * that kills give. The first test equips a character, looks up the best spot, and lets a fighter
 * without rest face one monster after another there and in a later row of the table. The second
 * goes through all levels and collects those at which a recommended monster would give no
 * experience. Random numbers are seeded by the names of the cases, so that each case repeats
 * exactly.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { NET_ATT } from '../../../src/core/record/net-att.ts';
import { DataFileName } from '../../../src/core/tables/data-file-name.ts';
import { bestSpot } from '../../../src/team/spots/best-spot.ts';
import type { HuntRow } from '../../../src/team/spots/tables.ts';
import { Random } from '../../art/draw/random.ts';
import { vocations } from '../../tables/characters.ts';
import { GearQuality } from '../../tables/gear.ts';
import '../../tables/hunting.ts';
import { monsterRow } from '../../tables/monsters.ts';
import { tables } from '../../tables/tables.ts';
import { newRole } from '../characters/new-role.ts';
import type { Role } from '../characters/role.ts';
import { makeTraveller } from '../dungeon/companions/testing/traveller.ts';
import { wearFullSet } from '../items/gear-sets.ts';
import '../items/worn.ts';
import { WORLD_STEP_MS } from '../world/beings/being.ts';
import { Monster } from '../world/beings/monsters.ts';
import { Region } from '../world/region.ts';
import { Adventurer } from './adventurer.ts';
import { killRewardOf, LAST_LEVEL } from './rules.ts';

afterEach(() => vi.restoreAllMocks());

const FIGHTS = 10;
/**
 * Counts rows of the table, so the first test relies on later rows holding harder monsters.
 */
const FURTHER = 4;
const spots = tables.get(DataFileName.TuijianGuajiMonster) as readonly HuntRow[];

/** Attributes by which hunting grounds are recommended. */
const defensiveAttributes = ({ netData }: Role) => ({
  stamina: netData.getNumber(NET_ATT.net_naiLi),
  armor: netData.getNumber(NET_ATT.net_defense),
});

/** Simulated player who attacks any monster, and never rests. */
class Stubborn extends Adventurer {
  protected override chooseTarget(): Monster | undefined {
    this.target = [...this.region.beings].find((one): one is Monster => one instanceof Monster && !one.isDead);
    return this.target;
  }
}

/** Number of monsters that the character kills one after the other before dying. */
function killsInARow(role: Role, { monsterId }: HuntRow): number {
  // A second call in the same test reads the clock mocked by the first, so time continues from
  // where that run stopped.
  let now = Date.now();
  vi.spyOn(Date, 'now').mockImplementation(() => now);
  const region = new Region('nowhere');
  const ground = { centre: { x: 100, y: 100 }, radius: 3, rest: 0 };
  const hunter = new Stubborn(role, ground, region);
  region.add(hunter);
  for (let fallen = 0; fallen < FIGHTS; fallen++) {
    const monster = new Monster(monsterRow(monsterId), ground, region);
    region.add(monster);
    monster.fight.grudges.set(hunter, 1);
    // Death is checked before each step. If both fall in the same step, the monster still counts:
    // the loop ends, and the hunter's death is noticed only with the next monster. The same hunter
    // meets all ten, so wounds carry over from fight to fight.
    for (; !monster.isDead; now += WORLD_STEP_MS) {
      if (hunter.isDead) return fallen;
      region.step(now);
    }
    region.beings.delete(monster);
  }
  return FIGHTS;
}

const cases = vocations.flatMap((name, i) => [10, 20, 30, 36].map((lv) => [name, lv, i + 1] as const));

test.each(cases)(
  'a %s of level %i survives in the recommended hunting ground, and not in one four steps further',
  (name, lv, vocation) => {
    vi.spyOn(Math, 'random').mockImplementation(new Random(`${name} ${lv}`).next);
    // Each hunt gets a fresh character, because the one before may be wounded or dead.
    const makeRole = () => {
      const role = newRole({ serverId: 's1', name: 'Hunt', race: 1, vocation, lv });
      wearFullSet(role, lv, GearQuality.UNCOMMON);
      return role;
    };
    const best = spots.indexOf(bestSpot(spots, defensiveAttributes(makeRole()))!);
    // Undefined near the end of the table, where there is no harder ground to compare; the last
    // check is then skipped.
    const further = spots[best + FURTHER];
    expect(killsInARow(makeRole(), spots[best]!)).toBe(FIGHTS);
    if (further) expect(killsInARow(makeRole(), further)).toBeLessThan(FIGHTS);
  },
);

test.each(vocations.map((name, i) => [name, i + 1] as const))(
  'what the story gives a %s leads him where he learns something, at every level',
  (name, vocation) => {
    vi.spyOn(Math, 'random').mockImplementation(new Random(name).next);
    const levels = Array.from({ length: LAST_LEVEL }, (_, i) => i + 1);
    // A level counts as wasted if either table leads to a monster without experience. Comparing
    // the list with an empty one makes a failure name the levels.
    const wasted = levels.filter((lv) => {
      const constitution = defensiveAttributes(makeTraveller(vocation, lv));
      return [DataFileName.TuijianGuajiMonster, DataFileName.TuijianGuajiMonsterBuLuo].some((table) => {
        const { monsterId } = bestSpot(tables.get(table) as readonly HuntRow[], constitution)!;
        return !killRewardOf(monsterRow(monsterId).lv, 1, lv).exp;
      });
    });
    expect(wasted).toEqual([]);
  },
);
