import { endBuff, giveBuff, hasBuff } from '../../combat/buffs.ts';
import { isMonster } from '../../combat/fighter.ts';
import type { Run } from '../runs/run.ts';

const RAGE = 'last_breath';
/** The part of their health. */
const LITTLE = 1 / 5;

/** Monsters rage when they have little health left, and calm down when somebody heals them. */
export function lastBreath({ region }: Run, now: number): void {
  for (const one of region.beings) {
    if (!isMonster(one) || one.isDead) continue;
    const isLow = one.hp < one.maxHp * LITTLE;
    if (isLow && !hasBuff(one, RAGE)) giveBuff(one, RAGE, undefined, one, { now });
    else if (!isLow) endBuff(one, RAGE, now);
  }
}
