import { isDungeon } from '../../../../src/core/constants/maps.ts';
import { factionOf } from '../../../../src/core/record/identity.ts';
import { DataFileName } from '../../../../src/core/tables/data-file-name.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { isGarden } from '../../../../src/team/realm/garden.ts';
import { AStarPath } from '../../../../src/world/grid/a-star-path.ts';
import type { ZoneRow } from '../../../../src/world/maps/map-tables.ts';
import { zoneOwner } from '../../../../src/world/travel/world-map/zone-owners.ts';
import { arrivalCell, grids } from '../../../content/maps.ts';
import { constants } from '../../../tables/constants.ts';
import { rareBosses } from '../../../tables/rare-bosses.ts';
import { tables } from '../../../tables/tables.ts';
import { gates, zones } from '../../../tables/zones.ts';
import { hasPrivilege, PRIVILEGE_IDS } from '../../characters/privileges.ts';
import type { Place, Role } from '../../characters/role.ts';
import { bagsOf } from '../../items/bags.ts';
import { addGmCommand } from '../../server/gm-commands.ts';
import { on } from '../../server/handlers.ts';
import { addReason, refuse } from '../../server/refusals.ts';

const TOO_FAR = addReason(10101, 'Step closer to the gate.');
const NO_WAY = addReason(10102, 'No way leads there.');
const SHUT = addReason(11830, 'The garden does not let you in yet.');
const FOREIGN = addReason(10104, 'That zone belongs to the other faction.');

/**
 * Largest distance in cells from which a player can go through a gate. On a slow connection, the server's position of
 * the player is this far behind.
 */
const GATE_DISTANCE = 4;

/**
 * Returns the requested cell, or the nearest cell that can be reached. Without a requested cell, returns the cell where
 * players arrive.
 */
export function arrivalPlace(mapId = '', x = Number.NaN, y = Number.NaN): Place {
  const zones = (tables.get(DataFileName.MapConfig) ?? []) as readonly ZoneRow[];
  const zone = zones.find(({ id }) => id === mapId) ?? refuse(NO_WAY);
  const entry = { x: zone.inPoints[0]!, y: zone.inPoints[1]! };
  const asked = Number.isFinite(x + y) ? { x, y } : entry;
  const grid = grids.get(mapId);
  const cell = grid ? (AStarPath.find(entry, asked, grid)?.at(-1) ?? entry) : asked;
  return { mapId, ...cell };
}

/** Throws a refusal if the character's level is too low for the garden. No other map has such a limit. */
function checkGarden({ record }: Role, mapId: string): void {
  if (isGarden(mapId) && record.lv < zones.find(({ id }) => id === mapId)!.lv) refuse(SHUT);
}

/**
 * Throws a refusal for maps to which nobody can fly: dungeons, and zones of the other faction, which players can only
 * enter on foot.
 */
function checkFlight(role: Role, mapId: string): void {
  if (isDungeon(mapId)) refuse(NO_WAY);
  checkGarden(role, mapId);
  const { record, place } = role;
  const owner = zoneOwner(mapId);
  if (owner && owner !== factionOf(record.race) && mapId !== place.mapId) refuse(FOREIGN);
}

on(MsgId.C2S_210, (player, { mapId, targetId }) => {
  const at = player.role.place;
  const gate = gates.find((one) => one.mapId === mapId && one.targetId === targetId);
  const isNear =
    gate && at.mapId === mapId && Math.max(Math.abs(gate.currX - at.x), Math.abs(gate.currY - at.y)) <= GATE_DISTANCE;
  if (!isNear) refuse(TOO_FAR);
  checkGarden(player.role, targetId);
  const back = gates.find((one) => one.mapId === targetId && one.targetId === mapId);
  // In the garden players arrive in the middle, not at the gate.
  const cell = back && !isGarden(targetId) ? arrivalCell(back) : undefined;
  queueMicrotask(() => player.push(MsgId.S2C_37, arrivalPlace(targetId, cell?.x, cell?.y)));
});

/** Takes the price of a flight, unless the character has the privilege for free flights. */
export function payFare(role: Role): void {
  if (!hasPrivilege(role, PRIVILEGE_IDS.FLIGHTS)) bagsOf(role).pay({ net_bind_money: constants.transferMoney });
}

/** Returns a cell near a rare boss, but far enough away that the boss doesn't attack. */
export function placeNearBoss(id: string): Place {
  const { mapId, x, y } = rareBosses.find(({ row }) => row.id === id)?.haunt ?? refuse(NO_WAY);
  return arrivalPlace(mapId, x, y);
}

on(MsgId.C2S_211, (player, { strValue: mapId, strValue2: boss }) => {
  const place = boss ? placeNearBoss(boss) : arrivalPlace(mapId);
  checkFlight(player.role, place.mapId);
  payFare(player.role);
  queueMicrotask(() => player.push(MsgId.S2C_37, place));
});

on(MsgId.C2S_201, (player, { intValue: x, intValue2: y, strValue: mapId }) => {
  const { role } = player;
  checkFlight(role, mapId);
  const place = arrivalPlace(mapId, x, y);
  // Below this level the client doesn't ask whether to pay, so the flight is free.
  if (role.record.lv >= constants.transmissionLvTips) payFare(role);
  role.place = place;
  return player.role.place;
});

addGmCommand({ cmd: 'map', name: 'Go to a map', desc: 'Its id, then a cell' }, ([mapId, x, y]) => [
  { id: MsgId.S2C_37, body: arrivalPlace(mapId, Number(x), Number(y)) },
]);
