import type { SkillDataRow } from '../../../src/combat/skills/skill-table.ts';
import { SkillStatus } from '../../../src/core/constants/codes.ts';
import { applySkill } from './apply-skill.ts';
import type { Fighter } from './fighter.ts';
import { reportCast } from './report-cast.ts';

/** `source` in message 111 of a hit that comes from a buff. */
const BUFF_SOURCE = 2;

/**
 * Damages a fighter without a visible attack. The message names the target as the caster: the real caster may be out of
 * sight, or dead.
 */
export function damageWithoutAttack(target: Fighter, row: SkillDataRow, culprit: Fighter, now: number): void {
  const hits = applySkill({ caster: culprit, row, targets: [target], now });
  reportCast({ caster: target, row, status: SkillStatus.Normal, target, hits, source: BUFF_SOURCE, now });
}
