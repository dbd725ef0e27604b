/*
 * Connects the chests of a dungeon's bosses to the server, the dialogs and the main screen. Server
 * messages write the team mode and the boxes into `currentChests`, and the button, its dot and the
 * `chests` game state read them from there. The list is never patched: after a change the whole of
 * it is requested with C2S_343, and S2C_343 replaces it. An empty list means that there are no
 * chests, and hides the button.
 */
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { gameState } from '../../engine/game-state';
import { MsgId } from '../../net/message-proto';
import { messages } from '../../net/messages';
import { NetClient } from '../../net/net-client';
import { messagesWithOwnTexts } from '../../net/refusals';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { mainButtons } from '../../ui/main-screen/main-buttons';
import { currentChests } from './current-chests';
import { FubenBossTreasureDlg } from './fuben-boss-treasure-dlg';
import { FubenBoxDlg } from './fuben-box-dlg';

dialogs.add(DialogName.FubenBoxDlg, () => new FubenBoxDlg());
dialogs.add(DialogName.FubenBossTreasureDlg, () => new FubenBossTreasureDlg());

messagesWithOwnTexts.add(MsgId.S2C_345);

messages.add(MsgId.S2C_321, 'Chests', ({ teamMode }) => {
  currentChests.teamMode = teamMode;
});
messages.add(MsgId.S2C_343, 'Chests', ({ boxes }) => {
  currentChests.list = boxes;
});
const requestChests = (code: number): void => {
  // Any code but 0 sends nothing, so the list stays as it was.
  if (code === 0) NetClient.sendMsg(MsgId.C2S_343);
};
// Requests the chests again, as they appear when bosses die, and change when players open them.
EventCenter.instance.on(MsgId.S2C_321, requestChests);
EventCenter.instance.on(MsgId.S2C_344, requestChests);
EventCenter.instance.on(MsgId.S2C_345, requestChests);
// Asks again only if chests were known before the connection broke: a length of 0 ends the
// expression. The 0 that is passed is the code that lets the request through.
EventCenter.instance.on(EventType.SOCKET_RECONNECT_SUCCEED, () => currentChests.list.length && requestChests(0));
EventCenter.instance.on(EventType.MAP_WILL_CHANGE, () => {
  currentChests.list = [];
});

mainButtons.add('btnChests', {
  order: 4,
  icon: 'chestClosed',
  text: 'Chests',
  onTap() {
    const { list, teamMode: type } = currentChests;
    LayerManager.showDlgById(DialogName.FubenBoxDlg, { list: { boxes: list }, type });
  },
  isShown: () => currentChests.list.length > 0,
  asks: [MsgId.S2C_343, EventType.MAP_WILL_CHANGE],
  dots: () => currentChests.canOpen,
  inDungeons: true,
});

/** State of each boss's chest: 0 is locked, 1 can be opened, 2 is open. */
gameState.set('chests', () => currentChests.list.map(({ state }) => state));
