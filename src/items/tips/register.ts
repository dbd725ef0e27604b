/*
 * Connects the item dialogs, tooltips and links to the registries of the interface when the module
 * is imported. Importing it for this effect is enough, as the tests do. What it adds are
 * functions, so a dialog or tooltip body is built when its function is called, not on import.
 */
import { make } from '../../engine/make';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { linkTypes } from '../../ui/links/link-types';
import { tipBodies } from '../../ui/tips/tip-bodies';
import { TipsViewType } from '../../ui/tips/tips-const';
import { TipsManager } from '../../ui/tips/tips-manager';
import { isEquipment } from '../model/item-rows';
import { EquipTips } from './equip-tips';
import { ItemNotEnoughTip } from './item-not-enough-tip';
import { ItemTips } from './item-tips';
import { PiLiangUseItem } from './pi-liang-use-item';
import { ZixuanTipsDlg } from './zixuan-tips-dlg';

declare module '../../core/html-utils' {
  interface LinkData {
    /** Id of the item whose tooltip opens. */
    itemTips: string;
  }
}

// Gear gets its own tooltip. Everything else, including data that isn't an object with a `tempId`,
// gets the ordinary one.
tipBodies.add(TipsViewType.Item, ({ tipsData }) =>
  typeof tipsData === 'object' && 'tempId' in tipsData && isEquipment(tipsData.tempId)
    ? make(EquipTips, {})
    : make(ItemTips, {}),
);
linkTypes.add('itemTips', (tempId) => TipsManager.showTipsDlg({ viewType: TipsViewType.Item, tipsData: { tempId } }));

dialogs.add(DialogName.PiLiangUseItem, () => new PiLiangUseItem());
dialogs.add(DialogName.ZixuanTipsDlg, () => new ZixuanTipsDlg());
dialogs.add(DialogName.ItemNotEnoughTip, () => new ItemNotEnoughTip());
