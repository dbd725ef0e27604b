import { CHANNEL_TAG } from '../../../../src/core/constants/codes.ts';
import { nameWithoutPrefix } from '../../../../src/core/record/identity.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import type { Role } from '../../characters/role.ts';
import { on } from '../../server/handlers.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { everybody } from '../people.ts';
import { wantsToHear } from '../ties.ts';
import { check } from './checks.ts';
import { circleOf, type Line, linesOf } from './logs.ts';
import { say } from './say.ts';

const { CURRENT, WORLD, GROUP, GUILD, PRIVATE, JIHESHI, BATTLEFRONT } = CHANNEL_TAG;
/** The guild's lines are asked for by themselves. */
const OPEN_CHANNELS = [CURRENT, WORLD, GROUP, JIHESHI, BATTLEFRONT];
const LOG = 150;
/** Whispers with each of them that are told to whoever comes again. */
const LAST = 20;

const UNKNOWN = addReason(10359, 'No player has that name.');

on(MsgId.C2S_351, ({ role }, request) => {
  say(role, check(role, request));
  return {};
});

on(MsgId.C2S_355, (_, { str }) => {
  const name = str.trim().toLowerCase();
  const found = everybody().find(({ record }) => nameWithoutPrefix(record.name).toLowerCase() === name);
  return found ? { strValue: found.id, strValue2: found.serverId } : refuse(UNKNOWN);
});

on(MsgId.C2S_356, ({ role }) => {
  const lines = OPEN_CHANNELS.flatMap((channel) => linesOf(channel, circleOf(role, channel)));
  return { pushMessage: tellable(role, [...lines, ...lastWhispers(role)]) };
});

on(MsgId.C2S_264, ({ role }) => ({ pushMessage: tellable(role, linesOf(GUILD, circleOf(role, GUILD))) }));

on(MsgId.C2S_379, ({ role }, { str }) => {
  const isOurs = ({ senderId, targetId }: Line) => senderId === str || targetId === str;
  const list = linesOf(PRIVATE, role.id).filter(isOurs).slice(-LOG);
  return { playerId: str, list: list.map(({ senderId, msg, time }) => ({ id: senderId, msg, time })) };
});

function lastWhispers(role: Role): Line[] {
  const counts = new Map<string, number>();
  return linesOf(PRIVATE, role.id)
    .toReversed()
    .filter(({ senderId = '', targetId = '' }) => {
      const other = senderId === role.id ? targetId : senderId;
      const count = (counts.get(other) ?? 0) + 1;
      counts.set(other, count);
      return count <= LAST;
    });
}

/** What he wants to hear, in the order in which it was said. */
const tellable = (role: Role, lines: readonly Line[]): Line[] =>
  lines.filter(({ senderId }) => wantsToHear(role, senderId)).sort((one, other) => (one.time ?? 0) - (other.time ?? 0));
