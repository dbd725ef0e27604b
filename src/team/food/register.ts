/*
 * Adds the food button to the main screen and registers the two food dialogs, as a side effect of
 * the import. Functions are passed, so no view is constructed here.
 */
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { mainParts } from '../../ui/main-screen/main-parts';
import { ZiDongJinShiBtnView } from './zi-dong-jin-shi-btn-view';
import { ZiDongJinShiDlg } from './zi-dong-jin-shi-dlg';
import { ZiDongShopDlg } from './zi-dong-shop-dlg';

mainParts.add('ZiDongJinShiBtnView', {
  area: 'skills',
  order: 15,
  create: () => new ZiDongJinShiBtnView(),
  inDungeons: true,
});

dialogs.add(DialogName.ZiDongJinShiDlg, () => new ZiDongJinShiDlg());
dialogs.add(DialogName.ZiDongShopDlg, () => new ZiDongShopDlg());
