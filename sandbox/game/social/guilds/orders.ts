/*
 * Adds tryouts that put a character straight into a guild situation: a given rank, funds, level or
 * number of applicants. They set values directly instead of going through the usual requests, and
 * the typed words are turned into numbers here. Where a guild's own data is altered, guildMoments
 * is told so that listeners can pass it on.
 */
import { MsgId } from '../../../../src/net/message-proto.ts';
import type { Role } from '../../characters/role.ts';
import { pick, shuffled } from '../../items/luck.ts';
import { addTryout } from '../../world/tryouts.ts';
import { isOnline, people, personOf } from '../people.ts';
import { Job } from './guild.ts';
import { admit, appoint, guildMoments, guildOf, guilds, hisGuild, memberOf, release } from './guilds.ts';
import { join, pardon } from './joining.ts';
import { tellOwn } from './requests.ts';
import { mayDo } from './rights.ts';

const desc = 'Your job, 1 to 4, and a guild such as Lanternwatch; 0: you are in none, and needn’t wait';
addTryout('guild', 'Guild', desc, ({ role }, [job, name]) => {
  change(role, Number(job), name);
  // Without the right to answer applicants, the empty object makes the size fall back to 0.
  const { size = 0 } = mayDo(role, MsgId.C2S_251) ? hisGuild(role).applicants : {};
  queueMicrotask(() => {
    role.player?.tell(MsgId.S2C_233, tellOwn(role));
    role.player?.push(MsgId.S2C_235, { it: size });
  });
});

function change(role: Role, rank: number, name?: string): void {
  const before = guildOf(role);
  if (before) {
    // A leader who isn't alone hands the lead to the first other member, so that the guild isn't
    // left without one.
    if (before.leader.id === role.id && before.members.size > 1)
      appoint(before, [...before.members.values()].find(({ id }) => id !== role.id)!, Job.LEADER);
    release(before, role.id);
  }
  pardon(role);
  // An exact name wins, then the guild just left, then a random one.
  const guild = [...guilds.values()].find((one) => one.name === name) ?? before ?? pick([...guilds.values()]);
  // Rank 0, or a word that isn't a number, stops here, when the old guild has already been left.
  if (!rank) return;
  // Somebody who lives here gives him his place.
  if (guild.isFull) release(guild, [...guild.members.keys()].findLast(personOf)!);
  // Makes way first, so that there are never two leaders.
  if (rank === Job.LEADER) appoint(guild, guild.leader, Job.OFFICER);
  admit(guild, role.id, rank);
}

addTryout('funds', 'Guild funds', 'So much your guild has', ({ role }, [amount]) => {
  const guild = guildOf(role);
  if (!guild) return;
  // "250" gives 250, while "-5" and "abc" both give 0.
  guild.money = Math.max(0, Number(amount) || 0);
  guildMoments.changes.tell(guild, role);
});

addTryout('guildlv', 'Guild level', 'From 1 to 10', ({ role }, [lv]) => {
  const guild = guildOf(role);
  if (!guild) return;
  // "15" becomes 10; "0" and "-3" become 1.
  guild.lv = Math.min(10, Math.max(1, Number(lv) || 1));
  guildMoments.changes.tell(guild, role);
});

addTryout('applicants', 'Applicants', 'So many would like to join your guild', ({ role }, [count]) => {
  const guild = guildOf(role);
  if (!guild || !memberOf(role)) return;
  const loners = shuffled(people()).filter((one) => one.lv >= guild.limitLv && !guildOf(one) && isOnline(one));
  // Takes one if the count is 0 or no number, and fewer than asked if there aren't enough
  // candidates.
  for (const { role: loner } of loners.slice(0, Number(count) || 1)) join(loner, guild);
});
