import type { Thing } from '../../world/things/thing';
import { BlowsInTurn } from '../effects/blows-in-turn';
import type { Sight } from '../effects/kinds';
import { SkillSelfEff } from '../effects/skill-self-eff';
import { Bolt } from './bolt';
import { BULLET_SPEED } from './skill-bullets-effect';
import { arc } from './ways';

/** Pixels above its target. */
const HEIGHT = 400;

/** What falls from above on all targets in turn, as long as a channel goes on. */
export class SkillMulTarBulletEffect {
  static play(sight: Sight): void {
    const { thing: caster, request, list, dir, onEnd } = sight;
    const { skillCfg, actors, isArena } = request;
    const [entry] = list;
    if (!caster.isValid) return;
    const burst = ({ id }: Thing) =>
      SkillSelfEff.play(id, skillCfg.realId, skillCfg.hitEffect, dir, 0, undefined, true, isArena);
    const strike = (target: Thing) => {
      if (!entry) return;
      const { x, y } = target.node;
      const findWay = () => arc({ x, y: y - HEIGHT }, { x, y }, BULLET_SPEED);
      new Bolt({ sight, entry, findWay, onEnd: () => burst(target) }).begin();
    };
    new BlowsInTurn({ caster, actors, strike, onEnd, isArena }).begin();
  }
}
