import type { Point } from '../../../../../src/world/geometry/thing-utils.ts';
import { MapGrid } from '../../../../../src/world/grid/map-grid.ts';
import { grids } from '../../../../content/maps.ts';
import { allDungeons } from '../../../../tables/dungeons/all-dungeons.ts';
import { GearQuality, gearLevelAt } from '../../../../tables/gear.ts';
import '../../../../tables/items.ts';
import { monsterRow } from '../../../../tables/monsters.ts';
import { newRole } from '../../../characters/new-role.ts';
import type { Role } from '../../../characters/role.ts';
import { wearFullSet } from '../../../items/gear-sets.ts';
import '../../../items/worn.ts';
import { Region } from '../../../world/region.ts';
import { Boss } from '../boss.ts';

const MAP = 'hall';
const [COLS, ROWS] = [40, 24];
export const room = { x: 20, y: 12, width: 26, height: 14 };

export const isInRoom = ({ x, y }: Point): boolean =>
  Math.abs(x + 0.5 - room.x) < room.width / 2 && Math.abs(y + 0.5 - room.y) < room.height / 2;

const cells = Array.from({ length: COLS * ROWS }, (_, i) => ({ x: i % COLS, y: Math.floor(i / COLS) }));
/** All cells of the room on which a character can stand. */
export const floor: readonly Point[] = cells.filter(isInRoom);

const blocked = Uint8Array.from(cells, (cell) => Number(!isInRoom(cell)));
grids.set(MAP, new MapGrid(COLS, ROWS, { blocked, translucent: blocked, areas: new Uint8Array(cells.length) }));

/**
 * Puts a boss into an empty room with walls. With `heads`, the boss comes from the heroic dungeon and is made for that
 * many players.
 */
export function bossNamed(name: string, heads = 0): Boss {
  const isHis = ([, [own]]: readonly [string, readonly [string, ...unknown[]]]) => own === name;
  const place = [...allDungeons.values()].find((one) => one.isHeroic === heads > 0 && [...one.figures].some(isHis))!;
  const [id] = [...place.figures].find(isHis)!;
  const region = new Region(MAP);
  const boss = new Boss({ ...monsterRow(id), lv: place.lv }, room, region, heads);
  region.add(boss);
  return boss;
}

/** Creates a character of the boss's level with good gear. */
export function rivalOf({ row: { lv }, heads }: Boss, vocation: number): Role {
  const role = newRole({ serverId: 's1', name: `Hero ${vocation}`, race: 1, vocation, lv });
  wearFullSet(role, gearLevelAt(lv), heads ? GearQuality.EPIC : GearQuality.RARE);
  return role;
}
