import { MyLog } from '../../core/my-log';

/** Short messages to the player. */
export class MsgManager {
  static showText(text: string): void {
    MyLog.log(text);
  }
}
