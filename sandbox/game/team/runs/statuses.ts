import { DataFileName } from '../../../../src/core/tables/data-file-name.ts';
import type { FubenRow } from '../../../../src/dungeon/tables.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { tables } from '../../../tables/tables.ts';
import { moments } from '../../characters/moments.ts';
import type { Role } from '../../characters/role.ts';
import { on } from '../../server/handlers.ts';
import { attemptsLeft } from './attempts.ts';
import { lockOf } from './locks.ts';

/** In the order of their maps. */
export const raidRows = (): FubenRow[] =>
  ((tables.get(DataFileName.FubenConfig) ?? []) as readonly FubenRow[]).filter(({ mainType }) => mainType);

const describe = (role: Role, row: FubenRow) => ({
  strValue: row.id,
  intValue: attemptsLeft(role, row),
  intValue2: Number(!lockOf(role, row)),
});
type Status = ReturnType<typeof describe>;

/** Milliseconds between two looks at whether something has changed. */
const PAUSE = 1000;

/** Whoever has looked at the raids hears what becomes of them: by a new level, a new week, or something that he has won. */
const told = new WeakMap<Role, { statuses: readonly Status[]; at: number }>();

function look(role: Role, at: number): readonly Status[] {
  const statuses = raidRows().map((row) => describe(role, row));
  told.set(role, { statuses, at });
  return statuses;
}

on(MsgId.C2S_721, ({ role }) => ({ teamFubenlist: look(role, 0) }));

moments.lives.add('raids', (role, now) => {
  const before = told.get(role);
  if (!before || Math.abs(now - before.at) < PAUSE) return;
  for (const [i, status] of look(role, now).entries()) {
    const { intValue, intValue2 } = before.statuses[i]!;
    if (status.intValue !== intValue || status.intValue2 !== intValue2) role.player?.push(MsgId.S2C_722, status);
  }
});
