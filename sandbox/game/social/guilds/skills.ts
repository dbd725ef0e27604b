import { MsgId } from '../../../../src/net/message-proto.ts';
import { gainsOfGuildSkill, guildSkillAt } from '../../../tables/guild-skills.ts';
import { oneForEach } from '../../characters/one-for-each.ts';
import { Role } from '../../characters/role.ts';
import { refreshStrength, strengthSources } from '../../characters/strength.ts';
import { withPower } from '../../growth/power.ts';
import { bagsOf } from '../../items/bags.ts';
import { on } from '../../server/handlers.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import type { Guild } from './guild.ts';
import { existingRole, guildMoments, guildOf, requireGuild } from './guilds.ts';

const UNKNOWN = addReason(11342, 'Nobody in the guild can teach you that.');
const TOO_SMALL = addReason(11343, 'The guild needs a higher level for that.');

/** Levels of the guild skills that a character has learned. They have no effect while the character is in no guild. */
const guildSkillsOf = oneForEach((_role: Role) => new Map<string, number>());

/** Learns a guild skill or raises its level, and returns the new level. */
export function learnGuildSkill(role: Role, id: string): number {
  const guild = requireGuild(role);
  const skills = guildSkillsOf(role);
  const lv = (skills.get(id) ?? 0) + 1;
  const row = guildSkillAt(id, lv) ?? refuse(UNKNOWN);
  if (guild.lv < row.guildLv || lv > guild.level.skillLv) refuse(TOO_SMALL);
  bagsOf(role).pay({ net_guild_gongxian: row.cost });
  skills.set(id, lv);
  refreshStrength(role);
  return lv;
}

on(MsgId.C2S_262, ({ role }, { str }) => ({ intValue: learnGuildSkill(role, str), strValue: str }));
on(MsgId.C2S_266, ({ role }) => ({
  list: Array.from(guildSkillsOf(role), ([strValue, intValue]) => ({ intValue, strValue })),
}));

/** Adds the health that members get for the guild's level. */
strengthSources.push((owner) => {
  const guild = owner instanceof Role && guildOf(owner);
  return guild ? withPower([['hpVal', guild.level.hp]]) : [];
});
strengthSources.push((owner) => {
  if (!(owner instanceof Role && guildOf(owner))) return [];
  const rows = Array.from(guildSkillsOf(owner), ([id, lv]) => guildSkillAt(id, lv)!);
  return withPower(rows.flatMap((row) => gainsOfGuildSkill(row, owner.vocation)));
});

function refreshMember(id: string): void {
  const role = existingRole(id);
  if (role) refreshStrength(role);
}
guildMoments.joins.add('strength', (_guild, id) => refreshMember(id));
guildMoments.leaves.add('strength', (_guild, id) => refreshMember(id));

/** Level of each guild for which the members' stats were last calculated. */
const lastLevels = new WeakMap<Guild, number>();
guildMoments.changes.add('strength', (guild) => {
  if (lastLevels.get(guild) === guild.lv) return;
  lastLevels.set(guild, guild.lv);
  for (const id of guild.members.keys()) refreshMember(id);
});
