import { CDManager } from '../../combat/skills/cd-manager';
import { ITEM_ID, ItemIndex } from '../../core/constants/codes';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { TimeManager } from '../../core/time/time-manager';
import { HOME } from '../../hud/bottom/tabs';
import { anybody, ask } from '../../net/ask';
import { MsgId } from '../../net/message-proto';
import { MsgManager } from '../../ui/messages/msg-manager';
import { itemServices } from '../services';
import { getAllItemCountById, getItemInfoById } from './holdings';
import { getItemConfigById } from './item-rows';
import type { ItemInfo } from './piece';
import type { GoodsRow } from './rows';

/** What rests together: all items with the same word, or this one alone. */
const restOf = (row: Readonly<GoodsRow>): string => row.useCD || row.tempId;

/** Why it can't be used now. */
export function checkCanUseItem(id: string): string | undefined {
  const row = getItemConfigById(id);
  if (!row || !getItemInfoById(id, row.packageType)) return 'Not enough items';
  if (row.canUse === 0) return 'Unavailable';
  return CDManager.getInstance().isEnd(restOf(row)) ? undefined : 'CD not ready';
}

/** How often he can pay that, such as a key. */
const oftenFor = ([id = '', count]: readonly string[]): number =>
  Math.floor(getAllItemCountById(id, false) / Number(count));

/** So many he can use, of that many. */
export const usableOf = ({ useCost }: Readonly<GoodsRow>, count: number): number =>
  Math.min(count, ...useCost.map(oftenFor));

/** What he lacks to use so many. */
export const lackFor = ({ useCost }: Readonly<GoodsRow>, count = 1): string | undefined =>
  useCost.find((cost) => oftenFor(cost) < count)?.[0];

/** Seconds by which a scroll has taken him elsewhere. */
const AWAY = 2;
let journey = 0;

/** Whoever a scroll takes elsewhere wants to see that, and not his bag: he would use another. */
export function seeJourney(): void {
  if (journey) EventCenter.instance.emit(EventType.SWITCH_MAIN_VIEW, { index: HOME });
}

/** `indexNum`: what the player has chosen from a box, counted from 1. */
export function sendUseItem({ tempId, uuid }: ItemInfo, count = 1, indexNum = 0): void {
  const row = getItemConfigById(tempId);
  if (tempId === ITEM_ID.WAY_HOME) {
    TimeManager.clearTimer(journey);
    journey = TimeManager.doOnce(() => {
      journey = 0;
    }, AWAY);
  }
  const isNewLook = itemServices.isLook(tempId) && !itemServices.hasLook(tempId);
  ask(anybody, MsgId.C2S_6, { tid: tempId, count, uuid, indexNum }, () => {
    // It isn't worn by itself, and is no longer in the bag.
    if (isNewLook) MsgManager.showText(`${row?.name} unlocked! Wear it under Looks > Personal.`);
    if (!row?.useCDPars) return;
    CDManager.getInstance().setCd(restOf(row), row.useCDPars);
    EventCenter.instance.emit(EventType.ITEM_CD, tempId, restOf(row));
  });
}

export function useItem(item: ItemInfo, count = 1, tells = true, indexNum = 0): void {
  const refusal = checkCanUseItem(item.tempId) ?? refusalOf(getItemConfigById(item.tempId)!, count);
  if (!refusal) sendUseItem(item, count, indexNum);
  else if (tells) MsgManager.showText(refusal);
}

function refusalOf({ needLv, canBatch }: Readonly<GoodsRow>, count: number): string | undefined {
  if (needLv > GlobalData.playerData.level) return `Req Lv ${needLv}`;
  return canBatch === 0 && count > 1 ? 'Cannot use in bulk' : undefined;
}

export function try2UseItem(item: ItemInfo, count = 1, tells = true): void {
  if (getItemConfigById(item.tempId)) useItem(item, count, tells);
}

export function try2UseItemById(id: string, container: number = ItemIndex.pBag): void {
  const item = getItemInfoById(id, container);
  if (item) try2UseItem(item);
}

/** Without a word when it can't be, unless it `tells` why. */
export function useItemById(id: string, tells = false): void {
  const row = getItemConfigById(id);
  const item = row && getItemInfoById(id, row.packageType);
  if (item) useItem(item, 1, tells);
  else if (tells) MsgManager.showText(checkCanUseItem(id) ?? '');
}
