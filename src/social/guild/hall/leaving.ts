import { GlobalData } from '../../../core/record/global-data';
import { NET_ATT } from '../../../core/record/net-att';
import { StringUtils } from '../../../core/string-utils';
import { LanguageConst } from '../../../core/texts/language-const';
import { SvrTimeUtils } from '../../../core/time/svr-time-utils';
import { MsgId } from '../../../net/message-proto';
import { sendRequest, unboundSender } from '../../../net/send-request';
import { PopManager } from '../../../ui/popups/pop-manager';
import { GuildJob, GuildManager } from '../guild-manager';

/** Hours until the player may join another guild. In the first days of a server, another value applies than later. */
function hoursUntilNextGuild(): number {
  const [day = 0, ...hours] = GuildManager.getGuildConst('exitApplyHours').split(/[#,]/).map(Number);
  return hours[SvrTimeUtils.getOpenServerDay() < day ? 0 : 1] ?? 0;
}

/** Question before the player leaves his guild. Leaders can leave only as the last member. */
export function leaveQuestion(): string {
  const hours = GlobalData.playerData.getNetNumber(NET_ATT.net_guild_exit) ? hoursUntilNextGuild() : undefined;
  if (GuildManager.getGuildInfo().rank === GuildJob.Leader)
    return (
      LanguageConst.hanghui_quit1 + (hours ? `\nYou cannot join or create another one within ${hours} hours.` : '')
    );
  return hours === undefined ? 'Leave Guild?' : StringUtils.formatStr(LanguageConst.hanghui_quit, hours);
}

export const leaveGuild = (): void =>
  PopManager.showPop(leaveQuestion(), () => sendRequest(unboundSender, MsgId.C2S_248, {}), null, { btnNum: 2 });
