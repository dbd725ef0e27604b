/*
 * Registers two samples for the preview dialog from the gear found when the callback runs: up to
 * twelve pieces, and one.
 */
import { ItemType } from '../../core/constants/codes';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { samples } from '../../ui/dialogs/samples';
import { getItemsByItemType } from '../model/owned-items';

samples.add(DialogName.DecomposeGoodsPreDlg, () => {
  const uuids = getItemsByItemType(ItemType.Equip).map(({ uuid }) => uuid);
  return [
    [uuids.slice(0, 12), []],
    [uuids.slice(0, 1), []],
  ];
});
