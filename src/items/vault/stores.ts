/*
 * Describes two dialogs that move gear between the bag and a second container, and leaves the
 * grids, taps and flights to `TwoBags`. Each dialog supplies a pair of sides, and each side says
 * what it holds, how much room it has and how an item leaves it. Contents and room are given as
 * functions, so every redraw reads the current state.
 */
import { ItemIndex, ItemType } from '../../core/constants/codes';
import { ConfigManager } from '../../core/tables/config-manager';
import { anybody, ask } from '../../net/ask';
import { MsgId } from '../../net/message-proto';
import { getPteBagMaxCount, getStorageMax, sizeOf } from '../model/containers';
import { getItemsInfo, getNoBindItemsByItemType, getRealItems } from '../model/holdings';
import { ItemStore } from '../model/item-store';
import { movePosition } from '../model/requests';
import type { Side } from './bag-half';
import { TwoBags } from './two-bags';

const { pteEquipBag, storage, bank } = ItemIndex;

/**
 * The bag is the same in both dialogs except for where its items go and which of them are barred.
 */
const bag = (more: Pick<Side, 'send' | 'isBarred'>): Side => ({
  icon: 'bag',
  text: 'Bag',
  items: () => getNoBindItemsByItemType(ItemType.Equip, pteEquipBag, false),
  room: getPteBagMaxCount,
  news: () => ItemStore.getInstance().pteEquipNewItemsMap,
  ...more,
});

/** What flies there already takes the first free slots. */
const freeSlot = (container: number, ahead: number): number =>
  [...getItemsInfo(container).entries()].filter(([, item]) => !item)[ahead]?.[0] ?? -1;

/** The character's own storage. */
export class CangkuDlg extends TwoBags {
  protected readonly title = 'Storage';
  /**
   * The order matters: `TwoBags` takes the first side as the store and the second as the bag.
   */
  protected readonly sides = [
    {
      icon: 'chestClosed',
      text: 'Storage',
      items: () => getRealItems(storage),
      room: getStorageMax,
      most: () => sizeOf(storage),
      closed: 'This slot is locked',
      // Passes -1 instead of looking for a free slot, so the number of items under way plays no
      // part here.
      send: (item, _ahead, onRefuse) => movePosition(item, pteEquipBag, -1, true, onRefuse),
    },
    bag({
      // Quick taps must not aim at the same slot. If slots 3, 5 and 8 are free and one item is on
      // its way, the next goes to 5. With too few free slots the result is -1.
      send: (item, ahead, onRefuse) => movePosition(item, storage, freeSlot(storage, ahead), false, onRefuse),
    }),
  ] satisfies readonly [Side, Side];
}

const IN = 0;
const OUT = 1;
/**
 * Makes a `send` function for one direction. The request names only the piece and the direction,
 * not a slot, so `_ahead` isn't needed.
 */
const move =
  (type: number): Side['send'] =>
  ({ uuid: id }, _ahead, onRefuse) =>
    ask(anybody, MsgId.C2S_551, { id, type }, undefined, onRefuse);

/** All characters of the account on this server share it. */
export class BankDlg extends TwoBags {
  protected readonly title = 'Bank';
  protected readonly sides = [
    {
      icon: 'vault',
      text: 'Bank',
      items: () => getNoBindItemsByItemType(ItemType.Equip, bank, false),
      room: () => ConfigManager.getConstantIntVal('bankLattice'),
      send: move(OUT),
    },
    bag({ send: move(IN), isBarred: ({ isBind }) => isBind === 1 }),
  ] satisfies readonly [Side, Side];
}
