import { Attack_Result } from '../../core/constants/codes';
import { animate, stopMotions } from '../../engine/motion';
import { motion } from '../../ui/kit/appear';
import type { Thing } from '../../world/things/thing';

/** Angle, in radians, by which a normal hit bends a figure: nine degrees. */
const RECOIL_ANGLE = 0.16;
/** Height in pixels above which a figure hardly moves when hit. */
const GIANT_HEIGHT = 200;

/** Strength of the recoil for each attack result. Attacks that miss move nobody. */
const recoilStrengths: Readonly<Record<number, number>> = {
  [Attack_Result.SUCCESS]: 1,
  [Attack_Result.CRIT]: 1.7,
  [Attack_Result.GEDANG]: 0.5,
  [Attack_Result.ZHAOJIA]: 0.5,
};

/** Bends a figure away from its attacker and lets it spring back. Its feet stay where they are. */
export function applyRecoil(thing: Thing, from: Thing, result: number, seconds: number): void {
  const strength = (recoilStrengths[result] ?? 0) * (thing.getModelHeight() > GIANT_HEIGHT ? 0.33 : 1);
  if (!strength || motion.isReduced) return;
  const { skew } = thing.spineComp.node;
  const lean = RECOIL_ANGLE * strength * (from.node.x > thing.node.x ? 1 : -1);
  stopMotions(skew);
  skew.x = 0;
  animate(skew, thing)
    .delay(seconds)
    .to(0.05, { x: lean }, 'quadOut')
    .to(0.07, { x: -lean * 0.3 }, 'sineInOut')
    .to(0.12, { x: 0 }, 'sineOut')
    .start();
}
