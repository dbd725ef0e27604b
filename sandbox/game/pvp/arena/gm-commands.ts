/*
 * Registers an `arena` command for testing, which alters the arena entry of the character who
 * types it. With `team` it first signs up other characters of the account. It then works on the
 * arena in which the character has signed up, and finally records the best points and sends the
 * status.
 */
import { arenaRules } from '../../../tables/arenas.ts';
import type { Role } from '../../characters/role.ts';
import { familyOf } from '../../growth/account.ts';
import { addWorldCommand } from '../../world/gm-commands.ts';
import { arenas, cross } from './arena.ts';
import type { ArenaEntry } from './entry.ts';
import { signUp } from './sign-up.ts';
import { attackEntry } from './simulated-attacks.ts';
import { recordBestPoints, sendStatus } from './status.ts';

const changes: Readonly<Record<string, (entry: ArenaEntry, count: number) => void>> = {
  points: (entry, count) => Object.assign(entry, { points: count }),
  wins: (entry, count) => Object.assign(entry, { wins: count }),
  // The attempts left are a computed value, so `spent` is set to whatever yields `count`: with a
  // maximum of 10, none bought and a count of 4, `spent` becomes 6.
  attempts: (entry, count) => Object.assign(entry, { spent: arenaRules.tiaoZhanMax + entry.bought - count }),
};

/** Signs up all characters but one, so that the player still has to complete the team. */
function signUpOthers(role: Role): void {
  const others = familyOf(role)?.filter((one) => one !== role && !arenas.some(({ entryOf }) => entryOf(one).has(one)));
  // The team is measured again before each sign-up because `signUp` enlarges it. With a size of 3
  // the loop stops adding at two fighters.
  for (const one of others ?? []) if (cross.entryOf(role).fighters.length < cross.size - 1) signUp(cross, one);
}

const desc =
  'Once you have signed up: points, wins or attempts, and how many; "attacked": somebody comes for you. "team": two others of yours sign up for 3v3';
addWorldCommand('arena', 'Arena', desc, ({ role }, [word = '', count]) => {
  if (word === 'team') signUpOthers(role);
  // After `team` the typing character may still be in no arena. The command then ends here, though
  // the others are signed up.
  const arena = arenas.find((one) => one.entryOf(role).has(role));
  if (!arena) return;
  const entry = arena.entryOf(role);
  if (word === 'attacked') attackEntry(arena, entry);
  else changes[word]?.(entry, Number(count) || 0);
  recordBestPoints(arena, entry);
  sendStatus(role);
});
