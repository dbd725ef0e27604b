import { ActionType } from '../../core/constants/action-type';
import { Thing } from '../../world/things/thing';
import type { Sight } from '../effects/kinds';
import { Bolt } from './bolt';
import { chestOf, handOf } from './places';
import { chase } from './ways';

const SPEED = 1200;
/** By up to so many degrees it sets out beside the straight line. */
const DETOUR = 50;

/** Bolts that find their target, wherever that runs. */
export class SkillFollowBulletsEffect {
  static play(sight: Sight): void {
    const { thing, list, to: prey, onEnd } = sight;
    if (!thing.isValid || !(prey instanceof Thing)) return;
    const detour = () => (Math.random() * 2 - 1) * DETOUR;
    const findWay = () => chase(handOf(thing), () => chestOf(prey), SPEED, detour());
    // Whom this very bolt kills falls when it has landed.
    const isBroken = () => !prey.isValid || prey.actionType === ActionType.DIE;
    for (const entry of list) new Bolt({ sight, entry, findWay, isBroken, onEnd }).begin();
  }
}
