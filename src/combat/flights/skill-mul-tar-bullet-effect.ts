/*
 * Drops a projectile on one target after another, and plays the skill's hit effect on each target
 * when its projectile ends. `BlowsInTurn` decides when `strike` is called and receives `onEnd`, so
 * the end of the channel doesn't depend on a projectile.
 */
import type { Thing } from '../../world/things/thing';
import { BlowsInTurn } from '../effects/blows-in-turn';
import type { EffectOptions } from '../effects/kinds';
import { SkillSelfEff } from '../effects/skill-self-eff';
import { Bolt } from './bolt';
import { arcPath } from './flight-paths';
import { BULLET_SPEED } from './skill-bullets-effect';

/** Pixels above the target at which projectiles start. */
const START_HEIGHT = 400;

/** Projectiles that fall on all targets in turn while a channel lasts. */
export class SkillMulTarBulletEffect {
  static play(options: EffectOptions): void {
    const { thing: caster, request, list, dir, onEnd } = options;
    const { skillCfg, actors, isArena } = request;
    const [entry] = list;
    if (!caster.isValid) return;
    const burst = ({ id }: Thing) =>
      SkillSelfEff.play(id, skillCfg.realId, skillCfg.hitEffect, dir, 0, undefined, true, isArena);
    const strike = (target: Thing) => {
      // Without an entry nothing falls and no hit effect plays, but the turns still run.
      if (!entry) return;
      // The goal is fixed here, so a target that walks on isn't followed. The fall takes 400 /
      // 1600 = 0.25 seconds.
      const { x, y } = target.node;
      const findWay = () => arcPath({ x, y: y - START_HEIGHT }, { x, y }, BULLET_SPEED);
      new Bolt({ options, entry, findPath: findWay, onEnd: () => burst(target) }).begin();
    };
    new BlowsInTurn({ caster, actors, strike, onEnd, isArena }).begin();
  }
}
