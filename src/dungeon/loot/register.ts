import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { gameState } from '../../engine/game-state';
import { MsgId } from '../../net/message-proto';
import { messages } from '../../net/messages';
import { dialogs } from '../../ui/dialogs/dialogs';
import { mainButtons } from '../../ui/main-screen/main-buttons';
import { takeBackLate } from './choosing';
import { currentLoot } from './current-loot';
import { bidsOf, winnerOf } from './loot';
import { LootSheet } from './loot-sheet';
import { modes } from './modes';

for (const { dialog } of Object.values(modes)) dialogs.add(dialog, () => new LootSheet());

messages.add(MsgId.S2C_202, 'Loot', (told) => {
  // What comes along with items has been given already.
  if (told.msg.length && !told.items.length) currentLoot.hearList(told, 'shared');
});
messages.add(MsgId.S2C_216, 'Loot', (told) => currentLoot.hearList(told, 'alone'));
messages.add(MsgId.S2C_799, 'Loot', (told) => currentLoot.hearList(told, 'realm'));
messages.add(MsgId.S2C_205, 'Loot', (log) => currentLoot.hear({ log }));
messages.add(MsgId.S2C_206, 'Loot', (result) => currentLoot.hear({ result }));
messages.add(MsgId.S2C_208, 'Loot', (piece) => currentLoot.hear({ piece }));

// The end counts whatever its code. Whoever leaves takes no part, and whoever comes back is told anew.
for (const end of [MsgId.S2C_212, EventType.MAP_WILL_CHANGE, EventType.SOCKET_RECONNECT_SUCCEED] as const)
  EventCenter.instance.on(end, () => currentLoot.end());
EventCenter.instance.on(EventType.FUBEN_REWARD_SHOW, () => currentLoot.show());
EventCenter.instance.on(EventType.FUBEN_REWARD_CHANGE, takeBackLate);

/** Brings the sheet back that was folded away. */
mainButtons.add('btnLoot', {
  // Before the chests: it has a clock.
  order: 3,
  icon: 'greed',
  text: 'Loot',
  onTap: () => EventCenter.instance.emit(EventType.FUBEN_REWARD_SHOW),
  isShown: () => currentLoot.hasButton,
  asks: [EventType.FUBENREWARD_HIDE, EventType.FUBEN_REWARD_CHANGE, MsgId.S2C_206],
  dots: () => currentLoot.isOpen,
  inDungeons: true,
});

/** What is given away: who wants which piece of each group, who has got one, and what the player has chosen himself. */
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
