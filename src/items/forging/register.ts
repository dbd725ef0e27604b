/*
 * Makes the forge dialogs known by name when the module is imported, and adds the GM word
 * "upgrade". Each name gets a function, so a dialog is built when that function is called and not
 * on import.
 */
import { GlobalData } from '../../core/record/global-data';
import { ConfigManager } from '../../core/tables/config-manager';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { gmWords } from '../../ui/gm/gm-words';
import { MsgManager } from '../../ui/messages/msg-manager';
import { getEquipConfigById } from '../model/item-rows';
import { getAllEquipsToWear } from '../model/owned-items';
import { EquipYueShengView } from './benches/equip-yue-sheng-view';
import { MagicZhuanHuaView } from './benches/magic-zhuan-hua-view';
import { BlacksmithDlg } from './screens/blacksmith-dlg';
import { EquipUpgradeDlg } from './screens/equip-upgrade-dlg';
import { JingzaoDlg } from './screens/jingzao-dlg';
import { MagicBoxDlg } from './screens/magic-box-dlg';

dialogs.add(DialogName.BlacksmithDlg, () => new BlacksmithDlg());
dialogs.add(DialogName.JingzaoDlg, () => new JingzaoDlg());
dialogs.add(DialogName.EquipYueShengView, () => new EquipYueShengView());
dialogs.add(DialogName.EquipUpgradeDlg, () => new EquipUpgradeDlg());
dialogs.add(DialogName.MagicBoxDlg, () => new MagicBoxDlg());
dialogs.add(DialogName.MagicZhuanHuaView, () => new MagicZhuanHuaView());

// Opens the dialog for the first piece from getAllEquipsToWear whose row has upgrade 1. A player
// below the level in chongZhuLv gets the unlock message, whether or not there is such a piece;
// with the level but no piece, nothing happens.
gmWords.add('upgrade', {
  match: 'input',
  run() {
    const unlock = ConfigManager.getConstantIntVal('chongZhuLv');
    const tipsData = getAllEquipsToWear().find(({ tempId }) => getEquipConfigById(tempId)?.upgrade === 1);
    if (GlobalData.playerData.level < unlock) MsgManager.showText(`Unlock Lv ${unlock}`);
    else if (tipsData) LayerManager.instance?.showDlg(DialogName.EquipUpgradeDlg, { tipsData, isBlacksmith: false });
  },
});
