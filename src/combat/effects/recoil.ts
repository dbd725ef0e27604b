import { Attack_Result } from '../../core/constants/codes';
import { move, stopMotions } from '../../engine/motion';
import { motion } from '../../ui/kit/appear';
import type { Thing } from '../../world/things/thing';

/** Nine degrees. */
const LEAN = 0.16;
/** So high are those whom a blow hardly moves. */
const GIANT = 200;

/** How hard a blow hits, by its result. What misses moves nobody. */
const strengths: Readonly<Record<number, number>> = {
  [Attack_Result.SUCCESS]: 1,
  [Attack_Result.CRIT]: 1.7,
  [Attack_Result.GEDANG]: 0.5,
  [Attack_Result.ZHAOJIA]: 0.5,
};

/** Figures are paper: a blow bends them away from where it came, and they spring back. Their feet stay where they are. */
export function recoil(thing: Thing, from: Thing, result: number, seconds: number): void {
  const strength = (strengths[result] ?? 0) * (thing.getModelHeight() > GIANT ? 0.33 : 1);
  if (!strength || motion.isReduced) return;
  const { skew } = thing.spineComp.node;
  const lean = LEAN * strength * (from.node.x > thing.node.x ? 1 : -1);
  stopMotions(skew);
  skew.x = 0;
  move(skew, thing)
    .delay(seconds)
    .to(0.05, { x: lean }, 'quadOut')
    .to(0.07, { x: -lean * 0.3 }, 'sineInOut')
    .to(0.12, { x: 0 }, 'sineOut')
    .start();
}
