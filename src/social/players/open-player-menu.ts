/*
 * Decides which entries the menu for another player offers and opens it. Friendship, the player's
 * own guild rank and the given options determine the entries.
 */
import { GlobalData } from '../../core/record/global-data';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import type { MenuOptions, MenuPlayer } from '../../ui/services';
import { SocialManager } from '../friends/social-manager';
import { GuildManager } from '../guild/guild-manager';
import { PlayerMenu } from './player-menu';
import type { MenuParams } from './player-menu-tips';

const { Player, Chat, Add, blacklist, InviteGuild } = PlayerMenu;

/** Opens the menu for another player. Friends can't be blocked here, so that it doesn't happen by mistake. */
export function openPlayerMenu(player: MenuPlayer, { gray, isHof, target }: MenuOptions = {}): void {
  // A tap on oneself opens nothing.
  if (player.id === GlobalData.selfId) return;
  const isFriend = SocialManager.getInstance().getFriendById(player.id);
  // Without a known rank, 0 is checked. 256 is the number of the message that sends a guild
  // invitation.
  const { rank = 0 } = GuildManager.getGuildInfo();
  // Hired partners can't be invited.
  const canInvite = !gray && GlobalData.playerData.hasGuild && GuildManager.canSend(rank, 256);
  // Entries that don't apply stay in `btn_tab` as undefined, so the list has five places in each
  // case.
  LayerManager.showDlgById(DialogName.PlayerMenuTips, {
    player_info: player,
    btn_tab: [Player, Chat, Add, isFriend ? undefined : blacklist, canInvite ? InviteGuild : undefined],
    grayBtns: gray,
    isHof,
    target,
  } satisfies MenuParams);
}
