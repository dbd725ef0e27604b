import { pools } from '../../core/content/pool-manager';
import { effectKinds, type Sight } from './kinds';
import { FillType, SkillChargBar } from './skill-charg-bar';
import { SkillChargEffect } from './skill-charg-effect';
import { SkillMulSelfEff } from './skill-mul-self-eff';
import { SkillSelfEff } from './skill-self-eff';

pools.add('ChargPlayer', { create: () => new SkillChargBar() });
pools.add('ChargPlayerUI', { create: () => new SkillChargBar() });

effectKinds.add('own', ({ thing, request, list, dir, order = 0, isPlain, onEnd }) => {
  const { skillCfg, isArena } = request;
  const tell = () => onEnd?.(false);
  // What happens outside the screen is only over.
  if (thing.node.culled) tell();
  else SkillSelfEff.play(thing.id, skillCfg.realId, list, dir, order, tell, isPlain, isArena);
});

effectKinds.add('onTargets', ({ thing, request, dir, onEnd = () => {} }) => {
  SkillMulSelfEff.play(thing.id, request.skillCfg.realId, dir, request.actors, onEnd, request.isArena);
});

const bar =
  (fillType: 0 | 1) =>
  ({ thing, request, onEnd }: Sight) => {
    const { target, skillCfg, isArena } = request;
    SkillChargEffect.playCharg(thing.id, target, skillCfg.realId, onEnd, fillType, isArena);
  };
effectKinds.add('castBar', bar(FillType.fills));
effectKinds.add('channelBar', bar(FillType.drains));
