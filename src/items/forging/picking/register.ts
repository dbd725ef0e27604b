/*
 * Importing this module is enough to make the dialogs of this folder known by name, and each is
 * created only when its factory is called.
 */
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { dialogs } from '../../../ui/dialogs/dialogs';
import { JingzaoResetDlg } from './jingzao-reset-dlg';
import { ChongZhuAttrsDlg, JingzaoAttrsDlg } from './pool-dlg';
import { SelExtendEquipDlg } from './sel-extend-equip-dlg';

dialogs.add(DialogName.SelExtendEquipDlg, () => new SelExtendEquipDlg());
dialogs.add(DialogName.JingzaoAttrsDlg, () => new JingzaoAttrsDlg());
dialogs.add(DialogName.ChongZhuAttrsDlg, () => new ChongZhuAttrsDlg());
dialogs.add(DialogName.JingzaoResetDlg, () => new JingzaoResetDlg());
