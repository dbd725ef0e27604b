import { GameUtils } from '../../core/game-utils';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { StringUtils } from '../../core/string-utils';
import { LanguageConst } from '../../core/texts/language-const';
import { TimeManager } from '../../core/time/time-manager';
import { escapeRich } from '../../engine/rich-text/parse';
import { anybody, ask } from '../../net/ask';
import { MsgId } from '../../net/message-proto';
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

const ownGuild = () => GlobalData.playerData.getNetString(NET_ATT.net_guild_id);

/** What a member can become: neither what he is, nor what the player is himself. */
export function jobEntries(own: number, rank = 0): number[] {
  const entries: number[] = jobs.filter(([, job]) => job !== own && job !== rank).map(([entry]) => entry);
  return own === GuildJob.Leader ? [...entries, Zhuanyihuizhang] : entries;
}

/** The menu comes back with what he can become. */
export function viewGuildPos(player: PlayerInfo): void {
  const { rank: own = 0 } = GuildManager.getGuildInfo();
  const params: MenuParams = { player_info: player, btn_tab: jobEntries(own, player.rank) };
  TimeManager.doOnce(() => LayerManager.showDlgById(DialogName.PlayerMenuTips, params), 0);
}

/** Says above a question whom it is about: rows move while somebody reads it. */
const about = (name?: string) => (name ? { title: GameUtils.getRealName(name) } : {});

/** Without a job he takes over the guild. */
export function changeGuildPos(id: string, job?: number, name = 'The member'): void {
  if (job) {
    // His row moves to those who are what he is now.
    const who = escapeRich(GameUtils.getRealName(name));
    const tell = () => MsgManager.showText(`${who} is now ${LanguageConst.familyTitle[job]}`);
    ask(anybody, MsgId.C2S_241, { strValue2: ownGuild(), strValue: id, intValue: job }, tell);
  } else {
    const handOver = () => ask(anybody, MsgId.C2S_245, { str2: ownGuild(), str1: id });
    const options = { okStr: 'Confirm', cancelStr: 'Cancel', delayTime: 5, ...about(name) };
    PopManager.showPop('Transfer the position to this member?', handOver, null, options);
  }
}

export function outGuild(id: string, name?: string): void {
  const sendAway = () => ask(anybody, MsgId.C2S_243, { strValue2: ownGuild(), strValue: id });
  PopManager.showPop('Kick out this member?', sendAway, null, about(name));
}

export const joinGuild = (guildId: string): void => ask(anybody, MsgId.C2S_232, { strValue: guildId, intValue: 0 });

export const inviteJoinGuild = (id: string): void =>
  ask(anybody, MsgId.C2S_256, { str: id }, () => MsgManager.showText('Invitation sent'));

/** Whoever leads the guild and has been away for long loses his place to the player. */
export function tanhe(): void {
  const question = StringUtils.formatStr(LanguageConst.hanghui_tanhe, GuildManager.getGuildConst('tanHeConsume'));
  PopManager.showPop(question, () =>
    ask(anybody, MsgId.C2S_247, {}, (answer) => answer && MsgManager.showText('Successful impeachment')),
  );
}
