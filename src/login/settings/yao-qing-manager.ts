import { Singleton } from '../../core/start/singleton';
import type { Answers } from '../../net/message-proto';

/** Keeps the player's invitation code, and the players who have used the code. */
export class YaoQingManager extends Singleton {
  infoData?: Answers[1131];
}
