import { attributes } from '../../characters/attributes.ts';
import { Boss } from '../../combat/boss/boss.ts';
import { giveBuff, hasBuff } from '../../combat/buffs.ts';
import { isMonster } from '../../combat/fighter.ts';
import type { Run } from '../runs/run.ts';

const THICK = 'thick_skin';
const MORE = 4 / 3;

/** All but bosses are larger, and have more health. */
export function thickSkins({ region }: Run, now: number): void {
  for (const one of region.beings) {
    if (!isMonster(one) || one instanceof Boss || one.isDead || hasBuff(one, THICK)) continue;
    giveBuff(one, THICK, undefined, one, { now });
    one.change(attributes({ net_maxHp: Math.round(one.maxHp * MORE), net_currHp: Math.round(one.hp * MORE) }));
  }
}
