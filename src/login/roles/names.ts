import { MyLog } from '../../core/my-log';
import { MsgManager } from '../../ui/messages/msg-manager';
import { PlatformManager } from '../platform/platform-manager';

/**
 * Maximum length of the text in the input field. The real limit is checked by the server, which reports longer names.
 */
export const MAX_NAME_INPUT = 100;

/** Whether the word filter of the host, if there is one, allows the name. A message tells the player if not. */
export async function isNameAllowed(name: string): Promise<boolean> {
  try {
    if ((await PlatformManager.host.checkWord?.(name)) ?? true) return true;
    MsgManager.showText('The name contains illegal content!');
  } catch (error) {
    MyLog.error('the word filter:', error);
  }
  return false;
}
