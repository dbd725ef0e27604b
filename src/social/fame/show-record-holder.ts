/*
 * Opens a look at one holder of a record, picked by his index in `playerInfo`. A raid needs an
 * answer from the server before its dialog can open; other kinds go straight to
 * `PlayerMenuManager`.
 */
import { MsgId } from '../../net/message-proto';
import { sendRequest, unboundSender } from '../../net/send-request';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { PlayerMenuManager } from '../players/player-menu-manager';
import type { FameEntry } from './hof-manager';
import { AchievementKind } from './tables';

/** Shows the player who has set a record: his gear, or for a raid all his characters. */
export function showRecordHolder({ id, type1, info }: FameEntry, index: number): void {
  // An index without a player quietly ends the call.
  const player = info.playerInfo[index]?.playerMsg;
  if (!player) return;
  if (type1 !== AchievementKind.Raid) {
    PlayerMenuManager.lookOtherPlayer(player.serverId, player.id, true);
    return;
  }
  sendRequest(unboundSender, MsgId.C2S_624, { str1: id, str2: player.id }, (msg) =>
    LayerManager.showDlgById(DialogName.GuildRoleDlgUI, { msg, isShowHurt: false }),
  );
}
