/*
 * Connects the effects of this folder to the rest of the game, as a side effect of being imported.
 * It adds the pools of cast bars, the players for four kinds of effects, and the preloading of
 * learned skills at startup and after skill changes. Each player turns the general options of an
 * effect into the arguments of its class.
 */
import { pools } from '../../core/content/pool-manager';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalConfig } from '../../core/global-config';
import { startup } from '../../core/start/main-manager';
import { type EffectOptions, effectKinds } from './kinds';
import { preloadLearnedEffects } from './learned-effects';
import { FillType, SkillChargBar } from './skill-charg-bar';
import { SkillChargEffect } from './skill-charg-effect';
import { SkillMulSelfEff } from './skill-mul-self-eff';
import { SkillSelfEff } from './skill-self-eff';

startup.add('learned effects', { on: 'MAINUI_INIT_FINISH', step: 9, start: preloadLearnedEffects });
EventCenter.instance.on(EventType.SKILL_CHANGE_UP, () => {
  // While the game is still loading, other files are more urgent.
  if (GlobalConfig.IS_IN_GAME) preloadLearnedEffects();
});

// Both pools build the same bar. The second serves the arena, and a bar must go back to the pool
// it came from.
pools.add('ChargPlayer', { create: () => new SkillChargBar() });
pools.add('ChargPlayerUI', { create: () => new SkillChargBar() });

effectKinds.add('own', ({ thing, request, list, dir, order = 0, isPlain, onEnd }) => {
  const { skillCfg, isArena } = request;
  // This path has no notion of an interruption, so its end is reported as not broken.
  const tell = () => onEnd?.(false);
  // Outside the screen nothing is shown: the effect ends at once.
  if (thing.node.culled) tell();
  else SkillSelfEff.play(thing.id, skillCfg.realId, list, dir, order, tell, isPlain, isArena);
});

effectKinds.add('onTargets', ({ thing, request, dir, onEnd = () => {} }) => {
  SkillMulSelfEff.play(thing.id, request.skillCfg.realId, dir, request.actors, onEnd, request.isArena);
});

/**
 * Builds the player for either bar; just the fill direction differs.
 */
const showBar =
  (fillType: 0 | 1) =>
  ({ thing, request, onEnd }: EffectOptions) => {
    const { target, skillCfg, isArena } = request;
    SkillChargEffect.playCharg(thing.id, target, skillCfg.realId, onEnd, fillType, isArena);
  };
effectKinds.add('castBar', showBar(FillType.fills));
effectKinds.add('channelBar', showBar(FillType.drains));
