import { MyLog } from '../../core/my-log';
import { Registry } from '../../core/registry';
import { MsgManager } from '../messages/msg-manager';
import type { BaseView } from './base-view';
import type { DialogName } from './dialog-name';
import { whenPagesCome } from './pages';

/** Makes each dialog and embedded view by its name. Every feature adds its own. */
export const dialogs = new Registry<DialogName, () => BaseView | undefined>();

/** The player learns it when there is none. One whose code is still on its way is asked for `again` when that is here. */
export function makeView(name: DialogName, again: () => void): BaseView | undefined {
  const make = dialogs.get(name);
  if (make) {
    const view: BaseView | undefined = make();
    if (!view) whenPagesCome(again);
    return view;
  }
  MyLog.error('没有此对话框信息', name);
  MsgManager.showErrorText('Feature not available');
  return undefined;
}
