/*
 * Decides whether a character can enter a raid. One function tests the row's conditions in a fixed
 * order and returns the code of the first that fails, without throwing; the other adds the lock of
 * the raid event and throws. The sets of deathless raids are read here and filled when a raid is
 * won.
 */
import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import { type FubenRow, minLevelFor } from '../../../../src/dungeon/tables.ts';
import { oneForEach } from '../../characters/one-for-each.ts';
import type { Role } from '../../characters/role.ts';
import { victoriesOf } from '../../dungeon/runs/victories.ts';
import { svrTime } from '../../server/clock.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { raidEvent } from './raid-event.ts';

const NOT_YET = addReason(11410, 'This raid opens on another day.');
const TOO_EARLY = addReason(11411, 'Your level is too low for this raid.');
const POOR_GEAR = addReason(11412, 'Your gear level is too low for this raid.');
const UNCLEARED = addReason(11413, 'Clear the previous raid first.');
const UNSTEADY = addReason(11414, 'Clear the previous raid without a death first.');
const SHUT = addReason(11415, 'This raid is closed now.');

/** Ids of the raids that a character has cleared without dying. */
export const deathlessRaidsOf = oneForEach((_role: Role) => new Set<string>());

/**
 * Code of the reason why a character can't enter a raid; undefined if the character can. Also used for the list of
 * raids.
 */
export function raidEntryRefusal(role: Role, row: FubenRow): number | undefined {
  const { opentime = 0, equipLv = 0, isTuanBenSy, checkMapId } = row;
  const has = (attribute: keyof typeof NET_ATT) => role.netData.getNumber(NET_ATT[attribute]);
  // The row has seconds and the clock milliseconds. Without an opentime the limit is 0, so the
  // date doesn't block.
  if (svrTime() < opentime * 1000) return NOT_YET;
  if (has('net_lv') < minLevelFor(row)) return TOO_EARLY;
  // Compares the gear level from the character's history, so putting on worse gear later doesn't
  // shut a raid.
  if (has('net_historyEquipLv') < equipLv) return POOR_GEAR;
  if (!checkMapId) return undefined;
  if (isTuanBenSy) return deathlessRaidsOf(role).has(checkMapId) ? undefined : UNSTEADY;
  return victoriesOf(role).has(checkMapId) ? undefined : UNCLEARED;
}

export function requireCanEnter(role: Role, row: FubenRow): void {
  // Comes first, so SHUT wins over any reason of the character's own, and the code for the list
  // doesn't include it.
  if (!raidEvent.isPlaceOpen(row.mainType!, row.isTuanBenSy === 1)) refuse(SHUT);
  const lock = raidEntryRefusal(role, row);
  if (lock) refuse(lock);
}
