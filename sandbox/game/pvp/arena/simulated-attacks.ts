import { HOUR } from '../../../../src/core/time/time-display.ts';
import { pickRandom } from '../../items/random.ts';
import { settlePeriods } from '../../server/periods.ts';
import { type Arena, arenas } from './arena.ts';
import type { ArenaEntry } from './entry.ts';
import { runFight } from './fighting.ts';
import { maybeComplain } from './maybe-complain.ts';
import { sortBySimilarity } from './opponents.ts';

/** Most attacks by simulated players on an account in a day. The player's own attempts should count for more. */
const MAX_ATTACKS_PER_DAY = 6;
/** Number of similar contestants among whom the attacker is picked. */
const CANDIDATE_COUNT = 6;
/** Milliseconds between two checks for due attacks. */
const CHECK_INTERVAL_MS = 10_000;

/** Lets a simulated player attack an account, which may be offline. */
export function attackEntry(arena: Arena, entry: ArenaEntry): void {
  entry.visits++;
  const visitor = pickRandom(sortBySimilarity(entry, arena.strangers).slice(0, CANDIDATE_COUNT));
  const { winner } = runFight(arena, visitor, entry);
  if (winner === 1) maybeComplain(visitor, entry.fighters[0]!.role);
}

export function runDueAttacks(): void {
  settlePeriods();
  for (const arena of arenas)
    for (const entry of arena.fullEntries) {
      if (entry.attackedAt > Date.now()) continue;
      entry.attackedAt = Date.now() + HOUR;
      if (entry.visits < MAX_ATTACKS_PER_DAY) attackEntry(arena, entry);
    }
}
setInterval(runDueAttacks, CHECK_INTERVAL_MS).unref();
