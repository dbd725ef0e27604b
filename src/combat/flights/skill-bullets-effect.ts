import { Thing } from '../../world/things/thing';
import { thingsOf } from '../effects/effect-request';
import type { Sight } from '../effects/kinds';
import { SpecialSkillID } from '../effects/special-skills';
import { Bolt } from './bolt';
import { feetOf, handOf } from './places';
import { SkillMulBulletsEffect } from './skill-mul-bullets-effect';
import { arc } from './ways';

export const BULLET_SPEED = 1600;
/** Pixels above the feet of whoever is hit. */
const HEIGHT = 30;

/** Bolts and arrows that fly to where their target is when they are made. The next one follows when this one has landed. */
export class SkillBulletsEffect {
  static play(sight: Sight): void {
    const { actors, isArena } = sight.request;
    SkillBulletsEffect.shoot(sight);
    if (!(sight.to instanceof Thing)) return;
    // Whoever else is hit wants to see by what.
    for (const other of thingsOf(actors, isArena)) {
      if (other !== sight.to) SkillBulletsEffect.shoot({ ...sight, to: other, onEnd: undefined });
    }
  }

  private static shoot(sight: Sight): void {
    const { thing, list, to, request, onEnd } = sight;
    const [entry, ...others] = list;
    if (!thing.isValid || !to) return;
    const isGone = to instanceof Thing && !to.isValid;
    if (!entry || isGone) {
      onEnd?.(isGone);
      return;
    }
    const { x, y } = feetOf(to);
    const goal = { x, y: y - HEIGHT };
    const goOn = () => SkillBulletsEffect.shoot({ ...sight, list: others });
    const isAlone = to instanceof Thing && request.target !== undefined && to !== request.target;
    if (request.skillCfg.id === SpecialSkillID.skill_20018)
      SkillMulBulletsEffect.play(sight, entry, goal, goOn, isAlone);
    else new Bolt({ sight, entry, onEnd: goOn, findWay: () => arc(handOf(thing), goal, BULLET_SPEED) }).begin();
  }
}
