import { isDungeon } from '../../../../src/core/constants/maps.ts';
import { factionOf } from '../../../../src/core/record/identity.ts';
import { DataFileName } from '../../../../src/core/tables/data-file-name.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { isGarden } from '../../../../src/team/realm/garden.ts';
import { AStarPath } from '../../../../src/world/grid/a-star-path.ts';
import type { ZoneRow } from '../../../../src/world/maps/map-tables.ts';
import { ownerOf } from '../../../../src/world/travel/world-map/zone-owners.ts';
import { frontOf, grids } from '../../../content/maps.ts';
import { constants } from '../../../tables/constants.ts';
import { rareBosses } from '../../../tables/rare-bosses.ts';
import { tables } from '../../../tables/tables.ts';
import { gates, zones } from '../../../tables/zones.ts';
import { hasPrivilege, PRIVILEGE } from '../../characters/privileges.ts';
import type { Place, Role } from '../../characters/role.ts';
import { bagsOf } from '../../items/bags.ts';
import { on } from '../../server/handlers.ts';
import { addOrder } from '../../server/orders.ts';
import { addReason, refuse } from '../../server/refusals.ts';

const TOO_FAR = addReason(10101, 'Step closer to the gate.');
const NO_WAY = addReason(10102, 'No way leads there.');
const SHUT = addReason(11830, 'The garden does not let you in yet.');
const FOREIGN = addReason(10104, 'That zone belongs to the other faction.');

/** Cells from which a gate can be reached: on a slow line he is seen that far behind. */
const REACH = 4;

/** The asked cell, or the nearest one where somebody can stand; without a cell, where all arrive. */
export function placeOn(mapId = '', x = Number.NaN, y = Number.NaN): Place {
  const zones = (tables.get(DataFileName.MapConfig) ?? []) as readonly ZoneRow[];
  const zone = zones.find(({ id }) => id === mapId) ?? refuse(NO_WAY);
  const entry = { x: zone.inPoints[0]!, y: zone.inPoints[1]! };
  const asked = Number.isFinite(x + y) ? { x, y } : entry;
  const grid = grids.get(mapId);
  const cell = grid ? (AStarPath.find(entry, asked, grid)?.at(-1) ?? entry) : asked;
  return { mapId, ...cell };
}

/** The only places that ask how experienced somebody is. */
function checkGarden({ record }: Role, mapId: string): void {
  if (isGarden(mapId) && record.lv < zones.find(({ id }) => id === mapId)!.lv) refuse(SHUT);
}

/** Dungeons have doors of their own, and nobody is flown into the zones of the other faction: he may walk there. */
function checkFlight(role: Role, mapId: string): void {
  if (isDungeon(mapId)) refuse(NO_WAY);
  checkGarden(role, mapId);
  const { record, place } = role;
  const owner = ownerOf(mapId);
  if (owner && owner !== factionOf(record.race) && mapId !== place.mapId) refuse(FOREIGN);
}

on(MsgId.C2S_210, (player, { mapId, targetId }) => {
  const at = player.role.place;
  const gate = gates.find((one) => one.mapId === mapId && one.targetId === targetId);
  const isNear =
    gate && at.mapId === mapId && Math.max(Math.abs(gate.currX - at.x), Math.abs(gate.currY - at.y)) <= REACH;
  if (!isNear) refuse(TOO_FAR);
  checkGarden(player.role, targetId);
  const back = gates.find((one) => one.mapId === targetId && one.targetId === mapId);
  // In the garden he arrives in the middle of what he has come for.
  const cell = back && !isGarden(targetId) ? frontOf(back) : undefined;
  queueMicrotask(() => player.push(MsgId.S2C_37, placeOn(targetId, cell?.x, cell?.y)));
});

/** Whoever is flown somewhere pays for it. */
export function payFare(role: Role): void {
  if (!hasPrivilege(role, PRIVILEGE.FLIGHTS)) bagsOf(role).pay({ net_bind_money: constants.transferMoney });
}

/** Beside a rare boss: not so near that he is in the way. */
export function beforeBoss(id: string): Place {
  const { mapId, x, y } = rareBosses.find(({ row }) => row.id === id)?.haunt ?? refuse(NO_WAY);
  return placeOn(mapId, x, y);
}

on(MsgId.C2S_211, (player, { strValue: mapId, strValue2: boss }) => {
  const place = boss ? beforeBoss(boss) : placeOn(mapId);
  checkFlight(player.role, place.mapId);
  payFare(player.role);
  queueMicrotask(() => player.push(MsgId.S2C_37, place));
});

on(MsgId.C2S_201, (player, { intValue: x, intValue2: y, strValue: mapId }) => {
  const { role } = player;
  checkFlight(role, mapId);
  const place = placeOn(mapId, x, y);
  // Below that level nobody is asked whether he wants to.
  if (role.record.lv >= constants.transmissionLvTips) payFare(role);
  role.place = place;
  return player.role.place;
});

addOrder({ cmd: 'map', name: 'Go to a map', desc: 'Its id, then a cell' }, ([mapId, x, y]) => [
  { id: MsgId.S2C_37, body: placeOn(mapId, Number(x), Number(y)) },
]);
