import type { BuffRow } from './tables';

/** A buff on somebody. Times are milliseconds of the client's clock. */
export interface Buff {
  uuid: string;
  model: Readonly<BuffRow>;
  /** How often it lies on him. */
  count: number;
  lastTime: number;
  addTime: number;
  buffEnd: number;
  lock: number;
  lockEnd: number;
  /** What the player's runes add to its flags: with −1 he can move, or strike, all the same. */
  runes?: { move: number; attack: number };
}
