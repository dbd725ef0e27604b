/*
 * Connects the guild messages of the client with the functions that carry them out. Importing the
 * module registers the handlers; what a handler returns is the body of its answer. Most handlers
 * just unpack the fields of the message, whose names say little about their meaning, and leave
 * checks and refusals to joining.ts, management.ts and rights.ts. Invitations are also pushed
 * unasked: when a character becomes ready, when a new one arrives and when the inviting guild has
 * lost its last member.
 */
import { DAY } from '../../../../src/core/time/time-display.ts';
import type { PartialBody } from '../../../../src/net/bodies.ts';
import { type Answers, MsgId } from '../../../../src/net/message-proto.ts';
import { characterEvents } from '../../characters/events.ts';
import type { Role } from '../../characters/role.ts';
import { on } from '../../server/handlers.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { charactersInPlay, findCharacter } from '../simulated-players.ts';
import {
  describeAccountOf,
  describeApplicants,
  describeGuild,
  describeInList,
  describeOwn,
  describeRoster,
} from './describe.ts';
import { GuildEvent } from './guild.ts';
import { guildMoments, guildOf, guilds, requireGuild } from './guilds.ts';
import {
  acceptApplicants,
  answerInvitation,
  findGuild,
  foundByPlayer,
  invitations,
  inviteToGuild,
  joinOrApply,
  leaveGuild,
  rejectApplicants,
} from './joining.ts';
import {
  changeRank,
  expelMember,
  handOverLeadership,
  raiseLevel,
  replaceAbsentLeader,
  setJoinTerms,
  writeNotice,
} from './management.ts';
import { offlineMs } from './presence.ts';
import { hasRight, requireRight } from './rights.ts';
import { markSent } from './updates.ts';

const UNKNOWN = addReason(11323, 'This player no longer exists.');

/**
 * Since refuse throws, callers always get a character.
 */
const requireRole = (id: string): Role => findCharacter(id) ?? refuse(UNKNOWN);

/** Describes a player's own guild; empty if the player has none. */
export function describeOwnGuild(role: Role): PartialBody<Answers[233]> {
  const guild = guildOf(role);
  if (!guild) return {};
  markSent(role, guild);
  const { id: guildId, name: bangpaiName } = guild;
  return { guildId, bangpaiName, ...describeGuild(guild), ...describeOwn(role), list: applicantsFor(role) };
}
on(MsgId.C2S_233, ({ role }) => describeOwnGuild(role));

/** Applicants to the guild; none for members who may not accept them. */
const applicantsFor = (role: Role) => (hasRight(role, MsgId.C2S_251) ? describeApplicants(requireGuild(role)) : []);

// Searching and joining guilds

/** Milliseconds after which a guild without any online member counts as inactive. */
const INACTIVE_AFTER_MS = 3 * DAY;
/**
 * One member is enough. Online members count as 0 milliseconds away, and simulated members who
 * merely keep their usual hours as less than a day, so they keep a guild active.
 */
const isActive = ({ members }: ReturnType<typeof requireGuild>) =>
  [...members.keys()].some((id) => offlineMs(id) < INACTIVE_AFTER_MS);

on(MsgId.C2S_253, ({ role }, { intValue: onlyActive, strValue }) => {
  // An empty search word matches every guild, because every name includes the empty string.
  const word = strValue.trim().toLowerCase();
  const found = [...guilds.values()].filter(
    (guild) => guild.name.toLowerCase().includes(word) && (!onlyActive || isActive(guild)),
  );
  // Highest level first; guilds of the same level keep their order in the map.
  return { list: found.toSorted((a, b) => b.lv - a.lv).map((guild) => describeInList(role, guild)) };
});

on(MsgId.C2S_231, ({ role }, { str }) => foundByPlayer(role, str.trim()));
on(MsgId.C2S_232, ({ role }, { strValue }) => joinOrApply(role, findGuild(strValue)));
// Only 1 accepts; any other number declines.
on(MsgId.C2S_254, ({ role }, { intValue, strValue }) => answerInvitation(role, findGuild(strValue), intValue === 1));

const sendInvitations = (role: Role): void => {
  // Ids of guilds that no longer exist are dropped.
  const list = [...(invitations.get(role.id)?.keys() ?? [])].flatMap((id) => guilds.get(id) ?? []);
  // Sent even when empty, because the client has to lose invitations that have gone. The second
  // message follows only if there is something to answer.
  role.player?.push(MsgId.S2C_255, { list: list.map((guild) => describeInList(role, guild)) });
  if (list.length) role.player?.push(MsgId.S2C_257);
};
characterEvents.becomesReady.add('invitations', sendInvitations);
// Removes the invitations to a guild that was deleted.
guildMoments.leaves.add('invitations', ({ id, members }) => {
  // Goes on only when the last member has left.
  if (members.size) return;
  // delete returns true only where there was an invitation, so nobody else gets a new list.
  for (const role of charactersInPlay()) if (invitations.get(role.id)?.delete(id)) sendInvitations(role);
});

on(MsgId.C2S_256, ({ role }, { str }) => {
  const other = requireRole(str);
  // A refusal here skips the push below. The microtask lets the current handler finish before the
  // invited player is told.
  inviteToGuild(requireRight(role, 256), role, other);
  queueMicrotask(() => sendInvitations(other));
});

// Members of the guild

on(MsgId.C2S_240, (_player, { strValue }) => describeRoster(findGuild(strValue)));
on(MsgId.C2S_248, ({ role }) => leaveGuild(role));

/** Whether an entry belongs to the log of the guild bank, which is shown separately. */
const isBankEvent = (type: number) => type >= GuildEvent.GEAR_GIVEN;
// 1 asks for the log of the bank, any other number for the rest. The split relies on the order of
// GuildEvent: an ordinary event numbered after GEAR_GIVEN would turn up in the bank's log.
on(MsgId.C2S_263, ({ role }, { it }) => ({
  list: (guildOf(role)?.diary ?? []).filter(({ type }) => isBankEvent(type) === (it === 1)),
}));

on(MsgId.C2S_279, (_player, { str }) => describeAccountOf(requireRole(str)));

// Leading the guild

on(MsgId.C2S_237, ({ role }, { strValue }) => writeNotice(role, strValue));
on(MsgId.C2S_238, ({ role }) => {
  // The money is read after the payment, so the client gets what is left.
  const { money } = raiseLevel(role);
  return { intValue: 1, strValue: `${money}` };
});
on(MsgId.C2S_241, ({ role }, { strValue, intValue }) => changeRank(role, strValue, intValue));
on(MsgId.C2S_243, ({ role }, { strValue }) => expelMember(role, strValue));
on(MsgId.C2S_245, ({ role }, { str1 }) => handOverLeadership(role, str1));
on(MsgId.C2S_247, ({ role }) => {
  replaceAbsentLeader(role);
  // Reached only if nothing was refused, so the sender is the new leader.
  return { str: role.id };
});
on(MsgId.C2S_249, ({ role }, { it1, it2 }) => {
  setJoinTerms(role, it1, it2);
  return { it1, it2 };
});
// A member without the right gets an empty list here instead of a refusal.
on(MsgId.C2S_250, ({ role }) => ({ list: applicantsFor(role) }));
// The field called id is a switch: 0 accepts the applicants whose ids are in strs, any other
// number rejects them. The same right covers both.
on(MsgId.C2S_251, ({ role }, { id: isRejected, strs }) => {
  const guild = requireRight(role, 251);
  if (isRejected) rejectApplicants(guild, strs);
  else acceptApplicants(guild, strs);
});
