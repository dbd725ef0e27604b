import { Attack_Result, SkillStatus } from '../../../../src/core/constants/codes.ts';
import { milk } from '../../../tables/boss-skills.ts';
import type { Monster } from '../../world/beings/monsters.ts';
import { reportCast } from '../report-cast.ts';
import type { Boss } from './boss.ts';

/** Restores a share of the boss's health. Players see the healing fly from the monster `by` to the boss. */
export function healBoss(boss: Boss, part: number, by: Monster, now: number): void {
  const curHp = Math.min(boss.maxHp, Math.round(boss.hp + boss.maxHp * part));
  boss.setHealth(curHp);
  const hits = [{ id: boss.id, status: 1, attackResult: Attack_Result.SUCCESS, curHp }];
  reportCast({ caster: by, row: milk, status: SkillStatus.Normal, target: boss, hits, now });
}
