/*
 * Sets up sample data for the race change popup: one token in the item store, so that the price
 * can be paid, and race 3 as the dialog's parameter.
 */
import { create } from '@bufbuild/protobuf';
import { ItemInfoSchema } from '../../../proto/generated/index';
import { getCfgById } from '../../items/model/item-rows';
import { ItemStore } from '../../items/model/item-store';
import type { ItemInfo } from '../../items/model/piece';
import { pretendState } from '../../net/pretend';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { samples } from '../../ui/dialogs/samples';
import { RACE_TOKEN } from './race-token';

samples.add(DialogName.RaceChangeTipDlg, () => {
  const store = ItemStore.getInstance();
  const container = getCfgById(RACE_TOKEN)?.packageType;
  const token = create(ItemInfoSchema, { tempId: RACE_TOKEN, count: 1 }) as unknown as ItemInfo;
  // Without a row in the item table the token's container is unknown, so the store is left
  // unchanged.
  if (container !== undefined) pretendState(store, { itemsInfo: store.itemsInfo.with(container, [token]) });
  return [3];
});
