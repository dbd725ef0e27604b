/*
 * Shows a short flash of lightning between the chests of the caster and the target. `play` starts
 * it only for a valid caster, an entity as target and a list with an entry. From then on `move`
 * sets the brightness and ends the effect by returning false.
 */
import type { Point } from '../../world/geometry/thing-utils';
import { Thing } from '../../world/things/thing';
import type { EffectOptions } from '../effects/kinds';
import { Beam, isBeam } from './beam';
import { chestPosition } from './positions';

/** Seconds that the lightning lasts, and how often it flashes meanwhile. */
const LIGHTNING_SECONDS = 0.3;
/**
 * Counts half waves of the sine in `move`: dark at 0, brightest at 0.075, dark at 0.15, brightest
 * at 0.225 seconds.
 */
const FLASH_COUNT = 2;

/** Lightning with which monsters hit a target from afar. */
export class SkillDragLightEffect extends Beam {
  protected override readonly speed = Number.POSITIVE_INFINITY;

  static play(options: EffectOptions): void {
    const { thing, list, to, onEnd } = options;
    const [entry] = list;
    if (thing.isValid && to instanceof Thing && entry) {
      new SkillDragLightEffect({ options, entry, onEnd, target: to }).begin();
    }
  }

  protected override startFlight(): void {
    this.play(-1);
    super.startFlight();
  }

  protected override move(passed: number): boolean {
    const { effect } = this;
    if (isBeam(effect))
      effect.node.alpha = Math.abs(Math.sin((passed / LIGHTNING_SECONDS) * FLASH_COUNT * Math.PI)) ** 0.5;
    // Zero times an infinite speed would be NaN, so a tiny time replaces 0.
    return passed < LIGHTNING_SECONDS && super.move(passed || Number.EPSILON);
  }

  protected override findEnds(): readonly [Point, Point] {
    const { options, target } = this.course;
    return [chestPosition(options.thing), chestPosition(target)];
  }
}
