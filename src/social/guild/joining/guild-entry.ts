import { GlobalData } from '../../../core/record/global-data';
import type { Body } from '../../../net/bodies';
import { MsgId } from '../../../net/message-proto';
import { sendRequest } from '../../../net/send-request';
import type { Button } from '../../../ui/kit/button';
import { MsgManager } from '../../../ui/messages/msg-manager';

/** Guild as other players see it. */
export type GuildEntry = Body<'BangPaiListResp_Guild'>;

/** Text of the button with which the player joins a guild, and the reason if he can't. */
export interface JoinOption {
  text: 'Join' | 'Apply' | 'Applied' | 'Full';
  /** Reason why the player can't join; undefined if he can. */
  obstacle?: string;
}

export const isGuildFull = ({ count, maxCount }: GuildEntry): boolean => count >= maxCount;

export function joinOptionFor(guild: GuildEntry, lv: number): JoinOption {
  const text = guild.auto === 0 ? 'Join' : 'Apply';
  if (guild.applied) return { text: 'Applied', obstacle: 'You have already applied. Wait for an answer.' };
  if (isGuildFull(guild)) return { text: 'Full', obstacle: 'This guild is full.' };
  if (lv < guild.limitLv) return { text, obstacle: `This guild takes players from Lv ${guild.limitLv}.` };
  return { text };
}

/** Shows on a button how the player can join a guild. The button is hidden if he has a guild. */
export function showJoinOption(button: Button, guild: GuildEntry): void {
  const { playerData } = GlobalData;
  const { text, obstacle } = joinOptionFor(guild, playerData.level);
  button.visible = !playerData.hasGuild;
  button.text = text;
  button.look = text === 'Join' ? 'primary' : 'secondary';
  button.active = !obstacle;
  button.onRefuse = () => MsgManager.showText(obstacle ?? '');
}

/** Joins a guild, or applies to it, depending on its conditions. */
export function joinGuild(button: Button, id: string, done: () => void): void {
  sendRequest(button, MsgId.C2S_232, { strValue: id, intValue: 0 }, done);
}
