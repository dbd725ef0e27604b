import { CDManager } from '../../combat/skills/cd-manager';
import { ITEM_ID, ItemIndex } from '../../core/constants/codes';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { TimeManager } from '../../core/time/time-manager';
import { HOME_TAB } from '../../hud/bottom/tabs';
import { MsgId } from '../../net/message-proto';
import { sendRequest, unboundSender } from '../../net/send-request';
import { MsgManager } from '../../ui/messages/msg-manager';
import { itemServices } from '../services';
import { getItemConfigById } from './item-rows';
import { getAllItemCountById, getItemInfoById } from './owned-items';
import type { ItemInfo } from './piece';
import type { GoodsRow } from './rows';

/** Cooldown group of an item: the word that it shares with others, or its own id. */
const cooldownGroup = (row: Readonly<GoodsRow>): string => row.useCD || row.tempId;

/** Returns why an item can't be used now; `undefined` if it can. */
export function checkCanUseItem(id: string): string | undefined {
  const row = getItemConfigById(id);
  if (!row || !getItemInfoById(id, row.packageType)) return 'Not enough items';
  if (row.canUse === 0) return 'Unavailable';
  return CDManager.getInstance().isEnd(cooldownGroup(row)) ? undefined : 'CD not ready';
}

/** How often the player can pay a cost, such as a key. */
const affordableTimes = ([id = '', count]: readonly string[]): number =>
  Math.floor(getAllItemCountById(id, false) / Number(count));

/** How many of `count` items the player can pay to use. */
export const usableCount = ({ useCost }: Readonly<GoodsRow>, count: number): number =>
  Math.min(count, ...useCost.map(affordableTimes));

/** Id of what the player lacks to use `count` items; `undefined` if he lacks nothing. */
export const missingForUse = ({ useCost }: Readonly<GoodsRow>, count = 1): string | undefined =>
  useCost.find((cost) => affordableTimes(cost) < count)?.[0];

/** Seconds in which a scroll home takes the character to another map. */
const MAX_TELEPORT_SECONDS = 2;
let journeyTimer = 0;

/**
 * Leaves the bag after a scroll home has moved the character: the player wants to see where he is, and might use
 * another scroll otherwise.
 */
export function closeBagAfterTeleport(): void {
  if (journeyTimer) EventCenter.instance.emit(EventType.SWITCH_MAIN_VIEW, { index: HOME_TAB });
}

/** Requests the use of an item. `indexNum`: the item that the player has chosen from a box, counted from 1. */
export function sendUseItem({ tempId, uuid }: ItemInfo, count = 1, indexNum = 0): void {
  const row = getItemConfigById(tempId);
  if (tempId === ITEM_ID.WAY_HOME) {
    TimeManager.clearTimer(journeyTimer);
    journeyTimer = TimeManager.doOnce(() => {
      journeyTimer = 0;
    }, MAX_TELEPORT_SECONDS);
  }
  const isNewLook = itemServices.isLook(tempId) && !itemServices.hasLook(tempId);
  sendRequest(unboundSender, MsgId.C2S_6, { tid: tempId, count, uuid, indexNum }, () => {
    // The new appearance isn't worn automatically, and has left the bag, so that the player is told where it is.
    if (isNewLook) MsgManager.showText(`${row?.name} unlocked! Wear it under Looks > Personal.`);
    if (!row?.useCDPars) return;
    CDManager.getInstance().setCd(cooldownGroup(row), row.useCDPars);
    EventCenter.instance.emit(EventType.ITEM_CD, tempId, cooldownGroup(row));
  });
}

export function useItem(item: ItemInfo, count = 1, tells = true, indexNum = 0): void {
  const refusal = checkCanUseItem(item.tempId) ?? whyNotUsable(getItemConfigById(item.tempId)!, count);
  if (!refusal) sendUseItem(item, count, indexNum);
  else if (tells) MsgManager.showText(refusal);
}

function whyNotUsable({ needLv, canBatch }: Readonly<GoodsRow>, count: number): string | undefined {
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

/** Uses an item. If that is impossible, nothing happens, or a message says why if `tells` is set. */
export function useItemById(id: string, tells = false): void {
  const row = getItemConfigById(id);
  const item = row && getItemInfoById(id, row.packageType);
  if (item) useItem(item, 1, tells);
  else if (tells) MsgManager.showText(checkCanUseItem(id) ?? '');
}
