import { ActionType } from '../../core/constants/action-type';
import { Thing } from '../../world/things/thing';
import type { EffectOptions } from '../effects/kinds';
import { Bolt } from './bolt';
import { chasePath } from './flight-paths';
import { chestPosition, handPosition } from './positions';

const BULLET_PIXELS_PER_SECOND = 1200;
/** Maximum angle, in degrees, between the starting direction and the straight line to the target. */
const MAX_DETOUR_DEGREES = 50;

/** Projectiles that follow a moving target. */
export class SkillFollowBulletsEffect {
  static play(options: EffectOptions): void {
    const { thing, list, to: prey, onEnd } = options;
    if (!thing.isValid || !(prey instanceof Thing)) return;
    const detour = () => (Math.random() * 2 - 1) * MAX_DETOUR_DEGREES;
    const findWay = () => chasePath(handPosition(thing), () => chestPosition(prey), BULLET_PIXELS_PER_SECOND, detour());
    // A target that this projectile kills dies only when the projectile has landed.
    const isBroken = () => !prey.isValid || prey.actionType === ActionType.DIE;
    for (const entry of list) new Bolt({ options, entry, findPath: findWay, isBroken, onEnd }).begin();
  }
}
