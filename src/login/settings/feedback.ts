import { Singleton } from '../../core/start/singleton';

/** In characters. */
export const SHORTEST = 7;
export const LONGEST = 500;

/** What the player is writing to us, until we have got it: a bug, or a wish. */
export class Feedback extends Singleton {
  readonly texts = ['', ''];
}
