/*
 * Supplies example arguments for opening the item dialogs, taken from the bag where the dialog
 * needs an owned stack. The bag is searched when a sample is requested, and the list is empty if
 * nothing fits.
 */
import { ItemIndex } from '../../core/constants/codes';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { samples } from '../../ui/dialogs/samples';
import { getItemConfigById } from '../model/item-rows';
import { getRealItems } from '../model/owned-items';
import type { GoodsRow } from '../model/rows';

/** Returns a list with the first item in the bag that `isRight` accepts. */
const firstItemWhere = (isRight: (row: Readonly<GoodsRow>) => boolean) =>
  getRealItems(ItemIndex.pBag)
    .filter(({ tempId }) => isRight(getItemConfigById(tempId)!))
    .slice(0, 1);

samples.add(DialogName.PiLiangUseItem, () => firstItemWhere(({ canUse, canBatch }) => canUse > 0 && canBatch > 0));
samples.add(DialogName.ZixuanTipsDlg, () => firstItemWhere(({ choice }) => choice.length > 0));
// A fixed id is enough here, since this popup doesn't need the item to be owned.
samples.add(DialogName.ItemNotEnoughTip, () => ['I0020003']);
