import { DIR, ThingType } from '../../../../src/core/constants/codes.ts';
import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import { DataFileName } from '../../../../src/core/tables/data-file-name.ts';
import type { NpcRow } from '../../../../src/core/tables/rows.ts';
import { isGarden } from '../../../../src/team/realm/garden.ts';
import type { Point } from '../../../../src/world/geometry/thing-utils.ts';
import { AStarPath } from '../../../../src/world/grid/a-star-path.ts';
import { patches } from '../../../tables/gatherables.ts';
import { grounds as herds, monsterRow } from '../../../tables/monsters.ts';
import { tables } from '../../../tables/tables.ts';
import { zones } from '../../../tables/zones.ts';
import { Adventurer } from '../../combat/adventurer.ts';
import type { Region } from '../region.ts';
import type { RoamingArea } from '../strolling.ts';
import { Creature } from './creatures.ts';
import { Monster, nextId } from './monsters.ts';
import { Plant } from './plants.ts';
import { findCharacterFor, Partner, Wanderer } from './wanderers.ts';

const MONSTERS_PER_GROUND = 5;
const PLANTS_PER_PATCH = 4;
/** Number of simulated characters who walk about near the point where players arrive. */
const TRAVELLER_COUNT = 3;

const rowsOf = <Row>(name: DataFileName) => (tables.get(name) ?? []) as readonly Row[];

/** Adds the NPCs, monsters, plants and simulated characters of a map. */
export function populate(region: Region): void {
  const { mapId } = region;
  const place = zones.findIndex(({ id }) => id === mapId);
  const entry = zones[place]?.entry;
  if (!entry || !mapId.startsWith('m')) return;

  for (const { id, mapId: home, initX, initY } of rowsOf<NpcRow>(DataFileName.Npc)) {
    if (home !== mapId) continue;
    const dir = initX > entry.x ? DIR.DIR_LEFT : DIR.DIR_RIGHT;
    const looks = { id, tempId: id, type: ThingType.THING_NPC, dir, currHp: 1, maxHp: 1 };
    region.add(new Creature(looks, { x: initX, y: initY }));
  }

  /** Returns the cell, or the nearest cell that players can reach. */
  const near = (cell: Point): Point => AStarPath.find(entry, cell, region.grid)?.at(-1) ?? entry;
  // The garden has no monsters or plants, as players only come for the garden's mirrors.
  if (isGarden(mapId)) return;
  const grounds: RoamingArea[] = [];
  for (const { id, mapId: home, x, y } of herds) {
    if (home !== mapId) continue;
    const ground = { centre: near({ x, y }), radius: 5, rest: 6000 };
    // The first hunting ground is left to players who have just arrived. On each other ground a simulated character
    // hunts, so the ground has one more monster.
    const count = grounds.length ? MONSTERS_PER_GROUND + 1 : MONSTERS_PER_GROUND;
    for (let i = 0; i < count; i++) region.add(new Monster(monsterRow(id), ground, region));
    grounds.push(ground);
  }

  for (const { mapId: home, plant, ...cell } of patches) {
    if (home !== mapId) continue;
    const ground = { centre: near(cell), radius: 4, rest: 0 };
    for (let i = 0; i < PLANTS_PER_PATCH; i++) region.add(new Plant(plant, ground, region));
  }

  const camp = { centre: entry, radius: 12, rest: 5000 };
  // The characters are added one after the other, as each keeps a distance from those who are there already.
  const people = Array.from({ length: TRAVELLER_COUNT }, () => {
    const traveller = new Wanderer(findCharacterFor(region), camp, region);
    traveller.isRiding = traveller.read(NET_ATT.net_mountId) > 0;
    region.add(traveller);
    return traveller;
  });
  for (const ground of grounds.slice(1)) {
    region.add(new Adventurer(findCharacterFor(region, zones[place]!.lv + 2), ground, region));
  }
  region.add(new Partner(people[0]!, region));
  region.add(new Pet(people[1]!));
}

/** Pet of a simulated character. Clients move pets themselves. */
class Pet extends Creature {
  constructor(private readonly owner: Wanderer) {
    const looks = {
      type: ThingType.THING_FOLLOWER,
      tempId: 'P100001',
      ownerId: owner.id,
      currHp: 100,
      maxHp: 100,
    };
    super({ ...looks, id: nextId('f'), speed: 20_000 }, owner.goal);
  }

  override update(now: number): void {
    super.update(now);
    this.path = this.owner.path.haltAt(now);
  }
}
