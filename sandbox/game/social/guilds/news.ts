import { type AnswerGiven, type AnswerId, MsgId } from '../../../../src/net/message-proto.ts';
import { moments } from '../../characters/moments.ts';
import { oneForEach } from '../../characters/one-for-each.ts';
import type { Role } from '../../characters/role.ts';
import { clocks } from '../../world/world.ts';
import { played } from '../people.ts';
import { describeGuild, describeOwn } from './describe.ts';
import { type Guild, Job } from './guild.ts';
import { guildMoments, guildOf, memberOf } from './guilds.ts';

/** Milliseconds between two times that members hear of what others have done: each time they ask for their lists anew. */
const PAUSE = 2000;

type Told = Record<string, string | number>;

/** What each player has heard of his guild last. */
const heard = oneForEach((_role: Role): { guild?: Guild; told: Told } => ({ told: {} }));

export const describeTo = (role: Role, guild: Guild): Told => ({ ...describeGuild(guild), ...describeOwn(role) });

/** He has just been told all of it. */
export function noteTold(role: Role, guild: Guild): void {
  Object.assign(heard(role), { guild, told: describeTo(role, guild) });
}

/** Only what has changed: a level that is told again would be a new one. */
function tellNews(role: Role, guild: Guild): void {
  const known = heard(role);
  if (known.guild !== guild) return;
  const now = describeTo(role, guild);
  const news = Object.entries(now).filter(([key, value]) => known.told[key] !== value);
  known.told = now;
  if (news.length) role.player?.push(MsgId.S2C_234, Object.fromEntries(news));
}

/** After the answer that somebody may be waiting for. */
export function tellMembers<N extends AnswerId>(guild: Guild, id: N, body: AnswerGiven<N>): void {
  for (const role of played()) if (guildOf(role) === guild) queueMicrotask(() => role.player?.push(id, body));
}

/** To leader and officers. */
function tellApplicants(guild: Guild): void {
  const body = { it: guild.applicants.size };
  for (const role of played())
    if (guildOf(role) === guild && memberOf(role)!.job <= Job.OFFICER)
      queueMicrotask(() => role.player?.push(MsgId.S2C_235, body));
}

const changed = new Map<Guild, number>();
guildMoments.changes.add('news', (guild, doer) => {
  if (!changed.has(guild)) changed.set(guild, Date.now() + PAUSE);
  if (doer) queueMicrotask(() => tellNews(doer, guild));
});
clocks.add('guilds', (now) => {
  for (const [guild, due] of changed) {
    if (now < due) continue;
    changed.delete(guild);
    for (const role of played()) if (guildOf(role) === guild) tellNews(role, guild);
  }
});

guildMoments.applies.add('news', tellApplicants);
guildMoments.appoints.add('news', (guild, { id, job }) => {
  tellMembers(guild, MsgId.S2C_236, { id, rank: job });
  const role = played().find((one) => one.id === id);
  if (role) queueMicrotask(() => role.player?.push(MsgId.S2C_242, { it: job }));
  tellApplicants(guild);
});
moments.isReady.add('guilds', (role) => {
  const guild = guildOf(role);
  if (guild && memberOf(role)!.job <= Job.OFFICER) role.player?.push(MsgId.S2C_235, { it: guild.applicants.size });
});
