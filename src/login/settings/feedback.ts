import { Singleton } from '../../core/start/singleton';

/** Minimum and maximum length of the text, in characters. */
export const MIN_FEEDBACK_LENGTH = 7;
export const MAX_FEEDBACK_LENGTH = 500;

/** Texts for the developers that the player hasn't sent yet: a bug report and a suggestion. */
export class Feedback extends Singleton {
  readonly texts = ['', ''];
}
