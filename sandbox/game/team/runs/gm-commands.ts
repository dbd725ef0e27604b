import type { Role } from '../../characters/role.ts';
import { runOf } from '../../dungeon/runs/runs.ts';
import { victoriesOf } from '../../dungeon/runs/victories.ts';
import { addWorldCommand } from '../../world/gm-commands.ts';
import { setAttempts } from './attempts.ts';
import { deathsIn } from './deaths.ts';
import { deathlessRaidsOf } from './entry-checks.ts';
import { makeOffer } from './offers.ts';
import { raidRows } from './statuses.ts';

/** Actions of the GM command, by its first word. */
const actionsByWord: Readonly<Record<string, (role: Role, count: number) => void>> = {
  /** Offers the player extra loot from a boss of this raid, by the boss's number. */
  offer(role, count) {
    const run = runOf(role);
    const boss = run?.bosses[count - 1] ?? run?.bosses.at(-1);
    if (run?.place.raid && boss) makeOffer(run, role, boss.row.id);
  },
  /** Sets the player's number of deaths in this raid. */
  deaths(role, count) {
    const run = runOf(role);
    if (run?.place.raid) deathsIn(run).setCount(role, count);
  },
  /** Sets the attempts that are left this week, for all raids. */
  attempts(role, count) {
    for (const row of raidRows()) setAttempts(role, row, count);
  },
  /** Sets the number of raids that the character has cleared without dying. */
  open(role, count) {
    for (const [i, { id }] of raidRows().entries())
      if (i < count) {
        victoriesOf(role).set(id, 1);
        deathlessRaidsOf(role).add(id);
      } else {
        victoriesOf(role).delete(id);
        deathlessRaidsOf(role).delete(id);
      }
  },
};

const desc =
  'offer, the number of a boss; deaths, of yours; attempts, that are left; open, how many raids you have cleared';
addWorldCommand('raid', 'Raid', desc, ({ role }, [what = '', count]) =>
  actionsByWord[what]?.(role, Number(count) || 0),
);
