/*
 * Runs a cast whose victim is settled when it ends: the start is announced on the first target,
 * but the blow falls on whoever boss.victim names then. The returned function is true while the
 * cast goes on and false once it is broken or done.
 */
import type { SkillDataRow } from '../../../../src/combat/skills/skill-table.ts';
import { SkillStatus } from '../../../../src/core/constants/codes.ts';
import { WEIGHT } from '../../../tables/dungeons/tricks.ts';
import { endBuff } from '../buffs.ts';
import { strike } from '../deeds.ts';
import type { Fighter } from '../fighter.ts';
import { tellCast } from '../telling.ts';
import type { Spell } from '../temper.ts';
import type { Boss } from './boss.ts';

/** Falls on whoever he minds most by then: somebody fresh can bear it. */
export function weigh(boss: Boss, row: SkillDataRow, first: Fighter, now: number): Spell {
  const { castingTime } = row;
  const tell = (status: number, target: Fighter, hits: ReturnType<typeof strike>, at: number) =>
    tellCast({ caster: boss, row, status, castingTime, target, hits, now: at });
  tell(SkillStatus.StartSing, first, [], now);
  return (at, isBroken) => {
    if (isBroken || at < now + castingTime) return !isBroken;
    const victim = boss.victim(at);
    if (!victim) return false;
    tell(SkillStatus.EndSing, victim, strike({ caster: boss, row, targets: [victim], now: at }), at);
    // Comes after the strike, so the buff is still there while the blow is worked out.
    endBuff(victim, WEIGHT, at);
    return false;
  };
}
