/*
 * Watches the fighters of a run and puts one burning pool where each death happened.
 */
import { embers } from '../../../tables/dungeons/affix-effects.ts';
import { enemiesOf } from '../../combat/apply-skill.ts';
import { Pool } from '../../combat/boss/pools.ts';
import { type Fighter, isFighter, isMonster } from '../../combat/fighter.ts';
import type { Run } from '../runs/run.ts';

const burnt = new WeakSet<Fighter>();

/** Rule "burning": everybody who dies leaves burning ground, friend or enemy. */
export function leaveBurningGround({ region }: Run, now: number): void {
  for (const one of [...region.beings].filter(isFighter)) {
    // A revived fighter is forgotten, so the next death burns again.
    if (!one.isDead) burnt.delete(one);
    else if (!burnt.has(one)) {
      burnt.add(one);
      // A dead character's pool belongs to an enemy; without enemies there is none.
      const culprit = isMonster(one) ? one : enemiesOf(one)[0];
      if (culprit) region.add(new Pool(culprit, embers, one.path.positionAt(now), now));
    }
  }
}
