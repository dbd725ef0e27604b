import { type AnswerId, MsgId, type PartialAnswerBody } from '../../../../src/net/message-proto.ts';
import { characterEvents } from '../../characters/events.ts';
import { oneForEach } from '../../characters/one-for-each.ts';
import type { Role } from '../../characters/role.ts';
import { worldUpdates } from '../../world/world.ts';
import { charactersInPlay } from '../simulated-players.ts';
import { describeGuild, describeOwn } from './describe.ts';
import { type Guild, Job } from './guild.ts';
import { guildMoments, guildOf, memberOf } from './guilds.ts';

/**
 * Milliseconds between two messages about what other members have done. After each message, clients request their lists
 * again.
 */
const UPDATE_INTERVAL_MS = 2000;

type GuildData = Record<string, string | number>;

/** Guild data that each player was last sent. */
const lastSentTo = oneForEach((_role: Role): { guild?: Guild; told: GuildData } => ({ told: {} }));

export const describeGuildFor = (role: Role, guild: Guild): GuildData => ({
  ...describeGuild(guild),
  ...describeOwn(role),
});

/** Records that the player has just been sent all guild data. */
export function markSent(role: Role, guild: Guild): void {
  Object.assign(lastSentTo(role), { guild, told: describeGuildFor(role, guild) });
}

/** Sends only the guild data that has changed: clients show any level that they are sent as a new level. */
function sendChanges(role: Role, guild: Guild): void {
  const known = lastSentTo(role);
  if (known.guild !== guild) return;
  const now = describeGuildFor(role, guild);
  const news = Object.entries(now).filter(([key, value]) => known.told[key] !== value);
  known.told = now;
  if (news.length) role.player?.push(MsgId.S2C_234, Object.fromEntries(news));
}

/** Sends a message to all online members, after the answer to a request. */
export function sendToMembers<N extends AnswerId>(guild: Guild, id: N, body: PartialAnswerBody<N>): void {
  for (const role of charactersInPlay()) if (guildOf(role) === guild) queueMicrotask(() => role.player?.push(id, body));
}

/** Sends the number of applicants to the leader and the officers. */
function sendApplicantCount(guild: Guild): void {
  const body = { it: guild.applicants.size };
  for (const role of charactersInPlay())
    if (guildOf(role) === guild && memberOf(role)!.job <= Job.OFFICER)
      queueMicrotask(() => role.player?.push(MsgId.S2C_235, body));
}

const updatesDueAt = new Map<Guild, number>();
guildMoments.changes.add('news', (guild, doer) => {
  if (!updatesDueAt.has(guild)) updatesDueAt.set(guild, Date.now() + UPDATE_INTERVAL_MS);
  if (doer) queueMicrotask(() => sendChanges(doer, guild));
});
worldUpdates.add('guilds', (now) => {
  for (const [guild, due] of updatesDueAt) {
    if (now < due) continue;
    updatesDueAt.delete(guild);
    for (const role of charactersInPlay()) if (guildOf(role) === guild) sendChanges(role, guild);
  }
});

guildMoments.applies.add('news', sendApplicantCount);
guildMoments.appoints.add('news', (guild, { id, job }) => {
  sendToMembers(guild, MsgId.S2C_236, { id, rank: job });
  const role = charactersInPlay().find((one) => one.id === id);
  if (role) queueMicrotask(() => role.player?.push(MsgId.S2C_242, { it: job }));
  sendApplicantCount(guild);
});
characterEvents.becomesReady.add('guilds', (role) => {
  const guild = guildOf(role);
  if (guild && memberOf(role)!.job <= Job.OFFICER) role.player?.push(MsgId.S2C_235, { it: guild.applicants.size });
});
