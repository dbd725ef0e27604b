import { MsgId } from '../../../../src/net/message-proto.ts';
import { gainsOfGuildSkill, guildSkillAt } from '../../../tables/guild-skills.ts';
import { oneForEach } from '../../characters/one-for-each.ts';
import { Role } from '../../characters/role.ts';
import { refresh, strengthSources } from '../../characters/strength.ts';
import { withPower } from '../../growth/power.ts';
import { bagsOf } from '../../items/bags.ts';
import { on } from '../../server/handlers.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import type { Guild } from './guild.ts';
import { bornRole, guildMoments, guildOf, hisGuild } from './guilds.ts';

const UNKNOWN = addReason(11342, 'Nobody in the guild can teach you that.');
const TOO_SMALL = addReason(11343, 'The guild needs a higher level for that.');

/** What somebody has learned, by skill. It stays with him, and rests while he has no guild. */
const learnedBy = oneForEach((_role: Role) => new Map<string, number>());

/** With the first level of a skill he learns it. */
export function learn(role: Role, id: string): number {
  const guild = hisGuild(role);
  const skills = learnedBy(role);
  const lv = (skills.get(id) ?? 0) + 1;
  const row = guildSkillAt(id, lv) ?? refuse(UNKNOWN);
  if (guild.lv < row.guildLv || lv > guild.level.skillLv) refuse(TOO_SMALL);
  bagsOf(role).pay({ net_guild_gongxian: row.cost });
  skills.set(id, lv);
  refresh(role);
  return lv;
}

on(MsgId.C2S_262, ({ role }, { str }) => ({ intValue: learn(role, str), strValue: str }));
on(MsgId.C2S_266, ({ role }) => ({
  list: Array.from(learnedBy(role), ([strValue, intValue]) => ({ intValue, strValue })),
}));

/** The guild itself makes its members healthier. */
strengthSources.push((owner) => {
  const guild = owner instanceof Role && guildOf(owner);
  return guild ? withPower([['hpVal', guild.level.hp]]) : [];
});
strengthSources.push((owner) => {
  if (!(owner instanceof Role && guildOf(owner))) return [];
  const rows = Array.from(learnedBy(owner), ([id, lv]) => guildSkillAt(id, lv)!);
  return withPower(rows.flatMap((row) => gainsOfGuildSkill(row, owner.vocation)));
});

function strengthen(id: string): void {
  const role = bornRole(id);
  if (role) refresh(role);
}
guildMoments.joins.add('strength', (_guild, id) => strengthen(id));
guildMoments.leaves.add('strength', (_guild, id) => strengthen(id));

/** Its level when they were told of it last. */
const levels = new WeakMap<Guild, number>();
guildMoments.changes.add('strength', (guild) => {
  if (levels.get(guild) === guild.lv) return;
  levels.set(guild, guild.lv);
  for (const id of guild.members.keys()) strengthen(id);
});
