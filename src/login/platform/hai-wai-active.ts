import { Singleton } from '../../core/start/singleton';
import { PlatformManager } from './platform-manager';

/** Requests the player's linked accounts and unread mail from the app, in the overseas edition. */
export class HaiWaiActive extends Singleton {
  override _init(): void {
    PlatformManager.host.native?.requestReports();
  }
}
