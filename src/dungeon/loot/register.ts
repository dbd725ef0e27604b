import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { gameState } from '../../engine/game-state';
import { MsgId } from '../../net/message-proto';
import { messages } from '../../net/messages';
import { dialogs } from '../../ui/dialogs/dialogs';
import { mainButtons } from '../../ui/main-screen/main-buttons';
import { withdrawOldQuestion } from './choosing';
import { currentLoot } from './current-loot';
import { bidsOf, winnerOf } from './loot';
import { LootSheet } from './loot-sheet';
import { lootModeInfos } from './modes';

for (const { dialog } of Object.values(lootModeInfos)) dialogs.add(dialog, () => new LootSheet());

messages.add(MsgId.S2C_202, 'Loot', (told) => {
  // Loot in a message with items has been given away already.
  if (told.msg.length && !told.items.length) currentLoot.handleLootList(told, 'shared');
});
messages.add(MsgId.S2C_216, 'Loot', (told) => currentLoot.handleLootList(told, 'alone'));
messages.add(MsgId.S2C_799, 'Loot', (told) => currentLoot.handleLootList(told, 'realm'));
messages.add(MsgId.S2C_205, 'Loot', (log) => currentLoot.applyMessage({ log }));
messages.add(MsgId.S2C_206, 'Loot', (result) => currentLoot.applyMessage({ result }));
messages.add(MsgId.S2C_208, 'Loot', (piece) => currentLoot.applyMessage({ piece }));

// S2C_212 ends the loot whatever its code is. Players who leave take no part any more, and get a new list if they come
// back.
for (const end of [MsgId.S2C_212, EventType.MAP_WILL_CHANGE, EventType.SOCKET_RECONNECT_SUCCEED] as const)
  EventCenter.instance.on(end, () => currentLoot.endSharing());
EventCenter.instance.on(EventType.FUBEN_REWARD_SHOW, () => currentLoot.show());
EventCenter.instance.on(EventType.FUBEN_REWARD_CHANGE, withdrawOldQuestion);

/** Button that opens the loot sheet after the player has folded it away. */
mainButtons.add('btnLoot', {
  // The loot comes before the chests, as it has a time limit.
  order: 3,
  icon: 'greed',
  text: 'Loot',
  onTap: () => EventCenter.instance.emit(EventType.FUBEN_REWARD_SHOW),
  isShown: () => currentLoot.hasButton,
  asks: [EventType.FUBENREWARD_HIDE, EventType.FUBEN_REWARD_CHANGE, MsgId.S2C_206],
  dots: () => currentLoot.canChoosePiece,
  inDungeons: true,
});

/** Loot that is being given away: pieces, bids and winner of each group, and the rows that the player has chosen. */
gameState.set('loot', () => {
  const { loot } = currentLoot;
  return (
    loot && {
      live: loot.live,
      chosen: loot.groups.map(({ accepted }) => accepted),
      groups: loot.groups.map((group) => ({
        pieces: group.pieces.map(({ item }) => item?.tempId),
        bids: Object.fromEntries(Array.from(bidsOf(group), ([id, { bidNum }]) => [id, bidNum])),
        winner: winnerOf(group),
      })),
    }
  );
});
