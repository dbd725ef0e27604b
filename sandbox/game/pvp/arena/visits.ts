import { HOUR } from '../../../../src/core/time/time-display.ts';
import { pick } from '../../items/luck.ts';
import { settlePeriods } from '../../server/periods.ts';
import { type Arena, arenas } from './arena.ts';
import type { Entry } from './entry.ts';
import { meet } from './fighting.ts';
import { grumble } from './grumbling.ts';
import { nearest } from './opponents.ts';

/** So often others come for somebody in a day: his own attempts are to count for more. */
const MOST = 6;
/** One of so many who are like him. */
const CHOICE = 6;
/** How often somebody looks whether it is time, in milliseconds. */
const LOOK = 10_000;

/** Somebody attacks him, wherever he is by then. */
export function visit(arena: Arena, entry: Entry): void {
  entry.visits++;
  const visitor = pick(nearest(entry, arena.strangers).slice(0, CHOICE));
  const { winner } = meet(arena, visitor, entry);
  if (winner === 1) grumble(visitor, entry.fighters[0]!.role);
}

/** Whoever means to come now does. */
export function goVisiting(): void {
  settlePeriods();
  for (const arena of arenas)
    for (const entry of arena.complete) {
      if (entry.visitAt > Date.now()) continue;
      entry.visitAt = Date.now() + HOUR;
      if (entry.visits < MOST) visit(arena, entry);
    }
}
setInterval(goVisiting, LOOK).unref();
