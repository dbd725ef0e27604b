/*
 * Connects the manager of the mercenary companies to the rest of the game, purely through side
 * effects of being imported. Server messages go to the manager's handlers, and dialogs are built
 * from the factories given here. The red dots are checked again on the events and attributes that
 * they name, and read the manager's state at that moment. The HUD learns the id of the player's
 * company through a service instead of importing the manager.
 */
import { provideServices } from '../../core/declare-services';
import { EventType } from '../../core/events/event-type';
import { NET_ATT } from '../../core/record/net-att';
import { startup } from '../../core/start/main-manager';
import { SingletonManager } from '../../core/start/singleton';
import { hudServices } from '../../hud/services';
import { inquiries } from '../../net/inquiries';
import { MsgId } from '../../net/message-proto';
import { messages } from '../../net/messages';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { featureDots } from '../../ui/dialogs/features';
import { redDots } from '../../ui/red-dots/red-dots';
import { RedPointId } from '../../ui/red-dots/red-point-id';
import { HuanJingRankDetailsDlg } from './huan-jing-rank-details-dlg';
import { hasRaidWithoutTeam } from './registrable';
import { TeamRecruitDlg } from './team-recruit-dlg';
import { YongbingCreateTeamDlg } from './yongbing-create-team-dlg';
import { YongbingFubenStartDlg } from './yongbing-fuben-start-dlg';
import { YongbingManager } from './yongbing-manager';
import { YongbingRankDlg } from './yongbing-rank-dlg';
import { YongbingRecruitDlg } from './yongbing-recruit-dlg';
import { YongbingRegDlg } from './yongbing-reg-dlg';
import { YongbingRegisterDlg } from './yongbing-register-dlg';
import { YongbingRewardDlg } from './yongbing-reward-dlg';
import { YongbingTeamFilterDlg } from './yongbing-team-filter-dlg';
import { YongbingTeamFubenDlg } from './yongbing-team-fuben-dlg';

/** Id of the mercenary companies in the table of the game's features that players unlock. */
const FEATURE_ID = 'so_guyongbing';

/**
 * A function, so that importing this module doesn't fetch the manager. Each callback below gets it
 * when it runs.
 */
const manager = () => YongbingManager.getInstance();

startup.add('YongbingManager', { on: 'INIT_MANAGER', step: 24, start: manager });
// Requests the player's company again, as another player may have hired it.
inquiries.add('YongbingManager', { on: [MsgId.S2C_1002, EventType.DAY_UPDATE], ask: () => manager().requestAll() });

// The arrow functions look up the manager when a message arrives and call the handler as its
// method, so `this` is right inside it. Passing the bare method would lose it.
messages.add(MsgId.S2C_1001, 'YongbingManager', (info) => manager().handleInfo(info));
messages.add(MsgId.S2C_1002, 'YongbingManager', (info) => manager().handleFounded(info));
messages.add(MsgId.S2C_1003, 'YongbingManager', (teams) => manager().handleTeams(teams));
messages.add(MsgId.S2C_1004, 'YongbingManager', (teams) => manager().handleRegistered(teams));
messages.add(MsgId.S2C_1005, 'YongbingManager', (teams) => manager().handleQuickApply(teams));
messages.add(MsgId.S2C_1007, 'YongbingManager', (wages) => manager().handleWages(wages));

// Factories instead of instances: the dialogs create their buttons, labels and scenes in field
// initializers, which shouldn't run during import.
dialogs.add(DialogName.YongbingTeamFubenDlg, () => new YongbingTeamFubenDlg());
dialogs.add(DialogName.YongbingCreateTeamDlg, () => new YongbingCreateTeamDlg());
dialogs.add(DialogName.YongbingRegisterDlg, () => new YongbingRegisterDlg());
dialogs.add(DialogName.YongbingRegDlg, () => new YongbingRegDlg());
dialogs.add(DialogName.YongbingRewardDlg, () => new YongbingRewardDlg());
dialogs.add(DialogName.YongbingRankDlg, () => new YongbingRankDlg());
dialogs.add(DialogName.YongbingRecruitDlg, () => new YongbingRecruitDlg());
dialogs.add(DialogName.YongbingTeamFilterDlg, () => new YongbingTeamFilterDlg());
dialogs.add(DialogName.TeamRecruitDlg, () => new TeamRecruitDlg());
dialogs.add(DialogName.YongbingFubenStartDlg, () => new YongbingFubenStartDlg());
dialogs.add(DialogName.HuanJingRankDetailsDlg, () => new HuanJingRankDetailsDlg());

redDots.add('checkYongbingReward', {
  ids: [RedPointId.yongbing_reward],
  gate: FEATURE_ID,
  on: [EventType.YONGBING_REWARD_INFO_CHANGE],
  // A manager that isn't found counts as one without wages: `undefined` becomes `false`, and no
  // dot shows.
  check: () => !!SingletonManager.find(YongbingManager)?.hasWages,
});
// The character in the world who opens the dialog shows a red dot when there are earnings to claim.
featureDots.add(DialogName.YongbingTeamFubenDlg, [RedPointId.yongbing_reward]);
// The level is watched as well as the company, because a higher level can make another raid
// registrable without any change to the company.
redDots.add('checkYongbingDengji', {
  ids: [RedPointId.yongbing_dengji],
  gate: FEATURE_ID,
  on: [EventType.YONGBING_INFO_CHANGE],
  attributes: [NET_ATT.net_lv],
  // The test for the manager comes first, since `hasRaidWithoutTeam` calls `getInstance` itself.
  // The dot stays off without a company, and otherwise shows as long as one unlocked raid within
  // the player's level has no team.
  check: () => !!SingletonManager.find(YongbingManager) && hasRaidWithoutTeam(),
});

// Players without a company get an empty string, so the HUD doesn't have to handle `undefined`.
provideServices(hudServices, { mercenaryParty: () => manager().soldierInfo?.teamId ?? '' });
