import { Singleton } from '../../core/start/singleton';
import { PlatformManager } from './platform-manager';

/** Keeps the overseas edition informed of the player's linked accounts and unread mail. */
export class HaiWaiActive extends Singleton {
  override _init(): void {
    PlatformManager.host.native?.askNews();
  }
}
