/*
 * Makes the dialogs and actions for other players available to the rest of the program, as a side
 * effect of being imported. Dialogs are added as factories, so none is built at this point.
 */
import { provideServices } from '../../core/declare-services';
import { dungeonServices } from '../../dungeon/services';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { uiServices } from '../../ui/services';
import { openPlayerMenu } from './open-player-menu';
import { OtherAchievementUI } from './other-achievement-ui';
import { OtherRoleEquipInfoUI } from './other-role-equip-info-ui';
import { OtherRoleInfoDlg } from './other-role-info';
import { PlayerMenuManager } from './player-menu-manager';
import { PlayerMenuTips } from './player-menu-tips';

dialogs.add(DialogName.PlayerMenuTips, () => new PlayerMenuTips());
dialogs.add(DialogName.OtherRoleInfo, () => new OtherRoleInfoDlg());
dialogs.add(DialogName.OtherRoleEquipInfoUI, () => new OtherRoleEquipInfoUI());
dialogs.add(DialogName.OtherAchievementUI, () => new OtherAchievementUI());
provideServices(uiServices, {
  openPlayerMenu,
  // Passes no `isHof`, so profiles opened through this service get the ordinary form with tabs.
  lookAtPlayer: (serverId, id) => PlayerMenuManager.lookOtherPlayer(serverId, id),
});
// Handed over detached from its class, which works because the method doesn't use `this`.
provideServices(dungeonServices, { postRoom: PlayerMenuManager.sendMessageWorldChannel });
