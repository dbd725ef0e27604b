import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { donations } from '../../../tables/guild.ts';
import { oneForEach } from '../../characters/one-for-each.ts';
import type { Role } from '../../characters/role.ts';
import { bagsOf } from '../../items/bags.ts';
import { on } from '../../server/handlers.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { findCharacter, simulatedPlayerOf } from '../simulated-players.ts';
import { nameOf } from '../talk/play-scene.ts';
import { donationsToday } from './describe.ts';
import { type Guild, GuildEvent } from './guild.ts';
import { addContribution, guildMoments, memberOf, requireGuild } from './guilds.ts';

const DONE = addReason(11340, "You can't donate more of this today.");
const USELESS = addReason(11341, 'The guild has no use for that.');

/** Currency of each kind of donation, and its name in the guild log. */
const currencies = [
  { id: NET_ATT.net_bind_money, name: 'Bound Gold' },
  { id: NET_ATT.net_bind_gold, name: 'Bound Diamonds' },
] as const;

/** Number of donations that the list shows. */
const MAX_DONATIONS_LISTED = 50;

interface Donation {
  strValue: string;
  intValue: number;
  intValue2: number;
}
/** Latest donations to each guild, the last one at the end. */
const donationsTo = oneForEach((_guild: Guild): Donation[] => []);

/** Returns how many donations of this kind the character can still make today. */
export const donationsLeft = (role: Role, kind: number): number =>
  Math.max(0, donations[kind]!.everyCount - donationsToday(role, kind).count);

/** Donates gold (`kind` 0) or diamonds (1) to the guild. */
export function donate(role: Role, kind: number): void {
  const guild = requireGuild(role);
  const row = donations[kind] ?? refuse(USELESS);
  const { id, name } = currencies[kind]!;
  if (!donationsLeft(role, kind)) refuse(DONE);
  bagsOf(role).change((draft) => {
    // Simulated players first get the money that they donate.
    if (simulatedPlayerOf(role.id)) draft.earn(role, `${id}`, row.count);
    draft.spend(role, `${id}`, row.count);
  });
  donationsToday(role, kind).count++;
  memberOf(role)!.donations++;
  addContribution(role, row.contribute);
  guild.money += row.money;
  guild.addLogEntry(GuildEvent.DONATED, nameOf(role), `${row.count}`, name, `${row.contribute}`);
  const list = donationsTo(guild);
  list.push({ strValue: role.record.name, intValue: row.count, intValue2: id });
  list.splice(0, list.length - MAX_DONATIONS_LISTED);
  guildMoments.changes.tell(guild, role);
}

on(MsgId.C2S_239, ({ role }, { it }) =>
  donate(
    role,
    currencies.findIndex(({ id }) => id === it),
  ),
);

on(MsgId.C2S_258, ({ role }) => ({
  count: currencies.map(({ id }, kind) => ({ it1: id, it2: donationsLeft(role, kind) })),
  list: donationsTo(requireGuild(role)),
}));

/** Returns each member's contribution since the member has joined. */
on(MsgId.C2S_259, ({ role }) => ({
  list: [...requireGuild(role).members.values()].flatMap(({ id, given }) => {
    const donor = given ? findCharacter(id) : undefined;
    return donor ? [{ strValue: donor.record.name, strValue2: `${given}` }] : [];
  }),
}));
