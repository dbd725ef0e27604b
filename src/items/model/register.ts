/*
 * Connects the item code to the rest of the client as soon as the module is loaded. Server
 * messages go to `ItemManager`, while item and attribute changes refresh the weapons in the
 * player's hands. Other code reaches item functions through the two service objects. Several
 * handlers may call `showOwnWeapons` for one change; the repeats write nothing if the looks are
 * the same.
 */
import { combatServices } from '../../combat/services';
import { provideServices } from '../../core/declare-services';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { services } from '../../core/services';
import { SingletonManager } from '../../core/start/singleton';
import { gameState } from '../../engine/game-state';
import { MsgId } from '../../net/message-proto';
import { messages } from '../../net/messages';
import { ItemManager } from './item-manager';
import { ItemStore } from './item-store';
import { showOwnWeapons } from './own-weapons';
import { closeBagAfterTeleport, useItemById } from './using';

messages.add(MsgId.S2C_8, 'ItemManager', (body) => {
  ItemManager.initItemInfo(body);
  // Runs after `initItemInfo` because the weapons are read from the stored slots. Messages about
  // other containers don't affect the hands.
  if (body.weidu === GlobalData.playerData.usingEquipIndex) showOwnWeapons();
});
messages.add(MsgId.S2C_10, 'ItemManager', ItemManager.itemChange);
messages.add(MsgId.S2C_4, 'ItemManager', ItemManager.emitMissedChanges);

EventCenter.instance.on(EventType.ITEM_CHANGE, showOwnWeapons);
EventCenter.instance.on(MsgId.S2C_37, closeBagAfterTeleport);
EventCenter.instance.on(EventType.ATTR_CHANGE, (changes) => {
  if (changes[NET_ATT.net_usingEquipIndex]) showOwnWeapons();
});

provideServices(services, {
  getAllItemCountById: ItemManager.getAllItemCountById,
  checkEquipUseByType: () => ItemManager.newPieces().checkEquipUseByType(),
});

provideServices(combatServices, { useItem: (id) => useItemById(id, true) });

/** Number of items by container and uuid. */
gameState.set('items', () =>
  Object.fromEntries(
    [...(SingletonManager.find(ItemStore)?.itemsInfo.entries() ?? [])].flatMap(([container, slots]) => {
      // Containers without items are left out: `flatMap` turns their empty array into no entry.
      const items = slots?.filter((item) => item !== undefined) ?? [];
      return items.length ? [[container, Object.fromEntries(items.map(({ uuid, count }) => [uuid, count]))]] : [];
    }),
  ),
);
