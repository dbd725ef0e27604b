import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { donations } from '../../../tables/guild.ts';
import { oneForEach } from '../../characters/one-for-each.ts';
import type { Role } from '../../characters/role.ts';
import { bagsOf } from '../../items/bags.ts';
import { on } from '../../server/handlers.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { personOf, somebody } from '../people.ts';
import { nameOf } from '../talk/stage.ts';
import { donationsToday } from './describe.ts';
import { Event, type Guild } from './guild.ts';
import { contribute, guildMoments, hisGuild, memberOf } from './guilds.ts';

const DONE = addReason(11340, "You can't donate more of this today.");
const USELESS = addReason(11341, 'The guild has no use for that.');

/** What each kind of donation is paid with, and what the diary calls it. */
const currencies = [
  { id: NET_ATT.net_bind_money, name: 'Bound Gold' },
  { id: NET_ATT.net_bind_gold, name: 'Bound Diamonds' },
] as const;

/** So many donations are remembered. */
const KEPT = 50;

interface Donation {
  strValue: string;
  intValue: number;
  intValue2: number;
}
/** The last one at the end. */
const records = oneForEach((_guild: Guild): Donation[] => []);

/** How often he can still give something of that kind today. */
export const donationsLeft = (role: Role, kind: number): number =>
  Math.max(0, donations[kind]!.everyCount - donationsToday(role, kind).count);

/** He gives gold (0) or diamonds (1). */
export function donate(role: Role, kind: number): void {
  const guild = hisGuild(role);
  const row = donations[kind] ?? refuse(USELESS);
  const { id, name } = currencies[kind]!;
  if (!donationsLeft(role, kind)) refuse(DONE);
  bagsOf(role).change((draft) => {
    // People have earned it where nobody looks.
    if (personOf(role.id)) draft.earn(role, `${id}`, row.count);
    draft.spend(role, `${id}`, row.count);
  });
  donationsToday(role, kind).count++;
  memberOf(role)!.donations++;
  contribute(role, row.contribute);
  guild.money += row.money;
  guild.write(Event.DONATED, nameOf(role), `${row.count}`, name, `${row.contribute}`);
  const list = records(guild);
  list.push({ strValue: role.record.name, intValue: row.count, intValue2: id });
  list.splice(0, list.length - KEPT);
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
  list: records(hisGuild(role)),
}));

/** What each member has given since he came. */
on(MsgId.C2S_259, ({ role }) => ({
  list: [...hisGuild(role).members.values()].flatMap(({ id, given }) => {
    const donor = given ? somebody(id) : undefined;
    return donor ? [{ strValue: donor.record.name, strValue2: `${given}` }] : [];
  }),
}));
