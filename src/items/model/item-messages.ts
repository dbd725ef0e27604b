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
import { isUsedAtOnce, NewPieces } from './new-pieces';

const { instance: events } = EventCenter;

/** Handles the content of a whole container, which the server sends on login and after a reconnect. */
export function initItemInfo(body: Body<'ItemsResp'>): void {
  ItemStore.getInstance().setContainer(body);
  if (body.weidu === ItemIndex.foodBag) events.emit(EventType.ZIDONG_JINSHI_SET);
}

/** Called when all containers were sent again after a reconnect: tells listeners what has changed meanwhile. */
export function emitMissedChanges(): void {
  const missed = ItemStore.getInstance().takeMissedChanges();
  if (!missed) return;
  const { ids, bodySet, uuids } = missed;
  events.emit(EventType.ITEM_CHANGE, ids, bodySet, uuids, true, {
    bagDelItems: [],
    bagChangeItems: [...uuids.values()],
  });
}

/** Handles a message about items that were added, removed, moved or changed. */
export function itemChange(body: Body<'ItemsChangeResp'>): void {
  const batch = ItemStore.getInstance().applyChanges(body);
  const { ids, bodySet, uuids, isHosting, isStorage, gains, found, fetched, bagDelItems, bagChangeItems } = batch;
  for (const [tempId, count] of gains) showGainMessage(tempId, count);
  if (gains.size) AudioManager.getInstance().playSound('loot.mp3');
  const news = NewPieces.getInstance();
  if (news.isShowKuaiJieEquip())
    for (const item of found) {
      news.addEquip2Use(item);
      if (isUsedAtOnce(item)) news.addItem2Use(item);
    }
  for (const item of fetched) news.addEquip2Use(item);
  if (!GlobalConfig.debugStopDispatchItemChange)
    events.emit(EventType.ITEM_CHANGE, ids, bodySet, uuids, isHosting, { bagDelItems, bagChangeItems });
  if (isStorage) events.emit(EventType.STORAGE_CHANGE, body.uptList);
}

export const showGainMessage = (tempId: string, count: number): void =>
  MsgManager.addMsgLog(LanguageConst.getitem + getItemRichName(tempId) + (count > 1 ? ` X${count}` : ''));
