import { endBuff, giveBuff, hasBuff } from '../../combat/buffs.ts';
import { isMonster } from '../../combat/fighter.ts';
import type { Run } from '../runs/run.ts';

const RAGE_BUFF = 'last_breath';
/** Share of health below which monsters rage. */
const RAGE_BELOW_HEALTH = 1 / 5;

/** Rule "rage": monsters with little health rage, and calm down after a heal. */
export function enrageWeakMonsters({ region }: Run, now: number): void {
  for (const one of region.beings) {
    if (!isMonster(one) || one.isDead) continue;
    const isLow = one.hp < one.maxHp * RAGE_BELOW_HEALTH;
    if (isLow && !hasBuff(one, RAGE_BUFF)) giveBuff(one, RAGE_BUFF, undefined, one, { now });
    else if (!isLow) endBuff(one, RAGE_BUFF, now);
  }
}
