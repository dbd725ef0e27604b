import { provideServices } from '../../../core/declare-services';
import { EventType } from '../../../core/events/event-type';
import { GlobalData } from '../../../core/record/global-data';
import { startup } from '../../../core/start/main-manager';
import { premiumTable } from '../../../core/tables/packs';
import { dungeonServices } from '../../../dungeon/services';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { dialogs } from '../../../ui/dialogs/dialogs';
import { TeamFubenBossShowDlg } from '../bosses/team-fuben-boss-show-dlg';
import { TeamFubenManager } from '../team-fuben-manager';
import './icons';
import { RAID_PRIVILEGE, showPurchase } from './purchases';
import { SupplyDlg } from './supply-dlg';
import { TeamFuBenView } from './team-fu-ben-view';

dialogs.add(DialogName.TeamFuBenView, () => new TeamFuBenView());
dialogs.add(DialogName.TeamFubenBossShowDlg, () => new TeamFubenBossShowDlg());
dialogs.add(DialogName.TeamFuBenBuyDlg, () => new SupplyDlg(TeamFubenManager.giftId));
dialogs.add(DialogName.TeamSyFuBenBuyDlg, () => new SupplyDlg(TeamFubenManager.sygiftId));

startup.add('raid purchases', {
  on: 'INIT_MANAGER',
  step: 26,
  start: () => TeamFubenManager.getInstance().on.addEvent(EventType.RECHARGE_SUCCESS, showPurchase),
});

provideServices(dungeonServices, {
  // Name of the raid privilege, which is recommended to players who don't have it.
  raidPrivilege: () =>
    TeamFubenManager.isTeamFuBenMap(GlobalData.playerData.curMapId)
      ? premiumTable.get(RAID_PRIVILEGE)?.name
      : undefined,
});
