import { CHANNEL_TAG } from '../../../../src/core/constants/codes.ts';
import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import type { PartialBody } from '../../../../src/net/bodies.ts';
import type { Answers } from '../../../../src/net/message-proto.ts';
import type { Role } from '../../characters/role.ts';
import { regionOf } from '../../world/region.ts';

export type ChatMessage = PartialBody<Answers[352]>;

const { CURRENT, WORLD, GROUP, GUILD, PRIVATE, JIHESHI, BATTLEFRONT } = CHANNEL_TAG;

/** Messages per channel that are kept for players who come later, and whispers that are kept for each player. */
const MAX_MESSAGES = 50;
const MAX_WHISPERS = 1000;

/** Ids of the groups that chat with each other. The features with such groups replace these functions. */
export const chatGroups = {
  team: (_role: Role): string | undefined => undefined,
  /** On a battlefield, the fighters of one side. */
  side: (_role: Role): string | undefined => undefined,
};

const guildOf = (role: Role): string | undefined =>
  role.attrs.find(({ key }) => key === `${NET_ATT.net_guild_id}`)?.value;

/**
 * For each channel the id of the group in which a character chats there. Without one he can't write in that channel.
 */
const groupByChannel: Readonly<Record<number, (role: Role, mapId: string) => string | undefined>> = {
  [CURRENT]: (role, mapId) => regionOf(mapId, role).id,
  [WORLD]: () => 'everybody',
  [GROUP]: (role) => chatGroups.team(role),
  [GUILD]: guildOf,
  [JIHESHI]: () => 'everybody',
  [BATTLEFRONT]: (role) => chatGroups.side(role),
};

export const chatGroupOf = (role: Role, channel: number, mapId = role.place.mapId): string =>
  groupByChannel[channel]?.(role, mapId) ?? '';

/** Messages by channel and group; whispers by character. */
const logs = new Map<string, ChatMessage[]>();

export const messagesOf = (channel: number, circle: string): readonly ChatMessage[] =>
  logs.get(`${channel} ${circle}`) ?? [];

export function logMessage(channel: number, circle: string, line: ChatMessage): void {
  const lines = [...messagesOf(channel, circle), line];
  logs.set(`${channel} ${circle}`, lines.slice(channel === PRIVATE ? -MAX_WHISPERS : -MAX_MESSAGES));
}

export function removeMessagesOf(senderId: string): void {
  for (const [key, lines] of logs)
    logs.set(
      key,
      lines.filter((line) => line.senderId !== senderId),
    );
}
