import { MyLog } from '../../core/my-log';
import { PlatformManager } from './platform-manager';

/** What only the Alipay host has. */
export class AlipayManager {
  static getGameClubData(): void {
    MyLog.log('the game club has not opened yet');
  }

  /** Whether there are gifts for coming from the host's home page, and for coming again. */
  static isShowSheShouFufang(): boolean {
    return PlatformManager.host.id === 'alipay';
  }
}
