import type { Role } from '../../characters/role.ts';
import { runOf } from '../../dungeon/runs/runs.ts';
import { victoriesOf } from '../../dungeon/runs/victories.ts';
import { addTryout } from '../../world/tryouts.ts';
import { setAttempts } from './attempts.ts';
import { deathsIn } from './deaths.ts';
import { flawlessOf } from './locks.ts';
import { makeOffer } from './offers.ts';
import { raidRows } from './statuses.ts';

/** By what the order names. */
const deeds: Readonly<Record<string, (role: Role, count: number) => void>> = {
  /** A boss of the raid, by his number, has more for him. */
  offer(role, count) {
    const run = runOf(role);
    const boss = run?.bosses[count - 1] ?? run?.bosses.at(-1);
    if (run?.place.raid && boss) makeOffer(run, role, boss.row.id);
  },
  /** He has fallen so often in this run. */
  deaths(role, count) {
    const run = runOf(role);
    if (run?.place.raid) deathsIn(run).set(role, count);
  },
  /** So many are left to him this week. */
  attempts(role, count) {
    for (const row of raidRows()) setAttempts(role, row, count);
  },
  /** So many raids he has cleared, without falling once. */
  open(role, count) {
    for (const [i, { id }] of raidRows().entries())
      if (i < count) {
        victoriesOf(role).set(id, 1);
        flawlessOf(role).add(id);
      } else {
        victoriesOf(role).delete(id);
        flawlessOf(role).delete(id);
      }
  },
};

const desc =
  'offer, the number of a boss; deaths, of yours; attempts, that are left; open, how many raids you have cleared';
addTryout('raid', 'Raid', desc, ({ role }, [what = '', count]) => deeds[what]?.(role, Number(count) || 0));
