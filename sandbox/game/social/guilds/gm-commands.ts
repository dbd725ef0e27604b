/*
 * Adds world commands that put a character into a guild with a chosen job, or set the guild's
 * funds, level and applicants for trying things out. They change the guild directly, without the
 * costs of normal play. Changed funds and levels are then announced through
 * `guildMoments.changes`, while a changed membership is sent to the player as messages.
 */
import { MsgId } from '../../../../src/net/message-proto.ts';
import type { Role } from '../../characters/role.ts';
import { pickRandom, shuffled } from '../../items/random.ts';
import { addWorldCommand } from '../../world/gm-commands.ts';
import { isOnline, simulatedPlayerOf, simulatedPlayers } from '../simulated-players.ts';
import { Job } from './guild.ts';
import { addMember, guildMoments, guildOf, guilds, memberOf, removeMember, requireGuild, setRank } from './guilds.ts';
import { endWait, joinOrApply } from './joining.ts';
import { describeOwnGuild } from './requests.ts';
import { hasRight } from './rights.ts';

const desc = 'Your job, 1 to 4, and a guild such as Lanternwatch; 0: you are in none, and needn’t wait';
addWorldCommand('guild', 'Guild', desc, ({ role }, [job, name]) => {
  changeGuild(role, Number(job), name);
  // Only a character with the right to see applicants gets their number; for others it is 0.
  const { size = 0 } = hasRight(role, MsgId.C2S_251) ? requireGuild(role).applicants : {};
  // The messages wait until the running code has finished. The guild is described only then, but
  // the number of applicants was already read above.
  queueMicrotask(() => {
    role.player?.pushAny(MsgId.S2C_233, describeOwnGuild(role));
    role.player?.push(MsgId.S2C_235, { it: size });
  });
});

function changeGuild(role: Role, rank: number, name?: string): void {
  const before = guildOf(role);
  if (before) {
    // A leader hands the guild to the first other member before leaving. One who is alone has
    // nobody to hand it to.
    if (before.leader.id === role.id && before.members.size > 1)
      setRank(before, [...before.members.values()].find(({ id }) => id !== role.id)!, Job.LEADER);
    removeMember(before, role.id);
  }
  endWait(role);
  // The named guild comes first, then the previous one, then a random one. An unknown name
  // therefore leads back to the previous guild.
  const guild = [...guilds.values()].find((one) => one.name === name) ?? before ?? pickRandom([...guilds.values()]);
  if (!rank) return;
  // If the guild is full, a simulated member leaves.
  if (guild.isFull) removeMember(guild, [...guild.members.keys()].findLast(simulatedPlayerOf)!);
  // The old leader is demoted before the new one is added, so that there aren't two.
  if (rank === Job.LEADER) setRank(guild, guild.leader, Job.OFFICER);
  addMember(guild, role.id, rank);
}

addWorldCommand('funds', 'Guild funds', 'So much your guild has', ({ role }, [amount]) => {
  const guild = guildOf(role);
  if (!guild) return;
  // Text that isn't a number and negative amounts both become 0.
  guild.money = Math.max(0, Number(amount) || 0);
  guildMoments.changes.tell(guild, role);
});

addWorldCommand('guildlv', 'Guild level', 'From 1 to 10', ({ role }, [lv]) => {
  const guild = guildOf(role);
  if (!guild) return;
  // Keeps the level between 1 and 10: 15 becomes 10, and 0 or text becomes 1.
  guild.lv = Math.min(10, Math.max(1, Number(lv) || 1));
  guildMoments.changes.tell(guild, role);
});

addWorldCommand('applicants', 'Applicants', 'So many would like to join your guild', ({ role }, [count]) => {
  const guild = guildOf(role);
  if (!guild || !memberOf(role)) return;
  // Shuffled, so that repeated commands bring different applicants. Only those who are online,
  // without a guild and of sufficient level are considered.
  const loners = shuffled(simulatedPlayers()).filter(
    (one) => one.lv >= guild.limitLv && !guildOf(one) && isOnline(one),
  );
  for (const { role: loner } of loners.slice(0, Number(count) || 1)) joinOrApply(loner, guild);
});
