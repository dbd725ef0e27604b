import type { SkillDataRow } from '../../../src/combat/skills/skill-table.ts';
import { SkillStatus } from '../../../src/core/constants/codes.ts';
import { strike } from './deeds.ts';
import type { Fighter } from './fighter.ts';
import { tellCast } from './telling.ts';

/** `source` of what goes on by itself. */
const BUFF = 2;

/** Harms somebody without a swing. All hear it from him: whoever is to blame may be far away, or dead. */
export function scorch(target: Fighter, row: SkillDataRow, culprit: Fighter, now: number): void {
  const hits = strike({ caster: culprit, row, targets: [target], now });
  tellCast({ caster: target, row, status: SkillStatus.Normal, target, hits, source: BUFF, now });
}
