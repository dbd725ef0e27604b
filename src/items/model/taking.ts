/*
 * Passes the server's item messages to `ItemStore` and announces the results. The store is updated
 * before an event goes out, so listeners that read it find the new state. A change message yields
 * a batch, which drives log lines, a sound, offers of new pieces and then the events. What piled
 * up as missed is announced separately, in the same event as ordinary changes.
 */
import { AudioManager } from '../../core/audio-manager';
import { ItemIndex } from '../../core/constants/codes';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalConfig } from '../../core/global-config';
import { LanguageConst } from '../../core/texts/language-const';
import type { Body } from '../../net/bodies';
import { MsgManager } from '../../ui/messages/msg-manager';
import { getItemRichName } from './item-rows';
import { ItemStore } from './item-store';
import { isForNow, NewPieces } from './new-pieces';

const { instance: events } = EventCenter;

/** A whole container, on entering the game and after a lost connection. */
export function initItemInfo(body: Body<'ItemsResp'>): void {
  ItemStore.getInstance().fill(body);
  if (body.weidu === ItemIndex.foodBag) events.emit(EventType.ZIDONG_JINSHI_SET);
}

/** All containers have come once more: whoever shows items hears what has changed meanwhile. */
export function tellMissed(): void {
  const missed = ItemStore.getInstance().takeMissed();
  if (!missed) return;
  const { ids, bodySet, uuids } = missed;
  // Nothing is listed as deleted here: each missed item goes out as changed, with a fixed `true`
  // where `itemChange` passes `isHosting`.
  events.emit(EventType.ITEM_CHANGE, ids, bodySet, uuids, true, {
    bagDelItems: [],
    bagChangeItems: [...uuids.values()],
  });
}

/** What has come, gone, moved or changed. */
export function itemChange(body: Body<'ItemsChangeResp'>): void {
  const batch = ItemStore.getInstance().change(body);
  const { ids, bodySet, uuids, isHosting, isStorage, gains, found, fetched, bagDelItems, bagChangeItems } = batch;
  for (const [tempId, count] of gains) tellGain(tempId, count);
  // One sound for the whole batch, however many kinds of item were gained.
  if (gains.size) AudioManager.getInstance().playSound('loot.mp3');
  const news = NewPieces.getInstance();
  if (news.isShowKuaiJieEquip())
    for (const item of found) {
      news.addEquip2Use(item);
      if (isForNow(item)) news.addItem2Use(item);
    }
  // Fetched pieces are offered even if `isShowKuaiJieEquip` has ruled out the found ones.
  for (const item of fetched) news.addEquip2Use(item);
  if (!GlobalConfig.debugStopDispatchItemChange)
    events.emit(EventType.ITEM_CHANGE, ids, bodySet, uuids, isHosting, { bagDelItems, bagChangeItems });
  if (isStorage) events.emit(EventType.STORAGE_CHANGE, body.uptList);
}

/**
 * A count of 3 adds " X3" to the name; a single item gets no suffix.
 */
export const tellGain = (tempId: string, count: number): void =>
  MsgManager.addMsgLog(LanguageConst.getitem + getItemRichName(tempId) + (count > 1 ? ` X${count}` : ''));
