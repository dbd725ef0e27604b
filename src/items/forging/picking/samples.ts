import { ItemIndex } from '../../../core/constants/codes';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { samples } from '../../../ui/dialogs/samples';
import { getEquipConfigById } from '../../model/item-rows';
import { getCanUpgradeEquip1, type PickRequest } from './candidates';

const onePiece = () => getCanUpgradeEquip1().slice(0, 1);

samples.add(DialogName.SelExtendEquipDlg, () => {
  const [itemInfo] = onePiece();
  const request: PickRequest = { itemInfo, itemIndex: ItemIndex.bodyEquip1, callback() {} };
  return [request, { ...request, itemInfo: undefined, isJiCheng: true }];
});
samples.add(DialogName.JingzaoAttrsDlg, onePiece);
samples.add(DialogName.ChongZhuAttrsDlg, onePiece);
samples.add(DialogName.JingzaoResetDlg, () =>
  onePiece().map((itemInfo) => ({ itemInfo, itemCfg: getEquipConfigById(itemInfo.tempId) })),
);
