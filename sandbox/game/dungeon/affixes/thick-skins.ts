/*
 * Raises the health of living monsters other than bosses, with the buff as the mark that keeps
 * later ticks from raising it again.
 */
import { attributes } from '../../characters/attributes.ts';
import { Boss } from '../../combat/boss/boss.ts';
import { giveBuff, hasBuff } from '../../combat/buffs.ts';
import { isMonster } from '../../combat/fighter.ts';
import type { Run } from '../runs/run.ts';

const THICK_SKIN_BUFF = 'thick_skin';
const HEALTH_FACTOR = 4 / 3;

/** Rule "thick": all monsters except bosses are larger and have more health. */
export function strengthenMonsters({ region }: Run, now: number): void {
  for (const one of region.beings) {
    if (!isMonster(one) || one instanceof Boss || one.isDead || hasBuff(one, THICK_SKIN_BUFF)) continue;
    giveBuff(one, THICK_SKIN_BUFF, undefined, one, { now });
    // Both values grow alike: 150 of 300 becomes 200 of 400.
    one.change(
      attributes({ net_maxHp: Math.round(one.maxHp * HEALTH_FACTOR), net_currHp: Math.round(one.hp * HEALTH_FACTOR) }),
    );
  }
}
