/*
 * Answers the chat requests of players. A new message goes through `checkMessage` to `say`, which
 * logs and delivers it; the other handlers only read. Channel messages are looked up by the group
 * that `chatGroupOf` gives at that moment, so a character who has changed groups reads the log of
 * the new one.
 */
import { CHANNEL_TAG } from '../../../../src/core/constants/codes.ts';
import { nameWithoutPrefix } from '../../../../src/core/record/identity.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import type { Role } from '../../characters/role.ts';
import { on } from '../../server/handlers.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { acceptsMessagesFrom } from '../contacts.ts';
import { allCharacters } from '../simulated-players.ts';
import { checkMessage } from './checks.ts';
import { type ChatMessage, chatGroupOf, messagesOf } from './logs.ts';
import { say } from './say.ts';

const { CURRENT, WORLD, GROUP, GUILD, PRIVATE, JIHESHI, BATTLEFRONT } = CHANNEL_TAG;
/** Channels whose messages are sent when a player enters. The client requests the guild's messages separately. */
const OPEN_CHANNELS = [CURRENT, WORLD, GROUP, JIHESHI, BATTLEFRONT];
const MAX_CONVERSATION = 150;
/** Number of whispers with each other player that are sent when a player enters. */
const WHISPERS_PER_PLAYER = 20;

const UNKNOWN = addReason(10359, 'No player has that name.');

// `checkMessage` throws on a refusal, so `say` neither logs nor delivers a refused message.
on(MsgId.C2S_351, ({ role }, request) => {
  say(role, checkMessage(role, request));
  return {};
});

on(MsgId.C2S_355, (_, { str }) => {
  const name = str.trim().toLowerCase();
  const found = allCharacters().find(({ record }) => nameWithoutPrefix(record.name).toLowerCase() === name);
  return found ? { strValue: found.id, strValue2: found.serverId } : refuse(UNKNOWN);
});

on(MsgId.C2S_356, ({ role }) => {
  // Without a group the id is '', under which `sendToGroup` logs nothing, so that channel adds no
  // lines.
  const lines = OPEN_CHANNELS.flatMap((channel) => messagesOf(channel, chatGroupOf(role, channel)));
  return { pushMessage: visibleTo(role, [...lines, ...latestWhispersOf(role)]) };
});

on(MsgId.C2S_264, ({ role }) => ({ pushMessage: visibleTo(role, messagesOf(GUILD, chatGroupOf(role, GUILD))) }));

on(MsgId.C2S_379, ({ role }, { str }) => {
  const isOurs = ({ senderId, targetId }: ChatMessage) => senderId === str || targetId === str;
  // New lines are appended to the log, so the negative slice keeps the latest ones.
  const list = messagesOf(PRIVATE, role.id).filter(isOurs).slice(-MAX_CONVERSATION);
  return { playerId: str, list: list.map(({ senderId, msg, time }) => ({ id: senderId, msg, time })) };
});

/**
 * Walks from the newest whisper to the oldest, so the count drops the old ones: of 25 whispers
 * with one player the 20 latest stay. The result is newest first until `visibleTo` sorts it.
 */
function latestWhispersOf(role: Role): ChatMessage[] {
  const counts = new Map<string, number>();
  return messagesOf(PRIVATE, role.id)
    .toReversed()
    .filter(({ senderId = '', targetId = '' }) => {
      // Whispers in both directions count towards the same conversation.
      const other = senderId === role.id ? targetId : senderId;
      const count = (counts.get(other) ?? 0) + 1;
      counts.set(other, count);
      return count <= WHISPERS_PER_PLAYER;
    });
}

/** Returns the messages from senders whom the player doesn't ignore, the oldest first. */
const visibleTo = (role: Role, lines: readonly ChatMessage[]): ChatMessage[] =>
  lines
    .filter(({ senderId }) => acceptsMessagesFrom(role, senderId))
    .sort((one, other) => (one.time ?? 0) - (other.time ?? 0));
