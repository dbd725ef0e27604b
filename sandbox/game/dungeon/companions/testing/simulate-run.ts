import { vi } from 'vitest';
import { MapGrid } from '../../../../../src/world/grid/map-grid.ts';
import { Random } from '../../../../art/draw/random.ts';
import { grids } from '../../../../content/maps.ts';
import { allDungeons, type Dungeon } from '../../../../tables/dungeons/all-dungeons.ts';
import { floorStrength } from '../../../../tables/dungeons/realm.ts';
import { gearLevelAt } from '../../../../tables/gear.ts';
import '../../../../tables/items.ts';
import { newRole } from '../../../characters/new-role.ts';
import type { Role } from '../../../characters/role.ts';
import { restoreHealth } from '../../../characters/strength.ts';
import { Adventurer } from '../../../combat/adventurer.ts';
import type { Combatant } from '../../../combat/combatant.ts';
import { distanceBetween } from '../../../combat/targets.ts';
import { wearFullSet } from '../../../items/gear-sets.ts';
import '../../../items/worn.ts';
import { fillTalentPage } from '../../../social/talent-pages.ts';
import { WORLD_STEP_MS } from '../../../world/beings/being.ts';
import type { Character } from '../../../world/beings/characters.ts';
import { Monster } from '../../../world/beings/monsters.ts';
import { Region } from '../../../world/region.ts';
import { cellToPixels } from '../../../world/strolling.ts';
import { dressForFloor } from '../../realm/floor-gear.ts';
import { arrivalOf, createHalls, type Hall } from '../../runs/halls.ts';
import { Companion } from '../companion.ts';
import { SINGLE_SQUAD } from '../squad.ts';

const MINUTE = 60_000;
const MAX_RUN_MS = 30 * MINUTE;
const RARE = 2;
/** Cells to either side of the path between two rooms. */
const PATH_HALF_WIDTH = 3;

/** Team by class and talent page. The first character leads. */
export type PartyLine = readonly (readonly [vocation: number, page: number])[];

/** Leads the team to the next room when everybody has recovered, and attacks first. */
class Leader extends Companion {
  halls: readonly Hall[] = [];

  protected override act(now: number): boolean {
    const isActing = super.act(now);
    const company = [...this.region.beings].filter((one) => one instanceof Companion);
    const isReady = company.every((one) => !one.isDead && one.hp > one.maxHp * 0.8 && !one.fight.isOn(now));
    const foe = this.halls.find(({ living }) => living.length)?.living[0];
    if (isActing || !isReady || !foe) return isActing;
    const { x, y } = foe.cellAt(now);
    if (Math.hypot(this.goal.x - x, this.goal.y - y) > 2) this.walkToPoint({ x, y }, now);
    const here = this.cellAt(now);
    if (Math.hypot(here.x - x, here.y - y) < 5) foe.fight.grudges.set(this, 1);
    return false;
  }
}

/** Fights as auto-battle does: attacks the next monster on the path, and doesn't avoid dangerous areas. */
class Loner extends Adventurer {
  halls: readonly Hall[] = [];

  protected override chooseTarget(now: number): Monster | undefined {
    const canFight = (one?: Monster) => !!one && !one.isDead && !one.isImmune && this.region.beings.has(one);
    if (canFight(this.target)) return this.target;
    const next = this.halls.find(({ living }) => living.length)?.living ?? [];
    const near = (one: Monster) => distanceBetween(this, one, now);
    // The second boss of a pair is in no `Hall`, so it is searched among all beings of the region.
    const others = [...this.region.beings].filter((one) => one instanceof Monster && one.fight.grudges.has(this));
    const foes = [...next, ...(others as Monster[])].filter(canFight);
    this.target = foes.sort((a, b) => near(a) - near(b))[0];
    return this.target;
  }

  /** Area skills hit all monsters in reach, as those of players do. */
  protected override mayHit = () => true;

  /** The character revives at the entry. */
  protected override canRevive(time: number, now: number): boolean {
    const isOver = super.canRevive(time, now);
    if (isOver) this.standAt(cellToPixels(this.ground.centre));
    return isOver;
  }
}

interface Options {
  /** Characters for the run; by default new characters in standard gear. */
  roles?: readonly Role[];
  /** Whether the first character fights as auto-battle does. */
  isOnAuto?: boolean;
  /** The other teams of a raid. The last team supports the others. */
  others?: readonly PartyLine[];
  /** Floor of the realm. */
  floor?: number;
  /** Floor for which the characters' gear is made. By default the gear fits the dungeon. */
  gear?: number;
  watch?: (region: Region, now: number) => void;
}

