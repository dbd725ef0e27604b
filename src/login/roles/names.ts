import { MyLog } from '../../core/my-log';
import { MsgManager } from '../../ui/messages/msg-manager';
import { PlatformManager } from '../platform/platform-manager';

/** The server knows how long a name may be, and says so. */
export const LONGEST = 100;

/** Asks the host's word filter, where there is one. Who gets a no has been told. */
export async function isNameAllowed(name: string): Promise<boolean> {
  try {
    if ((await PlatformManager.host.checkWord?.(name)) ?? true) return true;
    MsgManager.showText('The name contains illegal content!');
  } catch (error) {
    MyLog.error('the word filter:', error);
  }
  return false;
}
