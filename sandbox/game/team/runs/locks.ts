/*
 * Finds out what keeps a character out of a raid. lockOf goes through date, level, gear and the
 * raid before, and returns the first obstacle as a code; checkLocks asks the raid event first and
 * throws the refusal. The flawless sets are only read here, and must be filled from outside.
 */
import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import { type FubenRow, levelFor } from '../../../../src/dungeon/tables.ts';
import { oneForEach } from '../../characters/one-for-each.ts';
import type { Role } from '../../characters/role.ts';
import { victoriesOf } from '../../dungeon/runs/victories.ts';
import { svrTime } from '../../server/clock.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { raidEvent } from './raid-event.ts';

const NOT_YET = addReason(11410, 'That raid opens another day.');
const TOO_EARLY = addReason(11411, 'You are not experienced enough for that raid.');
const POOR_GEAR = addReason(11412, 'You need better gear for that raid.');
const UNCLEARED = addReason(11413, 'First clear the raid before it.');
const UNSTEADY = addReason(11414, 'First clear the raid before it without falling once.');
const SHUT = addReason(11415, 'Nobody gets into that place now.');

/** The raids that somebody has cleared without falling once. */
export const flawlessOf = oneForEach((_role: Role) => new Set<string>());

/** What keeps him out of a raid, if anything does: its list tells him the same. */
export function lockOf(role: Role, row: FubenRow): number | undefined {
  const { opentime = 0, equipLv = 0, isTuanBenSy, checkMapId } = row;
  const has = (attribute: keyof typeof NET_ATT) => role.netData.getNumber(NET_ATT[attribute]);
  if (svrTime() < opentime * 1000) return NOT_YET;
  if (has('net_lv') < levelFor(row)) return TOO_EARLY;
  if (has('net_historyEquipLv') < equipLv) return POOR_GEAR;
  // A raid that names no earlier one is open from here on, also if it has isTuanBenSy set.
  if (!checkMapId) return undefined;
  // Here a victory alone is not enough: a character who cleared the earlier raid but fell in it
  // gets UNSTEADY, not UNCLEARED.
  if (isTuanBenSy) return flawlessOf(role).has(checkMapId) ? undefined : UNSTEADY;
  return victoriesOf(role).has(checkMapId) ? undefined : UNCLEARED;
}

export function checkLocks(role: Role, row: FubenRow): void {
  if (!raidEvent.isPlaceOpen(row.mainType!, row.isTuanBenSy === 1)) refuse(SHUT);
  const lock = lockOf(role, row);
  // undefined means that nothing is in the way, and the function returns without a result.
  if (lock) refuse(lock);
}
