import { Listeners } from '../../characters/listeners.ts';
import type { Boss } from '../../combat/boss/boss.ts';
import type { Run } from './run.ts';

/** Events in a dungeon, in the order of a run. A feature adds a listener under its own name. */
export const runEvents = {
  /** Called before a team arrives. */
  begins: new Listeners<[run: Run]>(),
  /** Called about five times a second while a player is in the dungeon. */
  ticks: new Listeners<[run: Run, now: number]>(),
  bossFalls: new Listeners<[run: Run, boss: Boss]>(),
  /** All bosses are dead, or the time is up. */
  ends: new Listeners<[run: Run, isDone: boolean]>(),
  /** All bosses are dead, and all their loot is taken. */
  allLootTaken: new Listeners<[run: Run]>(),
  /** The last player has left the dungeon. */
  closes: new Listeners<[run: Run]>(),
};
