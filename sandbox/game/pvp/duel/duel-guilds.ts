/*
 * Links guilds to their duel records, for the home server's guilds and for simulated ones of other
 * servers. Everything that changes a duel relies on duelGuildOf giving the same record for the
 * same guild, since points, entrants and stars live only there.
 */
import { hash } from '../../../art/draw/random.ts';
import { oneForEach } from '../../characters/one-for-each.ts';
import type { Role } from '../../characters/role.ts';
import { Guild, Job } from '../../social/guilds/guild.ts';
import { guildMoments, guilds, requireGuild } from '../../social/guilds/guilds.ts';
import { ALLIED_SERVERS, alliedPlayers, HOME_SERVER } from '../../social/simulated-players.ts';
import { DuelGuild, type Entrant } from './duel-guild.ts';

const foreignNames = [
  'The Long Spoons',
  'Tidewatch',
  'Iron Sparrows',
  'Velvet Anchors',
  'The Ninth Bell',
  'Salt and Pepper',
  'Hollow Drum',
  'Not the Bees',
];

/** Simulated guilds of other servers, two from each server. */
const foreignGuilds = foreignNames.map((name, i) => {
  const serverId = ALLIED_SERVERS[i >> 1]!;
  const guild = new Guild(`${serverId}g${(i % 2) + 1}`, name);
  guild.lv = 4 + (hash(name) % 5);
  // The parity of a player's index splits each server between its two guilds, so nobody is in
  // both. After sorting by level, the strongest becomes leader and the second officer.
  const members = alliedPlayers
    .filter((one) => one.serverId === serverId && one.index % 2 === i % 2)
    .toSorted((a, b) => b.lv - a.lv);
  for (const [place, { id }] of members.entries())
    guild.members.set(id, { id, job: [Job.LEADER, Job.OFFICER][place] ?? Job.MEMBER, given: 0, week: 0, donations: 0 });
  return new DuelGuild(guild, serverId);
});

export const duelGuildOf = oneForEach((guild: Guild) => new DuelGuild(guild, HOME_SERVER));

export const allDuelGuilds = (): DuelGuild[] => [...Array.from(guilds.values(), duelGuildOf), ...foreignGuilds];

export const ownDuelGuild = (role: Role): DuelGuild => duelGuildOf(requireGuild(role));

export const allEntrants = (): Entrant[] => allDuelGuilds().flatMap((band) => [...band.entrants.values()]);

// The guild keeps the stars of a member who leaves.
guildMoments.leaves.add('guild duel', (guild, id) => {
  const band = duelGuildOf(guild);
  // Deleting the entrant alone would leave the id in the formation and keep that position
  // occupied.
  band.entrants.delete(id);
  band.removeFromJob(id);
});
