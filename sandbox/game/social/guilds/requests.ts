import { DAY } from '../../../../src/core/time/time-display.ts';
import type { Given } from '../../../../src/net/bodies.ts';
import { type Answers, MsgId } from '../../../../src/net/message-proto.ts';
import { moments } from '../../characters/moments.ts';
import type { Role } from '../../characters/role.ts';
import { on } from '../../server/handlers.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { played, somebody } from '../people.ts';
import {
  describeApplicants,
  describeGuild,
  describeInList,
  describeKin,
  describeOwn,
  describeRoster,
} from './describe.ts';
import { Event } from './guild.ts';
import { guildMoments, guildOf, guilds, hisGuild } from './guilds.ts';
import { answerInvitation, approve, findGuild, found, invitations, invite, join, leave, reject } from './joining.ts';
import { noteTold } from './news.ts';
import { awayFor } from './presence.ts';
import { mayDo, ruledBy } from './rights.ts';
import { expel, giveJob, handOver, impeach, raiseLevel, setTerms, writeNotice } from './ruling.ts';

const UNKNOWN = addReason(11323, 'This player no longer exists.');

const find = (id: string): Role => somebody(id) ?? refuse(UNKNOWN);

/** All that he knows of his guild; nothing when he has none. */
export function tellOwn(role: Role): Given<Answers[233]> {
  const guild = guildOf(role);
  if (!guild) return {};
  noteTold(role, guild);
  const { id: guildId, name: bangpaiName } = guild;
  return { guildId, bangpaiName, ...describeGuild(guild), ...describeOwn(role), list: applicantsFor(role) };
}
on(MsgId.C2S_233, ({ role }) => tellOwn(role));

/** Only who may decide of them sees them. */
const applicantsFor = (role: Role) => (mayDo(role, MsgId.C2S_251) ? describeApplicants(hisGuild(role)) : []);

// Finding one

/** A guild in which nobody has been for so long is asleep. */
const ASLEEP = 3 * DAY;
const isActive = ({ members }: ReturnType<typeof hisGuild>) => [...members.keys()].some((id) => awayFor(id) < ASLEEP);

on(MsgId.C2S_253, ({ role }, { intValue: onlyActive, strValue }) => {
  const word = strValue.trim().toLowerCase();
  const found = [...guilds.values()].filter(
    (guild) => guild.name.toLowerCase().includes(word) && (!onlyActive || isActive(guild)),
  );
  return { list: found.toSorted((a, b) => b.lv - a.lv).map((guild) => describeInList(role, guild)) };
});

on(MsgId.C2S_231, ({ role }, { str }) => found(role, str.trim()));
on(MsgId.C2S_232, ({ role }, { strValue }) => join(role, findGuild(strValue)));
on(MsgId.C2S_254, ({ role }, { intValue, strValue }) => answerInvitation(role, findGuild(strValue), intValue === 1));

const tellInvitations = (role: Role): void => {
  const list = [...(invitations.get(role.id)?.keys() ?? [])].flatMap((id) => guilds.get(id) ?? []);
  role.player?.push(MsgId.S2C_255, { list: list.map((guild) => describeInList(role, guild)) });
  if (list.length) role.player?.push(MsgId.S2C_257);
};
moments.isReady.add('invitations', tellInvitations);
// A guild that is gone invites nobody any more.
guildMoments.leaves.add('invitations', ({ id, members }) => {
  if (members.size) return;
  for (const role of played()) if (invitations.get(role.id)?.delete(id)) tellInvitations(role);
});

on(MsgId.C2S_256, ({ role }, { str }) => {
  const other = find(str);
  invite(ruledBy(role, 256), role, other);
  queueMicrotask(() => tellInvitations(other));
});

// In it

on(MsgId.C2S_240, (_player, { strValue }) => describeRoster(findGuild(strValue)));
on(MsgId.C2S_248, ({ role }) => leave(role));

/** The bank has lines of its own. */
const isOfBank = (type: number) => type >= Event.GEAR_GIVEN;
on(MsgId.C2S_263, ({ role }, { it }) => ({
  list: (guildOf(role)?.diary ?? []).filter(({ type }) => isOfBank(type) === (it === 1)),
}));

on(MsgId.C2S_279, (_player, { str }) => describeKin(find(str)));

// Ruling it

on(MsgId.C2S_237, ({ role }, { strValue }) => writeNotice(role, strValue));
on(MsgId.C2S_238, ({ role }) => {
  const { money } = raiseLevel(role);
  return { intValue: 1, strValue: `${money}` };
});
on(MsgId.C2S_241, ({ role }, { strValue, intValue }) => giveJob(role, strValue, intValue));
on(MsgId.C2S_243, ({ role }, { strValue }) => expel(role, strValue));
on(MsgId.C2S_245, ({ role }, { str1 }) => handOver(role, str1));
on(MsgId.C2S_247, ({ role }) => {
  impeach(role);
  return { str: role.id };
});
on(MsgId.C2S_249, ({ role }, { it1, it2 }) => {
  setTerms(role, it1, it2);
  return { it1, it2 };
});
on(MsgId.C2S_250, ({ role }) => ({ list: applicantsFor(role) }));
on(MsgId.C2S_251, ({ role }, { id: isRejected, strs }) => {
  const guild = ruledBy(role, 251);
  if (isRejected) reject(guild, strs);
  else approve(guild, strs);
});
