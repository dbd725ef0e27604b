import { GlobalData } from '../../core/record/global-data';
import type { Node } from '../../engine/node';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { uiServices } from '../../ui/services';
import type { Member, Room } from '../rooms/room-kinds';
import type { TeamMember } from '../team-member';
import { roomShareOf } from './room-title';

/** Menu entries that share a room: with the guild, and with everybody. */
const SHARE_ENTRIES = [22, 23];
/** Menu entries that are disabled for partners, as nobody plays them. */
const PLAYER_ONLY_ENTRIES = [2, 4, 6];

/** Opens the menu with the channels in which a room can be shared. */
export function openShareMenu(room: Room, target: Node): void {
  const player = { id: GlobalData.selfId, name: GlobalData.playerData.name, serverId: '', data: roomShareOf(room) };
  const how = { player_info: player, btn_tab: SHARE_ENTRIES, target };
  LayerManager.instance?.showOrHideDlg(DialogName.PlayerMenuTips, how);
}

/** Opens the menu of a team member. */
export function openMemberMenu(party: readonly Member[], { id, master }: TeamMember): void {
  const player = party.find(({ playerMsg }) => playerMsg?.id === id)?.playerMsg;
  if (player) uiServices.openPlayerMenu(player, master ? { gray: PLAYER_ONLY_ENTRIES } : {});
}
