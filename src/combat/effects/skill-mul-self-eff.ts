import { ThingManager } from '../../world/things/thing-manager';
import { SkillManager } from '../skills/skill-manager';
import { BlowsInTurn } from './blows-in-turn';
import type { EffectRequest } from './effect-request';
import { SkillSelfEff } from './skill-self-eff';

/** Shows a channel that hits all its targets in turn, as if the caster were at each of them. */
export class SkillMulSelfEff {
  static play(
    casterId: string,
    levelId: string,
    dir: number,
    actors: EffectRequest['actors'],
    onEnd: (isBroken: boolean) => void,
    isArena = false,
  ): void {
    const caster = ThingManager.instance.getThing(casterId, isArena);
    if (!caster) return;
    const { selfEffect = [], hitEffect = [] } = SkillManager.getSkillConfig(levelId) ?? {};
    const list = selfEffect.length ? selfEffect : hitEffect;
    const strike = ({ id }: { id: string }) => SkillSelfEff.play(id, levelId, list, dir, 0, undefined, true, isArena);
    new BlowsInTurn({ caster, actors, strike, onEnd, isArena }).begin();
  }
}
