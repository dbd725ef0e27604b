/*
 * Simulates a whole dungeon run by a party of companions and reports how long it took and who died
 * where. `explore` replaces the clock and the random numbers, builds the region, halls and roles,
 * and then advances the region step by step until the halls are empty or the time is up. The first
 * companion is a `Leader`, who takes the party to the next living monster whenever nobody needs a
 * rest; the usual companion behaviour does the fighting.
 */
import { vi } from 'vitest';
import { decodeCells, MapGrid } from '../../../../../src/world/grid/map-grid.ts';
import { Random } from '../../../../art/draw/random.ts';
import { makeLand } from '../../../../art/maps/land.ts';
import { grids, planOf } from '../../../../content/maps.ts';
import { places } from '../../../../tables/dungeons/places.ts';
import { gearLevelAt } from '../../../../tables/gear.ts';
import '../../../../tables/items.ts';
import { newRole } from '../../../characters/new-role.ts';
import type { Role } from '../../../characters/role.ts';
import { restore } from '../../../characters/strength.ts';
import { dress } from '../../../items/outfits.ts';
import '../../../items/worn.ts';
import type { Boss } from '../../../combat/boss/boss.ts';
import { studyPage } from '../../../social/studies.ts';
import { STEP } from '../../../world/beings/being.ts';
import type { Character } from '../../../world/beings/characters.ts';
import { Region } from '../../../world/region.ts';
import { furnish, type Hall } from '../../runs/halls.ts';
import { Companion } from '../companion.ts';

const RARE = 2;

/** Somebody who leads the others from room to room, as a player does. */
class Leader extends Companion {
  halls: readonly Hall[] = [];

  /**
   * Ordinary companion behaviour goes first, and the march goes on only if it had nothing to do
   * and the whole company is alive, above 80% health and out of combat. One dead or wounded member
   * therefore holds everybody back.
   */
  protected override act(now: number): boolean {
    const company = [...this.region.beings].filter((one) => one instanceof Companion);
    const isFit = company.every((one) => !one.isDead && one.hp > one.maxHp * 0.8 && !one.fight.isOn(now));
    const isActing = super.act(now);
    if (isActing || !isFit) return isActing;
    const next = this.halls.find(({ living }) => living.length)?.living[0];
    if (!next) return false;
    const { x, y } = next.cellAt(now);
    const [left, down] = [this.goal.x - x, this.goal.y - y];
    // Compares the goal, not the current cell, so that a walk already leading there isn't ordered
    // again at each step.
    if (Math.hypot(left, down) > 2) this.goTo({ x, y }, now);
    const here = this.cellAt(now);
    // A grudge of 1 is enough to open the fight: companions count a monster as a foe once it has
    // any grudge.
    if (Math.hypot(here.x - x, here.y - y) < 5) next.fight.grudges.set(this, 1);
    return false;
  }
}

/** By class and page of talents. */
export type Line = readonly (readonly [vocation: number, page: number])[];

export interface Report {
  minutes: number;
  isDone: boolean;
  deaths: number;
  bosses: { name: string; seconds: number; deaths: number }[];
  packs: number[];
}

export function explore(mapId: string, line: Line, watch?: (region: Region, now: number) => void): Report {
  // The seed is the map and the party, such as `f2002 6,1 3,2`, so the same input draws the same
  // random sequence. Both mocks have to be in place before the region and the roles are made.
  vi.spyOn(Math, 'random').mockImplementation(new Random(`${mapId} ${line.join(' ')}`).next);
  let now = 1e12;
  const start = now;
  vi.spyOn(Date, 'now').mockImplementation(() => now);
  const place = places.get(mapId)!;
  if (!grids.has(mapId)) {
    const { cells } = makeLand(planOf(mapId)!).grid;
    grids.set(mapId, new MapGrid(place.cols, place.rows, decodeCells(cells)));
  }
  const region = new Region(mapId);
  const halls = furnish(place, region, line.length);
  const roles = line.map(([vocation, page], i) => makeRole(vocation, page, place.lv, i));
  let leader: Character | undefined;
  const company = roles.map((role, i) => {
    // Index 0 becomes the leader and gets no leader of its own; `leader` is set by the time the
    // others are made.
    const one = new (i ? Companion : Leader)({ role, skillSet: 0 }, leader as Character, region);
    leader ??= one;
    if (one instanceof Leader) one.halls = halls;
    region.add(one);
    return one;
  });
  const spans = halls.map(() => ({ from: 0, to: 0, deaths: 0 }));
  const dead = new Set<Character>();
  let deaths = 0;
  // Stops after 30 simulated minutes, so a party that can't win still yields a report, with
  // `isDone` false.
  for (; now < start + 30 * 60_000 && halls.some(({ living }) => living.length); now += STEP) {
    region.step(now);
    for (const hall of halls) hall.live();
    watch?.(region, now);
    // The first hall with living monsters gets the time and the deaths of this step. Once all are
    // empty the index is -1 and no span is changed.
    const at = halls.findIndex(({ living }) => living.length);
    const span = spans[at];
    // The clock of a hall starts with the first grudge, not on the way there, and isn't reset if
    // the party has to try again.
    if (span && !span.from && halls[at]!.living.some(({ fight }) => fight.grudges.size)) span.from = now;
    if (span) span.to = now;
    for (const one of company) {
      // `dead` makes a death count once, not at each step; whoever is revived leaves the set and
      // can be counted again.
      if (one.isDead && !dead.has(one)) {
        deaths++;
        if (span) span.deaths++;
      }
      if (one.isDead) dead.add(one);
      else dead.delete(one);
    }
  }
  const seconds = ({ from, to }: { from: number; to: number }) => Math.round((to - from) / 1000);
  return {
    minutes: (now - start) / 60_000,
    isDone: !halls.some(({ living }) => living.length),
    deaths,
    bosses: halls.flatMap(({ boss }, i) =>
      boss ? { name: nameOf(boss), seconds: seconds(spans[i]!), deaths: spans[i]!.deaths } : [],
    ),
    packs: halls.flatMap(({ boss }, i) => (boss ? [] : seconds(spans[i]!))),
  };
}

const nameOf = ({ row }: Boss): string => row.name;

function makeRole(vocation: number, page: number, lv: number, index: number): Role {
  const role = newRole({ serverId: 's1', name: `Hero${index}`, race: 1 + (index % 4), vocation, lv });
  dress(role, gearLevelAt(lv), RARE);
  studyPage(role, page);
  // Comes last, so that it works on a role which already has its gear and talents.
  restore(role);
  return role;
}
