/*
 * Supplies example arguments for the dialogs, taken from the gear that the player owns. The
 * functions run on demand and return one entry per example, so the dialogs that need a refined
 * piece get an empty list if there is none.
 */
import { ItemIndex, QUALITY_TYPE } from '../../../core/constants/codes';
import { pretendState } from '../../../net/pretend';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { samples } from '../../../ui/dialogs/samples';
import { getEquipConfigById } from '../../model/item-rows';
import { getCanUpgradeEquip1, getJiChengEquips, type PiecePickRequest } from './candidates';

const oneRefinedPiece = () => getCanUpgradeEquip1().slice(0, 1);

samples.add(DialogName.SelExtendEquipDlg, () => {
  const request: PiecePickRequest = { itemIndex: ItemIndex.bodyEquip1, callback() {} };
  // Looks for a piece with at least one exchange partner, so that the second example has something
  // to list. If none is found, `itemInfo` is `undefined` and that list stays empty.
  const itemInfo = getCanUpgradeEquip1().find((piece) => getJiChengEquips(piece).length > 0);
  return [request, { ...request, isJiCheng: true, itemInfo }];
});
samples.add(DialogName.JingzaoAttrsDlg, oneRefinedPiece);
samples.add(DialogName.ChongZhuAttrsDlg, oneRefinedPiece);
samples.add(DialogName.JingzaoResetDlg, () =>
  getCanUpgradeEquip1()
    .filter(({ tempId }) => getEquipConfigById(tempId)?.quality === QUALITY_TYPE.SHISHI)
    .slice(0, 1)
    .map((itemInfo) => {
      pretendState(itemInfo, { stone: 34, lucky: 60 });
      return { itemInfo, itemCfg: getEquipConfigById(itemInfo.tempId) };
    }),
);
