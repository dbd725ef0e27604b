import { GameUtils } from '../../core/game-utils';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { StringUtils } from '../../core/string-utils';
import { LanguageConst } from '../../core/texts/language-const';
import { TimeManager } from '../../core/time/time-manager';
import { escapeRich } from '../../engine/rich-text/parse';
import { MsgId } from '../../net/message-proto';
import { sendRequest, unboundSender } from '../../net/send-request';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { MsgManager } from '../../ui/messages/msg-manager';
import { PopManager } from '../../ui/popups/pop-manager';
import { GuildJob, GuildManager } from '../guild/guild-manager';
import { PlayerMenu } from './player-menu';
import type { PlayerInfo } from './player-menu-manager';
import type { MenuParams } from './player-menu-tips';

const { Fuhuizhang, Zhanglao, Chengyuan, Zhuanyihuizhang } = PlayerMenu;

const jobs = [
  [Fuhuizhang, GuildJob.Officer],
  [Zhanglao, GuildJob.Elite],
  [Chengyuan, GuildJob.Member],
] as const;

const ownGuildId = () => GlobalData.playerData.getNetString(NET_ATT.net_guild_id);

/** Menu entries for the jobs that a member can get: neither his current job nor that of the player. */
export function jobEntries(own: number, rank = 0): number[] {
  const entries: number[] = jobs.filter(([, job]) => job !== own && job !== rank).map(([entry]) => entry);
  return own === GuildJob.Leader ? [...entries, Zhuanyihuizhang] : entries;
}

/** Opens the menu again, with the jobs that the member can get. */
export function viewGuildPos(player: PlayerInfo): void {
  const { rank: own = 0 } = GuildManager.getGuildInfo();
  const params: MenuParams = { player_info: player, btn_tab: jobEntries(own, player.rank) };
  TimeManager.doOnce(() => LayerManager.showDlgById(DialogName.PlayerMenuTips, params), 0);
}

/** Title for a question with the player's name, as the rows may move while the question is open. */
const titleWithName = (name?: string) => (name ? { title: GameUtils.getRealName(name) } : {});

/** Changes a member's job. Without `job`, the member takes over the guild. */
export function changeGuildPos(id: string, job?: number, name = 'The member'): void {
  if (job) {
    // The text names the member, as his row moves in the list.
    const who = escapeRich(GameUtils.getRealName(name));
    const tell = () => MsgManager.showText(`${who} is now ${LanguageConst.familyTitle[job]}`);
    sendRequest(unboundSender, MsgId.C2S_241, { strValue2: ownGuildId(), strValue: id, intValue: job }, tell);
  } else {
    const handOver = () => sendRequest(unboundSender, MsgId.C2S_245, { str2: ownGuildId(), str1: id });
    const options = {
      okStr: 'Confirm',
      cancelStr: 'Cancel',
      delayTime: 5,
      title: `New leader: ${GameUtils.getRealName(name)}`,
    };
    PopManager.showPop('Transfer the position to this member?', handOver, null, options);
  }
}

export function outGuild(id: string, name?: string): void {
  const sendAway = () => sendRequest(unboundSender, MsgId.C2S_243, { strValue2: ownGuildId(), strValue: id });
  PopManager.showPop('Kick out this member?', sendAway, null, titleWithName(name));
}

export const joinGuild = (guildId: string): void =>
  sendRequest(unboundSender, MsgId.C2S_232, { strValue: guildId, intValue: 0 });

export const inviteJoinGuild = (id: string): void =>
  sendRequest(unboundSender, MsgId.C2S_256, { str: id }, () => MsgManager.showText('Invitation sent'));

/** Removes a leader who has been away for long. The player becomes the leader. */
export function tanhe(): void {
  const question = StringUtils.formatStr(LanguageConst.hanghui_tanhe, GuildManager.getGuildConst('tanHeConsume'));
  PopManager.showPop(question, () =>
    sendRequest(unboundSender, MsgId.C2S_247, {}, (answer) => answer && MsgManager.showText('Successful impeachment')),
  );
}
