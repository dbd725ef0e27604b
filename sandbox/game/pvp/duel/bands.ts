/*
 * Supplies the band of each guild that can duel. Bands of other servers' guilds are built once,
 * when the module loads, while those of local guilds come from a lookup by guild, and the list of
 * bands joins both kinds. A member who leaves a guild also loses the sign-up and the job in its
 * band.
 */
import { hash } from '../../../art/draw/random.ts';
import { oneForEach } from '../../characters/one-for-each.ts';
import type { Role } from '../../characters/role.ts';
import { Guild, Job } from '../../social/guilds/guild.ts';
import { guildMoments, guilds, hisGuild } from '../../social/guilds/guilds.ts';
import { ALLIES, foreigners, HERE } from '../../social/people.ts';
import { Band, type Entrant } from './band.ts';

const names = [
  'The Long Spoons',
  'Tidewatch',
  'Iron Sparrows',
  'Velvet Anchors',
  'The Ninth Bell',
  'Salt and Pepper',
  'Hollow Drum',
  'Not the Bees',
];

/** Two guilds of each of the other servers. */
const foreign = names.map((name, i) => {
  // Two names in a row share a server: i = 5 gives ALLIES[2] and an id that ends in g2.
  const serverId = ALLIES[i >> 1]!;
  const guild = new Guild(`${serverId}g${(i % 2) + 1}`, name);
  guild.lv = 4 + (hash(name) % 5);
  const members = foreigners
    .filter((one) => one.serverId === serverId && one.index % 2 === i % 2)
    .toSorted((a, b) => b.lv - a.lv);
  // Members are sorted by level, so the highest becomes leader and the second officer.
  for (const [place, { id }] of members.entries())
    guild.members.set(id, { id, job: [Job.LEADER, Job.OFFICER][place] ?? Job.MEMBER, given: 0, week: 0, donations: 0 });
  return new Band(guild, serverId);
});

export const bandOf = oneForEach((guild: Guild) => new Band(guild, HERE));

export const bands = (): Band[] => [...Array.from(guilds.values(), bandOf), ...foreign];

export const hisBand = (role: Role): Band => bandOf(hisGuild(role));

export const entrants = (): Entrant[] => bands().flatMap((band) => [...band.entrants.values()]);

// His stars stay.
guildMoments.leaves.add('guild duel', (guild, id) => {
  const band = bandOf(guild);
  band.entrants.delete(id);
  band.dismiss(id);
});
