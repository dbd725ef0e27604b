import { provideServices } from '../../../core/declare-services';
import { EventCenter } from '../../../core/events/event-center';
import { EventType } from '../../../core/events/event-type';
import { GlobalConfig } from '../../../core/global-config';
import { GlobalData } from '../../../core/record/global-data';
import { SetManager } from '../../../core/set-manager';
import { SingletonManager } from '../../../core/start/singleton';
import { dungeonServices } from '../../../dungeon/services';
import { MsgId } from '../../../net/message-proto';
import { messages } from '../../../net/messages';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { dialogs } from '../../../ui/dialogs/dialogs';
import { worldServices } from '../../../world/services';
import { TeamFubenManager } from '../team-fuben-manager';
import { showExtraLootOffers } from './extra-loot';
import { ExtraLootButton } from './extra-loot-button';
import { clearTeam, handleTeams, ownTeam } from './own-team';
import { TeamFuBenLookPlayer } from './team-fu-ben-look-player';
import { TeamFubenBuffDlg } from './team-fuben-buff-dlg';
import { TeamFubenDeadRewardDlg } from './team-fuben-dead-reward-dlg';
import { TeamMapFubenView } from './team-map-fuben-view';
import { TeamOtherRewardDlg } from './team-other-reward-dlg';

dialogs.add(DialogName.TeamMapFubenView, () => new TeamMapFubenView());
dialogs.add(DialogName.TeamFuBenLookPlayer, () => new TeamFuBenLookPlayer());
dialogs.add(DialogName.TeamFubenBuffDlg, () => new TeamFubenBuffDlg());
dialogs.add(DialogName.TeamOtherRewardDlg, () => new TeamOtherRewardDlg());
dialogs.add(DialogName.TeamFubenDeadRewardDlg, () => new TeamFubenDeadRewardDlg());

messages.add(MsgId.S2C_330, 'OwnTeam', handleTeams);
provideServices(worldServices, { ownRaidTeam: ownTeam });
provideServices(dungeonServices, {
  makeLastOffer: () =>
    TeamFubenManager.isTeamFuBenMap(GlobalData.playerData.curMapId) ? new ExtraLootButton() : undefined,
});

showExtraLootOffers();
// Zooms the camera out for a raid before the new map is visible, and ends the offer of extra loot.
EventCenter.instance.on(EventType.MAP_WILL_CHANGE, (mapId) => {
  SetManager.setSceneZoom(TeamFubenManager.isTeamFuBenMap(mapId) ? GlobalConfig.zoomScene : 1);
  clearTeam();
  const manager = SingletonManager.find(TeamFubenManager);
  if (manager?.ewaiReward) manager.endOffer();
});
