import { CHANNEL_TAG, CHAT_LINK_TAG } from '../../../../src/core/constants/codes.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { characterEvents } from '../../characters/events.ts';
import type { Role } from '../../characters/role.ts';
import type { Item } from '../../items/item.ts';
import { characterData } from '../../login/character-data.ts';
import { svrTime } from '../../server/clock.ts';
import { acceptsMessagesFrom, contactsOf } from '../contacts.ts';
import { charactersInPlay, simulatedPlayerOf } from '../simulated-players.ts';
import { type ChatMessage, chatGroupOf, logMessage } from './logs.ts';

export interface OutgoingChat {
  /** Number of the channel, one of `CHANNEL_TAG`. */
  channel: number;
  /** Text, which can contain tags such as those of `itemTag`. */
  msg: string;
  /** Receiver of a whisper. */
  target?: Role;
  /** Map for messages on the channel "Nearby"; by default the character's map. */
  mapId?: string;
}

const { PRIVATE } = CHANNEL_TAG;

/** Returns a tag that links an item of the speaker. */
export function itemTag(speaker: Role, item: Item): string {
  const link = { type: 'item', ItemInfo: item, userId: speaker.id, realId: item.uuid, display: 0, tag: CHAT_LINK_TAG };
  return `<item>${JSON.stringify(link)}</item>`;
}

/** Sends a chat message from a character to everybody who may see it. */
export function say(speaker: Role, said: OutgoingChat): void {
  const line = describe(speaker, said);
  if (said.target) sendWhisper(speaker, said.target, line);
  else sendToGroup(speaker, said, line);
  characterEvents.speaks.tell(speaker, said);
}

/**
 * Sends an announcement without a sender to a channel. The client builds the sentence from `msg` and the values in
 * `voicePar`.
 */
export function announce(role: Role, channel: number, msg: string, voicePar: readonly string[]): void {
  sendToGroup(role, { channel, msg }, { type: channel, msg, voicePar: [...voicePar], time: svrTime(), senderId: '' });
}

function sendWhisper(speaker: Role, target: Role, line: ChatMessage): void {
  const hear = (role: Role, other: Role) => {
    logMessage(PRIVATE, role.id, line);
    contactsOf(role).addRecent(other.id);
    role.player?.push(MsgId.S2C_352, line);
  };
  hear(speaker, target);
  if (acceptsMessagesFrom(target, speaker.id)) hear(target, speaker);
}

function sendToGroup(speaker: Role, { channel, mapId }: OutgoingChat, line: ChatMessage): void {
  const circle = chatGroupOf(speaker, channel, mapId);
  if (!circle) return;
  logMessage(channel, circle, line);
  for (const role of charactersInPlay()) {
    if (chatGroupOf(role, channel) === circle && acceptsMessagesFrom(role, speaker.id))
      role.player?.push(MsgId.S2C_352, line);
  }
}

function describe(speaker: Role, { channel, msg, target }: OutgoingChat): ChatMessage {
  const { id, name, serverId, vocation, lv, sex, race } = speaker.record;
  const pid = simulatedPlayerOf(id)?.pid;
  return {
    type: channel,
    msg,
    time: svrTime(),
    senderId: id,
    senderName: name,
    senderSvr: serverId,
    senderVoc: vocation,
    senderLv: lv,
    senderSex: sex,
    senderRace: race,
    senderTouxiang: characterData.avatar(speaker),
    senderJunXian: characterData.militaryRank(speaker),
    ...(pid && { senderPid: pid, pfLv: 1 }),
    ...(target && { targetId: target.id, targetName: target.record.name }),
  };
}
