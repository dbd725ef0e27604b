import type { BuffRow } from './tables';

/** A buff on an entity. Times are in milliseconds of the client's clock. */
export interface Buff {
  uuid: string;
  model: Readonly<BuffRow>;
  /** Number of stacks. */
  count: number;
  lastTime: number;
  addTime: number;
  buffEnd: number;
  lock: number;
  lockEnd: number;
  /** What the player's runes add to the flags of the buff. With -1, he can move or attack in spite of it. */
  runes?: { move: number; attack: number };
}
