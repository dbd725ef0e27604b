import { ItemIndex, ItemType } from '../../core/constants/codes';
import { ConfigManager } from '../../core/tables/config-manager';
import { MsgId } from '../../net/message-proto';
import { sendRequest, unboundSender } from '../../net/send-request';
import { getPteBagMaxCount, getStorageMax, slotCountOf } from '../model/containers';
import { ItemStore } from '../model/item-store';
import { getItemsInfo, getNoBindItemsByItemType, getRealItems } from '../model/owned-items';
import { movePosition } from '../model/requests';
import type { TransferContainer } from './bag-half';
import { TwoBags } from './two-bags';

const { pteEquipBag, storage, bank } = ItemIndex;

const bagContainer = (more: Pick<TransferContainer, 'send' | 'isBarred'>): TransferContainer => ({
  icon: 'bag',
  text: 'Bag',
  items: () => getNoBindItemsByItemType(ItemType.Equip, pteEquipBag, false),
  room: getPteBagMaxCount,
  news: () => ItemStore.getInstance().pteEquipNewItemsMap,
  ...more,
});

/** Slot for an item: the first `ahead` free ones are left to items that are on their way there. */
const nextFreeSlot = (container: number, ahead: number): number =>
  [...getItemsInfo(container).entries()].filter(([, item]) => !item)[ahead]?.[0] ?? -1;

/** Dialog in which the player moves gear between the bag and the character's storage. */
export class CangkuDlg extends TwoBags {
  protected readonly title = 'Storage';
  protected readonly sides = [
    {
      icon: 'chestClosed',
      text: 'Storage',
      items: () => getRealItems(storage),
      room: getStorageMax,
      most: () => slotCountOf(storage),
      closed: 'This slot is locked',
      send: (item, _ahead, onRefuse) => movePosition(item, pteEquipBag, -1, true, onRefuse),
    },
    bagContainer({
      send: (item, ahead, onRefuse) => movePosition(item, storage, nextFreeSlot(storage, ahead), false, onRefuse),
    }),
  ] satisfies readonly [TransferContainer, TransferContainer];
}

const PUT_INTO_BANK = 0;
const TAKE_OUT_OF_BANK = 1;
const moveToOrFromBank =
  (type: number): TransferContainer['send'] =>
  ({ uuid: id }, _ahead, onRefuse) =>
    sendRequest(unboundSender, MsgId.C2S_551, { id, type }, undefined, onRefuse);

/**
 * Dialog in which the player moves gear between the bag and the bank. All characters of the account on this server
 * share the bank.
 */
export class BankDlg extends TwoBags {
  protected readonly title = 'Bank';
  protected readonly sides = [
    {
      icon: 'vault',
      text: 'Bank',
      items: () => getNoBindItemsByItemType(ItemType.Equip, bank, false),
      room: () => ConfigManager.getConstantIntVal('bankLattice'),
      send: moveToOrFromBank(TAKE_OUT_OF_BANK),
    },
    bagContainer({ send: moveToOrFromBank(PUT_INTO_BANK), isBarred: ({ isBind }) => isBind === 1 }),
  ] satisfies readonly [TransferContainer, TransferContainer];
}
