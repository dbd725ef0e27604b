import { ItemIndex } from '../../core/constants/codes';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { getItemConfigById, getItemName } from '../../items/model/item-rows';
import { getAllItemCountById, getItemInfoById, getRealItems } from '../../items/model/owned-items';
import type { KnownItem } from '../../items/model/piece';
import { MsgId } from '../../net/message-proto';
import { sendRequest, unboundSender } from '../../net/send-request';

/** Food, and how much of it the player has. */
export interface Food {
  id: string;
  name: string;
  /** Description of what the food does. */
  effect: string;
  count: number;
  /** Item for the cell: one of the player's own, if he has any. */
  item: KnownItem;
}

export function foodOf(id: string): Food {
  const item = { ...(getItemInfoById(id, ItemIndex.foodBag) ?? { tempId: id }), count: 1 };
  return { id, name: getItemName(id), effect: getItemConfigById(id)?.desc ?? '', count: getAllItemCountById(id), item };
}

export const selectedFoodId = (): string => GlobalData.playerData.zidongjinshiId;

/** Foods in the food bag. The selected food is included even if none is left. */
export function ownFoods(): Food[] {
  const ids = new Set(getRealItems(ItemIndex.foodBag).map(({ tempId }) => tempId));
  if (selectedFoodId()) ids.add(selectedFoodId());
  return [...ids].sort().map(foodOf);
}

/** Selects the food that the character eats automatically; "": none. */
export function selectFood(id: string): void {
  sendRequest(unboundSender, MsgId.C2S_47, { str: id }, (_answer, { str = '' }) => {
    GlobalData.playerData.zidongjinshiId = str;
    EventCenter.instance.emit(EventType.ZIDONG_JINSHI_SET);
  });
}
