/*
 * Connects the guild to the rest of the game when the module is loaded. It registers when
 * GuildManager starts, which requests keep the guild dialog up to date, and which function handles
 * each server message. Answers flow into the manager or the duel object, and the red dots, the
 * guild rank service and the two state snapshots at the end read from there. Lookups of the
 * manager are wrapped in functions, so they run when needed and not at loading.
 */
import { provideServices } from '../../core/declare-services';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GameUtils } from '../../core/game-utils';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { startup } from '../../core/start/main-manager';
import { SingletonManager } from '../../core/start/singleton';
import { gameState } from '../../engine/game-state';
import { itemServices } from '../../items/services';
import { inquiries } from '../../net/inquiries';
import { MsgId } from '../../net/message-proto';
import { messages } from '../../net/messages';
import { NetClient } from '../../net/net-client';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { featureDots } from '../../ui/dialogs/features';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { redDots } from '../../ui/red-dots/red-dots';
import { RedPointId } from '../../ui/red-dots/red-point-id';
import { duel, storeOwnTeams, updateGuildTeamsDot } from './duel';
import { GUILD_FEATURE_ID, GuildManager } from './guild-manager';
import { guildServices } from './services';

/**
 * Asks for the instance at each call, so that registering the handlers doesn't need the manager
 * yet.
 */
const manager = () => GuildManager.getInstance();
const { FAMILY_INFO, FAMILY_APPLY, FAMILY_JOB_CHANGE, FAMILY_LV_CHANGE, DAY_UPDATE } = EventType;

startup.add('GuildManager', { on: 'MAINUI_INIT_FINISH', step: 4, start: manager });

const guildDialogs = [DialogName.GuildDlg];
inquiries.add('GuildManager', {
  shownIn: guildDialogs,
  // The guild's record may have counted a donation before its answer arrived.
  on: [DAY_UPDATE, MsgId.S2C_239],
  attributes: [NET_ATT.net_guild_id],
  ask: () => GuildManager.sendMsgGetGuildInfo(),
});
inquiries.add('guild duel', {
  shownIn: guildDialogs,
  on: [FAMILY_LV_CHANGE],
  attributes: [NET_ATT.net_guild_id, NET_ATT.net_guild_job],
  // A function, so that phaseEnd is read from the duel each time instead of being fixed at
  // loading.
  until: () => duel.phaseEnd,
  ask: () => {
    const { playerData } = GlobalData;
    // The request carries the guild's id, so nothing is sent for a player without a guild.
    if (playerData.hasGuild) NetClient.sendMsg(MsgId.C2S_1101, { str: playerData.getNetString(NET_ATT.net_guild_id) });
  },
});
// Requests the bosses again after changes, as other members unlock and defeat bosses, too.
inquiries.add('guild bosses', {
  shownIn: guildDialogs,
  on: [MsgId.S2C_234, MsgId.S2C_271, MsgId.S2C_272, MsgId.S2C_273, MsgId.S2C_280, DAY_UPDATE],
  attributes: [NET_ATT.net_guild_id],
  ask: () => GuildManager.onGetBossListData(),
});

