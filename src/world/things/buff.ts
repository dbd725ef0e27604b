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
  /**
   * Changes of the buff's flags by the player's runes. -1 cancels a flag: the player can move or attack in spite of the
   * buff.
   */
  runes?: { move: number; attack: number };
}
