import { factionOf } from '../../src/core/record/identity.ts';
import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import { MsgId } from '../../src/net/message-proto.ts';
import { AStarPath } from '../../src/world/grid/a-star-path.ts';
import type { ZoneRow } from '../../src/world/maps/map-tables.ts';
import { ownerOf } from '../../src/world/travel/world-map/zone-owners.ts';
import { frontOf, grids } from '../content/maps.ts';
import { tables } from '../tables/tables.ts';
import { gates } from '../tables/zones.ts';
import { on } from './handlers.ts';
import { addOrder } from './orders.ts';
import { addReason, refuse } from './refusals.ts';
import type { Role } from './role.ts';

interface Place {
  mapId: string;
  x: number;
  y: number;
}

const TOO_FAR = addReason(10101, 'Step closer to the gate.');
const NO_WAY = addReason(10102, 'No way leads there.');
const FOREIGN = addReason(10104, 'That zone belongs to the other faction.');

/** Cells from which a gate can be reached. */
const REACH = 2;

/** Where characters are that have moved since they were made. */
const places = new WeakMap<object, Place>();

const placeOf = (role: Role): Place => {
  const { mapId, mapX: x, mapY: y } = role.record;
  return places.get(role) ?? { mapId, x, y };
};

/** Puts a character on the asked cell, or on the nearest one where he can stand; without a cell, where all arrive. */
function put(role: object, mapId = '', x = Number.NaN, y = Number.NaN): Place {
  const zones = (tables.get(DataFileName.MapConfig) ?? []) as readonly ZoneRow[];
  const zone = zones.find(({ id }) => id === mapId) ?? refuse(NO_WAY);
  const entry = { x: zone.inPoints[0]!, y: zone.inPoints[1]! };
  const asked = Number.isFinite(x + y) ? { x, y } : entry;
  const grid = grids.get(mapId);
  const cell = grid ? (AStarPath.find(entry, asked, grid)?.at(-1) ?? entry) : asked;
  const place = { mapId, ...cell };
  places.set(role, place);
  return place;
}

/** Dungeons have doors of their own, and nobody is flown into the zones of the other faction: he may walk there. */
function checkFlight({ record }: Role, mapId: string): void {
  if (mapId.includes('f')) refuse(NO_WAY);
  const owner = ownerOf(mapId);
  if (owner && owner !== factionOf(record.race)) refuse(FOREIGN);
}

on(MsgId.C2S_210, (player, { mapId, targetId }) => {
  const { role } = player;
  const at = placeOf(role);
  const gate = gates.find((one) => one.mapId === mapId && one.targetId === targetId);
  const isNear =
    gate && at.mapId === mapId && Math.max(Math.abs(gate.currX - at.x), Math.abs(gate.currY - at.y)) <= REACH;
  if (!isNear) refuse(TOO_FAR);
  const back = gates.find((one) => one.mapId === targetId && one.targetId === mapId);
  const cell = back && frontOf(back);
  queueMicrotask(() => player.push(MsgId.S2C_37, put(role, targetId, cell?.x, cell?.y)));
});

on(MsgId.C2S_211, (player, { strValue: mapId }) => {
  checkFlight(player.role, mapId);
  const place = put(player.role, mapId);
  queueMicrotask(() => player.push(MsgId.S2C_37, place));
});

on(MsgId.C2S_201, (player, { intValue: x, intValue2: y, strValue: mapId }) => {
  checkFlight(player.role, mapId);
  return put(player.role, mapId, x, y);
});

addOrder({ cmd: 'map', name: 'Go to a map', desc: 'Its id, then a cell' }, ([mapId, x, y], role) => [
  { id: MsgId.S2C_37, body: put(role, mapId, Number(x), Number(y)) },
]);
