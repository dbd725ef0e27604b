import { MyLog } from '../../core/my-log';
import { Registry } from '../../core/registry';
import { MsgManager } from '../messages/msg-manager';
import type { BaseView } from './base-view';
import type { DialogName } from './dialog-name';

/** Makes each dialog and embedded view by its name. Every feature adds its own. */
export const dialogs = new Registry<DialogName, () => BaseView>();

/** The player learns it when there is none. */
export function makeView(name: DialogName): BaseView | undefined {
  const make = dialogs.get(name);
  if (make) return make();
  MyLog.error('没有此对话框信息', name);
  MsgManager.showErrorText('Feature not available');
  return undefined;
}
