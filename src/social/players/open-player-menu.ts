import { GlobalData } from '../../core/record/global-data';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import type { MenuOptions, MenuPlayer } from '../../ui/services';
import { SocialManager } from '../friends/social-manager';
import { PlayerMenu } from './player-menu';
import type { MenuParams } from './player-menu-tips';

const { Player, Chat, Add, blacklist } = PlayerMenu;

/** A friend isn't blocked by a slip of the finger. */
export function openPlayerMenu(player: MenuPlayer, { gray, isHof, target }: MenuOptions = {}): void {
  if (player.id === GlobalData.selfId) return;
  const isFriend = SocialManager.getInstance().getFriendById(player.id);
  LayerManager.showDlgById(DialogName.PlayerMenuTips, {
    player_info: player,
    btn_tab: isFriend ? [Player, Chat, Add] : [Player, Chat, Add, blacklist],
    grayBtns: gray,
    isHof,
    target,
  } satisfies MenuParams);
}
