/*
 * Connects the chat to the rest of the game when it is imported: startup, server messages,
 * dialogs, links in chat text, picture names and the readable game state. Incoming lines and
 * histories go to the `ChatManager`, which the dialogs and the state report then draw on. Nothing
 * is exported, so importing it for its side effects is enough, as the sending test does.
 */
import { startup } from '../../core/start/main-manager';
import { SingletonManager } from '../../core/start/singleton';
import { gameState } from '../../engine/game-state';
import { MsgId } from '../../net/message-proto';
import { messages } from '../../net/messages';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { pictureNames } from '../../ui/kit/frames';
import { linkTypes } from '../../ui/links/link-types';
import { PlayerMenu } from '../players/player-menu';
import type { PlayerInfo } from '../players/player-menu-manager';
import { ChatDlg } from './chat-dlg';
import { ChatManager } from './chat-manager';
import { ChatTargetDlg } from './chat-target-dlg';
import { ChatWupinDlg } from './chat-wupin-dlg';
import { completeRecordOf } from './contacts';
import '../../dungeon/room-dialogs/icons';

/**
 * Gives links of type "role" their data type, so that `parsePrivate`, which writes such links, and
 * the handler added below agree on the fields.
 */
declare module '../../core/html-utils' {
  interface LinkData {
    role: PlayerInfo & { sex: number };
  }
}

/**
 * Looked up at each use instead of being kept in a constant, so importing creates no manager and
 * no handler holds on to an old one.
 */
const manager = () => ChatManager.getInstance();

startup.add('ChatManager', { on: 'INIT_MANAGER', step: 6, start: manager });

messages.add(MsgId.S2C_352, 'ChatManager', (line) => manager().addChatMsg(line));
messages.add(MsgId.S2C_354, 'ChatManager', ({ str }) => manager().removeLinesFrom(str));
messages.add(MsgId.S2C_356, 'ChatManager', (lines) => manager().handleHistory(lines));
messages.add(MsgId.S2C_264, 'ChatManager', (lines) => manager().handleGuildHistory(lines));

// Factories put off building a dialog until the registry asks for it.
dialogs.add(DialogName.ChatDlg, () => new ChatDlg());
dialogs.add(DialogName.ChatWupinDlg, () => new ChatWupinDlg());
dialogs.add(DialogName.ChatTargetDlg, () => new ChatTargetDlg());

const { Player, Chat, Add, CopyName } = PlayerMenu;
/** Link with a player's name in a whisper: opens the player's menu. */
linkTypes.add('role', (player) =>
  LayerManager.showDlgById(DialogName.PlayerMenuTips, {
    player_info: completeRecordOf(player),
    btn_tab: [Player, Chat, Add, CopyName],
  }),
);

// Pictures for loot rules and leadership in dungeon rooms.
pictureNames.add('pub_touzi', 'dice');
pictureNames.add('pub_person', 'personal');
pictureNames.add('pub_fbsing', 'together');
pictureNames.add('pub_fbdui', 'leader');

/** Lines of each channel as "speaker: text". */
gameState.set('chat', () =>
  Object.fromEntries(
    (SingletonManager.find(ChatManager)?.channels ?? []).map(([tag, lines]) => [
      tag,
      lines.map(({ senderName, msg }) => `${senderName}: ${msg}`),
    ]),
  ),
);
