import { ShortcutBtnType } from '../../core/constants/const';
import { services } from '../../core/services';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { ViewType } from './view-type';

const { FriendsDlgUI } = DialogName;
/** Id of the friend list in the table of the game's features that players unlock. */
export const FRIENDS_FEATURE_ID = 'so_friend';

/** Shows a button over the main screen that opens the friend requests, once friends are unlocked. */
export function showRequestsButton(count: number): void {
  if (!services.isOpenById(FRIENDS_FEATURE_ID)) return;
  const open = () => LayerManager.instance?.showDlg(FriendsDlgUI, ViewType.apply);
  LayerManager.instance?.addTipsByShortcutBtn(ShortcutBtnType.Friend, open, FriendsDlgUI, count);
}

/** Removes the button when all requests are answered. */
export const hideRequestsButton = (): void => LayerManager.instance?.removeTipsShortcutBtn(ShortcutBtnType.Friend);
