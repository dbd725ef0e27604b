import { DataFileName } from '../../../../src/core/tables/data-file-name.ts';
import type { FubenRow } from '../../../../src/dungeon/tables.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { tables } from '../../../tables/tables.ts';
import { characterEvents } from '../../characters/events.ts';
import type { Role } from '../../characters/role.ts';
import { on } from '../../server/handlers.ts';
import { attemptsLeft } from './attempts.ts';
import { raidEntryRefusal } from './entry-checks.ts';

/** Rows of all raids, in the order of their maps. */
export const raidRows = (): FubenRow[] =>
  ((tables.get(DataFileName.FubenConfig) ?? []) as readonly FubenRow[]).filter(({ mainType }) => mainType);

const describe = (role: Role, row: FubenRow) => ({
  strValue: row.id,
  intValue: attemptsLeft(role, row),
  intValue2: Number(!raidEntryRefusal(role, row)),
});
type RaidStatus = ReturnType<typeof describe>;

/** Milliseconds between two checks for changes. */
const CHECK_INTERVAL_MS = 1000;

/**
 * States of the raids that each player was last sent, for players who have opened the list of raids. After a change,
 * such as a new level, a new week or a victory, the states are sent again.
 */
const lastSent = new WeakMap<Role, { statuses: readonly RaidStatus[]; at: number }>();

function takeStatuses(role: Role, at: number): readonly RaidStatus[] {
  const statuses = raidRows().map((row) => describe(role, row));
  lastSent.set(role, { statuses, at });
  return statuses;
}

on(MsgId.C2S_721, ({ role }) => ({ teamFubenlist: takeStatuses(role, 0) }));

characterEvents.ticks.add('raids', (role, now) => {
  const before = lastSent.get(role);
  if (!before || Math.abs(now - before.at) < CHECK_INTERVAL_MS) return;
  for (const [i, status] of takeStatuses(role, now).entries()) {
    const { intValue, intValue2 } = before.statuses[i]!;
    if (status.intValue !== intValue || status.intValue2 !== intValue2) role.player?.push(MsgId.S2C_722, status);
  }
});
