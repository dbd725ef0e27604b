/*
 * Registers an `arena` tryout that changes the points, wins or attempts of the player's entry, or
 * starts a visit to it. Both ways end by passing the entry to `keepBest` and telling the player
 * the new status.
 */
import { arenaRules } from '../../../tables/arenas.ts';
import { addTryout } from '../../world/tryouts.ts';
import { arenas } from './arena.ts';
import type { Entry } from './entry.ts';
import { keepBest, tellStatus } from './status.ts';
import { visit } from './visits.ts';

const changes: Readonly<Record<string, (entry: Entry, count: number) => void>> = {
  points: (entry, count) => Object.assign(entry, { points: count }),
  wins: (entry, count) => Object.assign(entry, { wins: count }),
  // Solves the formula for attempts left for `spent`. A count above the maximum plus the bought
  // attempts makes `spent` negative, which still yields that count.
  attempts: (entry, count) => Object.assign(entry, { spent: arenaRules.tiaoZhanMax + entry.bought - count }),
};

const desc = 'Once you have signed up: points, wins or attempts, and how many; "attacked": somebody comes for you';
addTryout('arena', 'Arena', desc, ({ role }, [word = '', count]) => {
  const arena = arenas.find((one) => one.entryOf(role).has(role));
  if (!arena) return;
  const entry = arena.entryOf(role);
  // Other words are looked up in `changes`: an unknown one changes nothing, and a missing or
  // unreadable count becomes 0.
  if (word === 'attacked') visit(arena, entry);
  else changes[word]?.(entry, Number(count) || 0);
  keepBest(arena, entry);
  tellStatus(role);
});
