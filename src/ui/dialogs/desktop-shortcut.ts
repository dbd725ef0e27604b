import { MyLog } from '../../core/my-log';
import { PopManager } from '../popups/pop-manager';
import { uiServices } from '../services';
import { takeTurn } from '../turns/turns';

/** Offers to add a shortcut to the phone's desktop if the host app reports that there is none. */
export async function showWelcome(): Promise<void> {
  const { shortcut } = uiServices.host();
  if (!shortcut?.exists) return;
  try {
    const exists = await shortcut.exists();
    MyLog.log('检查快捷方式', exists);
    if (exists) return;
  } catch (error) {
    return MyLog.error('检查快捷方式失败', error);
  }
  const add = () =>
    shortcut.add().then(
      () => MyLog.log('添加桌面成功'),
      (error) => MyLog.error('添加桌面失败', error),
    );
  const open = () => PopManager.showPop('Add Desktop Shortcuts for next time quick start', add);
  takeTurn('offer', { open });
}
