import type { Point } from '../../../../src/world/geometry/thing-utils.ts';
import type { Monster } from '../../world/beings/monsters.ts';
import { speedFactorOf } from '../buffs.ts';
import type { Spell } from '../temper.ts';

/** Milliseconds that the boss is in the air. */
const FLIGHT_MS = 400;
/** Pixels between the boss's landing point and the target: the boss mustn't cover a player who stands there. */
const LANDING_GAP = 90;

/** Adds a jump to an attack: the boss lands when the attack hits. */
export function withLeap(monster: Monster, blow: Spell, to: Point, due: number): Spell {
  let calmSpeed = 0;
  return (at, isBroken) => {
    const from = monster.path.positionAt(at);
    const all = Math.hypot(to.x - from.x, to.y - from.y);
    // The boss may already be there: a jump of less than a pixel is left out.
    const length = all - LANDING_GAP;
    if (!calmSpeed && !isBroken && length > 1 && at >= due - FLIGHT_MS) {
      calmSpeed = monster.unbuffedSpeed;
      monster.setUnbuffedSpeed((length / FLIGHT_MS / speedFactorOf(monster)) * 100_000);
      const part = length / all;
      monster.walkAlong([from, { x: from.x + (to.x - from.x) * part, y: from.y + (to.y - from.y) * part }], at);
    }
    const goesOn = blow(at, isBroken);
    if (!goesOn && calmSpeed) monster.setUnbuffedSpeed(calmSpeed);
    return goesOn;
  };
}