messages.add(MsgId.S2C_233, 'GuildManager', (record) => manager().handleGuildInfo(record));
messages.add(MsgId.S2C_234, 'GuildManager', (news) => manager().handleGuildChange(news));
messages.add(MsgId.S2C_235, 'GuildManager', (count) => manager().handleApplicationCount(count));
messages.add(MsgId.S2C_236, 'GuildManager', (change) => manager().handleJobChange(change));
messages.add(MsgId.S2C_240, 'GuildManager', (roster) => manager().handleMembers(roster));
messages.add(MsgId.S2C_242, 'GuildManager', () => EventCenter.instance.emit(FAMILY_JOB_CHANGE));
messages.add(MsgId.S2C_248, 'GuildManager', () => manager().handleLeftGuild());
messages.add(MsgId.S2C_250, 'GuildManager', (applicants) => manager().handleApplicants(applicants));
// S2C_252 has a second handler, named 'invitations', that empties the list of invitations, so a
// change to how the message is read concerns both.
messages.add(MsgId.S2C_252, 'GuildManager', (decision) => manager().handleApplicationDecision(decision));
messages.add(MsgId.S2C_257, 'GuildManager', () => manager().handleInvitation());
messages.add(MsgId.S2C_279, 'GuildManager', (kin) => manager().handleOwnCharacters(kin));
messages.add(MsgId.S2C_1101, 'GuildManager', (activity) => manager().isShowGuildPkSignRed(activity));
// Counts a member who has signed up for the duel.
messages.add(MsgId.S2C_1102, 'GuildManager', (news) => {
  // Fields in the news replace those of the stored activity and the others stay, so the result is
  // again a whole activity for the same method as S2C_1101. Before an activity is stored, the news
  // is dropped.
  if (duel.activity) manager().isShowGuildPkSignRed({ ...duel.activity, ...news });
});
messages.add(MsgId.S2C_274, 'GuildManager', ({ bossInfo }) => GuildManager.onSetGuildBossRed(bossInfo));
messages.add(MsgId.S2C_1103, 'GuildManager', storeOwnTeams);
messages.add(MsgId.S2C_1105, 'GuildManager', updateGuildTeamsDot);
messages.add(MsgId.S2C_1109, 'GuildManager', (ranks) => {
  // Stored before the call, so that whatever startDuel runs finds the new fighters in duel.
  duel.fighters = ranks;
  guildServices.startDuel(ranks);
});
messages.add(MsgId.S2C_1110, 'GuildManager', (result) =>
  LayerManager.showDlgById(DialogName.GuildBattleResultDlg, result),
);
messages.add(MsgId.S2C_1112, 'GuildManager', (result) =>
  LayerManager.showDlgById(DialogName.GuildPKResultInfoDlg, result),
);
messages.add(MsgId.S2C_1113, 'GuildManager', (logs) => {
  duel.logs = logs;
  guildServices.takeDuelLogs(logs);
});

provideServices(itemServices, { guildRank: () => GuildManager.getGuildInfo().rank ?? 0 });

/** Changes when the player joins or leaves a guild. */
const guildIdAttributes = [NET_ATT.net_guild_id];
/**
 * Each entry has the name of the check, its dot and the condition. The applications use find, so
 * that a check before the manager exists gives false.
 */
const guildDots = [
  ['checkGuildApply', RedPointId.guildApply, () => SingletonManager.find(GuildManager)?.getIsHaveApply() ?? false],
  ['checkGuildJuanxian', RedPointId.guildJuanxian, GuildManager.getJuanXianCountRed],
  ['checkGuildJuanxianGold', RedPointId.guildJuanxianGold, GuildManager.getJuanXianCountGoldRed],
  ['checkGuildPKSign', RedPointId.guildpk_sign, () => duel.isShowPKSignRed],
  ['checkGuildPKBuZhen', RedPointId.guildpk_buzhen, () => duel.isShowBuZhenRed],
  ['checkGuildPKLeaderBuZhen', RedPointId.guildpk_leader_buzhen, () => duel.isShowLeaderBuZhenRed],
  ['checkGuildPKBaoKuRed', RedPointId.guildpk_baoku, () => duel.isShowBaokuRed],
] as const;
for (const [name, id, isDue] of guildDots) {
  // hasGuild comes first, so without a guild the dot is off and the condition isn't run.
  const check = () => GlobalData.playerData.hasGuild && isDue();
  redDots.add(name, {
    ids: [id],
    gate: GUILD_FEATURE_ID,
    on: [FAMILY_INFO, FAMILY_APPLY],
    attributes: guildIdAttributes,
    check,
  });
}
// The boss dot has no entry in guildDots, so it is added by hand: eight ids in all, seven of them
// from the table.
featureDots.add(GUILD_FEATURE_ID, [RedPointId.guildbossChallenge, ...guildDots.map(([, id]) => id)]);

/** Record of the player's guild, its members with their jobs, and the applicants. */
gameState.set('guild', () => {
  // The snapshot is undefined as long as there is no manager, whatever the lists below fall back
  // to.
  const known = SingletonManager.find(GuildManager);
  const applicants = known?.guildApplyList.map(({ name }) => name);
  // If two members' names are equal after getRealName, the later one's rank wins.
  const roster = Object.fromEntries(known?.members.map(({ name, rank }) => [GameUtils.getRealName(name), rank]) ?? []);
  return known && { ...GuildManager.getGuildInfo(), roster, applicants };
});

gameState.set('duel', () => {
  const { activity, teams } = duel;
  return activity && { stage: activity.activityPhase, stars: activity.guildStar, formation: teams };
});
