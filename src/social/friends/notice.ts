import { ShortcutBtnType } from '../../core/constants/const';
import { services } from '../../core/services';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { ViewType } from './view-type';

const { FriendsDlgUI } = DialogName;
/** The function of the game that opens them. */
export const SYSTEM = 'so_friend';

/** A button over the main screen leads to whoever would like to be a friend. Newcomers have other things to learn first. */
export function tellOfApplications(count: number): void {
  if (!services.isOpenById(SYSTEM)) return;
  const open = () => LayerManager.instance?.showDlg(FriendsDlgUI, ViewType.apply);
  LayerManager.instance?.addTipsByShortcutBtn(ShortcutBtnType.Friend, open, FriendsDlgUI, count);
}

/** All have their answers. */
export const tellOfNobody = (): void => LayerManager.instance?.removeTipsShortcutBtn(ShortcutBtnType.Friend);
