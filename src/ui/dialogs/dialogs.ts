import { MyLog } from '../../core/my-log';
import { Registry } from '../../core/registry';
import { MsgManager } from '../messages/msg-manager';
import type { BaseView } from './base-view';
import type { DialogName } from './dialog-name';

/** Creates each dialog and embedded view, by name. Every feature registers its own. */
export const dialogs = new Registry<DialogName, () => BaseView>();

/** Creates a view by its name. If nobody has registered it, the player is told that the feature isn't available. */
export function makeView(name: DialogName): BaseView | undefined {
  const make = dialogs.get(name);
  if (make) return make();
  MyLog.error('没有此对话框信息', name);
  MsgManager.showErrorText('Feature not available');
  return undefined;
}
