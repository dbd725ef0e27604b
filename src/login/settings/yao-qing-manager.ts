import { Singleton } from '../../core/start/singleton';
import type { Answers } from '../../net/message-proto';

/** The player's invitation code and whom he has invited with it. */
export class YaoQingManager extends Singleton {
  infoData?: Answers[1131];
}
