import { CHANNEL_TAG } from '../../../../src/core/constants/codes.ts';
import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import type { PartialBody } from '../../../../src/net/bodies.ts';
import type { Answers } from '../../../../src/net/message-proto.ts';
import type { Role } from '../../characters/role.ts';
import { regionOf } from '../../world/region.ts';

export type ChatMessage = PartialBody<Answers[352]>;

const { CURRENT, WORLD, GROUP, GUILD, PRIVATE, JIHESHI, BATTLEFRONT } = CHANNEL_TAG;

/**
 * Messages that are kept for each channel, and whispers that are kept for each player, so that players who come later
 * can read them.
 */
const MAX_MESSAGES = 50;
const MAX_WHISPERS = 1000;

/** Functions that return the id of a character's chat group. Each feature with a group replaces a function. */
export const chatGroups = {
  team: (_role: Role): string | undefined => undefined,
  /** Group of the fighters on one side of a battlefield. */
  side: (_role: Role): string | undefined => undefined,
};

const guildOf = (role: Role): string | undefined =>
  role.attrs.find(({ key }) => key === `${NET_ATT.net_guild_id}`)?.value;

/**
 * Functions by channel that return the id of the group in which a character chats. Without a group the character can't
 * write in the channel.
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

/** Messages by channel and group, and whispers by character. */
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
