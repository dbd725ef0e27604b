import { Singleton } from '../../core/start/singleton';

/** Minimum and maximum length of the text, in characters. */
export const SHORTEST = 7;
export const LONGEST = 500;

/** Texts for the developers that the player hasn't sent yet: a bug report and a suggestion. */
export class Feedback extends Singleton {
  readonly texts = ['', ''];
}
