import type { Point } from '../../../../src/world/geometry/thing-utils.ts';
import type { Monster } from '../../world/beings/monsters.ts';
import { paceOf } from '../buffs.ts';
import type { Spell } from '../temper.ts';

/** Milliseconds that he is in the air. */
const FLIGHT = 400;
/** Pixels before the place: on it nobody would see whoever is there. */
const SHORT = 90;

/** He comes down together with his blow. */
export function leap(monster: Monster, blow: Spell, to: Point, due: number): Spell {
  let calmSpeed = 0;
  return (at, isBroken) => {
    const from = monster.way.placeAt(at);
    const all = Math.hypot(to.x - from.x, to.y - from.y);
    // He may have landed there before: for less than a pixel nobody jumps.
    const length = all - SHORT;
    if (!calmSpeed && !isBroken && length > 1 && at >= due - FLIGHT) {
      calmSpeed = monster.ownSpeed;
      monster.hurry((length / FLIGHT / paceOf(monster)) * 100_000);
      const part = length / all;
      monster.run([from, { x: from.x + (to.x - from.x) * part, y: from.y + (to.y - from.y) * part }], at);
    }
    const goesOn = blow(at, isBroken);
    if (!goesOn && calmSpeed) monster.hurry(calmSpeed);
    return goesOn;
  };
}