/** Simulates a team's run to the last boss. Returns the seconds that each fight takes. */
export function simulateRun(
  mapId: string,
  line: PartyLine,
  { others = [], floor, gear, watch, roles, isOnAuto }: Options = {},
) {
  vi.spyOn(Math, 'random').mockImplementation(new Random(`${mapId} ${line.join(' ')}`).next);
  const start = 1e12;
  let now = start;
  vi.spyOn(Date, 'now').mockImplementation(() => now);
  const place = allDungeons.get(mapId)!;
  grids.set(mapId, makeGrid(place));
  const region = new Region(mapId);
  region.difficultyFactor = floorStrength(floor);
  const lines = [line, ...others];
  const halls = createHalls(place, region, place.isHeroic ? lines.flat().length : 0);
  const company = roles
    ? addCharacters(place, roles, halls, region, isOnAuto)
    : createParty(place, lines, halls, region, gear);
  const fights = new Map<Hall, { from: number; to: number }>();
  const fallen = new Set<Character>();
  let deaths = 0;
  for (; now < start + MAX_RUN_MS && halls.some(({ living }) => living.length); now += WORLD_STEP_MS) {
    region.step(now);
    watch?.(region, now);
    for (const hall of halls) {
      hall.live();
      if (!hall.living.some(({ fight }) => fight.grudges.size)) continue;
      fights.set(hall, { from: fights.get(hall)?.from ?? now, to: now });
    }
    for (const one of company) {
      if (one.isDead && !fallen.has(one)) deaths++;
      if (one.isDead) fallen.add(one);
      else fallen.delete(one);
    }
  }
  const seconds = Array.from(fights, ([{ boss }, { from, to }]) => [boss?.row.name, (to - from) / 1000] as const);
  return {
    minutes: (now - start) / MINUTE,
    bosses: Object.fromEntries(seconds.filter(([name]) => name)) as Record<string, number>,
    packs: seconds.filter(([name]) => !name).map(([, time]) => time),
    deaths,
  };
}

/** Adds these characters to a normal dungeon. */
function addCharacters(
  { entry }: Dungeon,
  roles: readonly Role[],
  halls: readonly Hall[],
  region: Region,
  isOnAuto = false,
) {
  const company: Combatant[] = [];
  for (const [i, role] of roles.entries()) {
    const fellow = { role, skillSet: 0 };
    const leader = company[0] as Character;
    const first = () =>
      isOnAuto ? new Loner(role, { centre: entry, radius: 0, rest: 0 }, region) : new Leader(fellow, leader, region);
    const one = i ? new Companion(fellow, leader, region) : first();
    if (one instanceof Leader || one instanceof Loner) one.halls = halls;
    one.standAt(cellToPixels(arrivalOf(entry, i)));
    region.add(one);
    company.push(one);
  }
  return company;
}

function createParty(
  { lv, entry }: Dungeon,
  lines: readonly PartyLine[],
  halls: readonly Hall[],
  region: Region,
  gear?: number,
): Companion[] {
  const company: Companion[] = [];
  for (const [number, line] of lines.entries()) {
    const first = company.length;
    const squad = (isLed: boolean) => (lines.length > 1 ? { number, of: lines.length, isLed } : SINGLE_SQUAD);
    for (const [i, [vocation, page]] of line.entries()) {
      const index = company.length;
      const Kind = index ? Companion : Leader;
      const role = makeRole(vocation, page, lv, index);
      if (gear) dressForFloor(role, gear);
      restoreHealth(role);
      const leader = company[i ? first : 0] as Character;
      const one = new Kind({ role, skillSet: 0 }, leader, region, squad(number > 0 && !i));
      if (one instanceof Leader) one.halls = halls;
      one.standAt(cellToPixels(arrivalOf(entry, index)));
      region.add(one);
      company.push(one);
    }
  }
  return company;
}

function makeRole(vocation: number, page: number, lv: number, index: number): Role {
  const role = newRole({ serverId: 's1', name: `Hero${index}`, race: 1 + (index % 4), vocation, lv });
  wearFullSet(role, gearLevelAt(lv), RARE);
  fillTalentPage(role, page);
  return role;
}

/** Creates a map with nothing but the rooms of a dungeon and the paths between them. */
export function makeGrid({ cols, rows, floors }: Dungeon): MapGrid {
  const blocked = new Uint8Array(cols * rows).fill(1);
  const free = (x: number, y: number, width: number, height: number) => {
    for (let row = Math.ceil(y - height / 2); row < y + height / 2; row++) {
      for (let col = Math.ceil(x - width / 2); col < x + width / 2; col++) blocked[row * cols + col] = 0;
    }
  };
  for (const [i, { x, y, width, height }] of floors.entries()) {
    free(x, y, width, height);
    const next = floors[i + 1] ?? { x, y };
    for (let part = 0; part <= 1; part += 0.05) {
      free(x + (next.x - x) * part, y + (next.y - y) * part, 2 * PATH_HALF_WIDTH, 2 * PATH_HALF_WIDTH);
    }
  }
  return new MapGrid(cols, rows, { blocked, translucent: blocked, areas: new Uint8Array(cols * rows) });
}
