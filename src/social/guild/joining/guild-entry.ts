import { GlobalData } from '../../../core/record/global-data';
import { ask } from '../../../net/ask';
import type { Body } from '../../../net/bodies';
import { MsgId } from '../../../net/message-proto';
import type { Button } from '../../../ui/kit/button';
import { MsgManager } from '../../../ui/messages/msg-manager';

/** A guild as others know it. */
export type GuildEntry = Body<'BangPaiListResp_Guild'>;

/** How somebody gets into a guild, or why he can't. */
export interface Way {
  text: 'Join' | 'Apply' | 'Applied' | 'Full';
  /** What he reads who tries it all the same. */
  obstacle?: string;
}

export const isFull = ({ count, maxCount }: GuildEntry): boolean => count >= maxCount;

export function wayInto(guild: GuildEntry, lv: number): Way {
  const text = guild.auto === 0 ? 'Join' : 'Apply';
  if (guild.applied) return { text: 'Applied', obstacle: 'You have already applied. Wait for an answer.' };
  if (isFull(guild)) return { text: 'Full', obstacle: 'This guild is full.' };
  if (lv < guild.limitLv) return { text, obstacle: `This guild takes players from Lv ${guild.limitLv}.` };
  return { text };
}

/** Shows it on a button. Whoever has a guild sees none. */
export function showWay(button: Button, guild: GuildEntry): void {
  const { playerData } = GlobalData;
  const { text, obstacle } = wayInto(guild, playerData.level);
  button.visible = !playerData.hasGuild;
  button.text = text;
  button.look = text === 'Join' ? 'primary' : 'secondary';
  button.active = !obstacle;
  button.onRefuse = () => MsgManager.showText(obstacle ?? '');
}

/** He is in at once, or has asked to be. */
export function joinGuild(button: Button, id: string, done: () => void): void {
  ask(button, MsgId.C2S_232, { strValue: id, intValue: 0 }, done);
}
