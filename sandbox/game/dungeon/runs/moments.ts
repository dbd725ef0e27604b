import { Listeners } from '../../characters/listeners.ts';
import type { Boss } from '../../combat/boss/boss.ts';
import type { Run } from './run.ts';

/** What happens in dungeons, in the order of a run. A feature that wants to know of it adds itself, by its name. */
export const runMoments = {
  /** A party is about to arrive. */
  begins: new Listeners<[run: Run]>(),
  /** Some five times a second, as long as somebody is there. */
  lives: new Listeners<[run: Run, now: number]>(),
  bossFalls: new Listeners<[run: Run, boss: Boss]>(),
  /** All bosses have fallen, or the time is up. */
  ends: new Listeners<[run: Run, isDone: boolean]>(),
  /** All bosses have fallen, and nothing that they have left is still to be opened or shared out. */
  isEmpty: new Listeners<[run: Run]>(),
  /** The last player has left. */
  closes: new Listeners<[run: Run]>(),
};
