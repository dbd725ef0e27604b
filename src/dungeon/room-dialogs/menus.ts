import { GlobalData } from '../../core/record/global-data';
import type { Node } from '../../engine/node';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { uiServices } from '../../ui/services';
import type { Member, Room } from '../rooms/room-kinds';
import type { TeamMember } from '../team-member';
import { shareOf } from './room-title';

/** In the menu: to the guild, and to everybody. */
const SHARES = [22, 23];
/** What can't be done with a companion. */
const PLAYED = [2, 4, 6];

/** Where a room can be told of. */
export function offerShares(room: Room, target: Node): void {
  const player = { id: GlobalData.selfId, name: GlobalData.playerData.name, serverId: '', data: shareOf(room) };
  const how = { player_info: player, btn_tab: SHARES, target };
  LayerManager.instance?.showOrHideDlg(DialogName.PlayerMenuTips, how);
}

/** What can be done with somebody of a party. */
export function openMemberMenu(party: readonly Member[], { id, master }: TeamMember): void {
  const player = party.find(({ playerMsg }) => playerMsg?.id === id)?.playerMsg;
  if (player) uiServices.openPlayerMenu(player, master ? { gray: PLAYED } : {});
}
