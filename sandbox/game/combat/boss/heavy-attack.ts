import type { SkillDataRow } from '../../../../src/combat/skills/skill-table.ts';
import { SkillStatus } from '../../../../src/core/constants/codes.ts';
import { WEIGHT } from '../../../tables/dungeons/team-moves.ts';
import { applySkill } from '../apply-skill.ts';
import { endBuff } from '../buffs.ts';
import type { Fighter } from '../fighter.ts';
import { reportCast } from '../report-cast.ts';
import type { Spell } from '../temper.ts';
import type { Boss } from './boss.ts';

/**
 * Hits the player whom the boss attacks when the cast ends. Until then, another guard with fewer stacks of the debuff
 * "weight" can take over the boss.
 */
export function heavyAttack(boss: Boss, row: SkillDataRow, first: Fighter, now: number): Spell {
  const { castingTime } = row;
  const tell = (status: number, target: Fighter, hits: ReturnType<typeof applySkill>, at: number) =>
    reportCast({ caster: boss, row, status, castingTime, target, hits, now: at });
  tell(SkillStatus.StartSing, first, [], now);
  return (at, isBroken) => {
    if (isBroken || at < now + castingTime) return !isBroken;
    const victim = boss.currentTarget(at);
    if (!victim) return false;
    tell(SkillStatus.EndSing, victim, applySkill({ caster: boss, row, targets: [victim], now: at }), at);
    endBuff(victim, WEIGHT, at);
    return false;
  };
}
