/*
 * Connects the effects on the ground with the rest of the game. Skills reach them through the
 * effect kinds `area`, `monsterArea` and `warning`, whose handlers turn a request into a place, a
 * shape and a size and pass these to the effect classes. World code reaches trap effects and the
 * check for announced attacks through `worldServices`. Two server messages keep the id of the
 * latest trap up to date.
 */
import { pools } from '../../core/content/pool-manager';
import { provideServices } from '../../core/declare-services';
import { NET_ATT } from '../../core/record/net-att';
import { startup } from '../../core/start/main-manager';
import { MsgId } from '../../net/message-proto';
import { messages } from '../../net/messages';
import { shake } from '../../ui/kit/animations';
import { ThingUtils } from '../../world/geometry/thing-utils';
import { worldServices } from '../../world/services';
import { Thing } from '../../world/things/thing';
import { TRAP_SKILL_ID } from '../casting/skill-network-manager';
import { existingTargets } from '../effects/effect-request';
import { effectKinds } from '../effects/kinds';
import { SkillManager } from '../skills/skill-manager';
import { isAttackAnnounced } from './announced-attack';
import { AreaSkillEff } from './area-skill-eff';
import { MonsterSkillType } from './monster-shapes';
import { SkillAreaEffct } from './skill-area-effct';
import { SkillBossRoundEffect, SkillBossSectorEffect } from './skill-boss-effects';
import { preloadWarnings, SkillBossYuJingEffect } from './skill-boss-yu-jing-effect';
import { SkillTrapEffect } from './skill-trap-effect';

/** Effect for each shape of a monster's attack. */
const effectsByShape: Readonly<Record<number, typeof SkillBossRoundEffect | typeof SkillBossSectorEffect | undefined>> =
  {
    [MonsterSkillType.SECTOR]: SkillBossSectorEffect,
    [MonsterSkillType.RECTANGE]: SkillBossSectorEffect,
    [MonsterSkillType.ROUND]: SkillBossRoundEffect,
    [MonsterSkillType.MUL_TAR_ROUND]: SkillBossRoundEffect,
    [MonsterSkillType.TOGETHER]: SkillBossRoundEffect,
  };

// Loads the warnings in advance. Otherwise the first one would appear late, with less time to step aside.
startup.add('warnings', { on: 'MAINUI_INIT_FINISH', step: 8, start: preloadWarnings });

// `AreaSkillEff` takes and returns its nodes under this same name, so the two must stay equal.
pools.add('AreaSkillEff', { create: () => new AreaSkillEff() });

// Passes on either a target or a point. If `to` is missing, both are undefined and `playAreaEff`
// falls back to the player's own target.
effectKinds.add('area', ({ thing, request, list, to }) => {
  const { skillCfg, isArena } = request;
  const layer = thing.home.scene.effectNode;
  const [target, point] = to instanceof Thing ? [to] : [undefined, to];
  SkillAreaEffct.playAreaEff(thing.id, skillCfg.realId, list, target, layer, point, isArena);
});

// An attack on many plays the whole list once at each target that still exists; other shapes play
// it once at `to`. The scene shakes in either case, even if there is no place to show an effect.
effectKinds.add('monsterArea', ({ thing, request, list, dir, order = 0, to }) => {
  const { skillCfg, isArena, actors } = request;
  const { monsterSkillType: shape, realId } = skillCfg;
  const isOnEach = shape === MonsterSkillType.MUL_TAR_ROUND;
  const places = isOnEach ? existingTargets(actors, isArena) : to ? [to] : [];
  shake(thing.home.scene.node);
  for (const place of places) {
    const point = place instanceof Thing ? place.node : place;
    effectsByShape[shape]?.play(thing.id, realId, list, dir, point, order, isArena);
  }
});

effectKinds.add('warning', ({ thing, request, dir, to, onEnd }) => {
  const { skillCfg, isArena } = request;
  const { monsterSkillType: shape, mainAttrScopePars, castingTime } = skillCfg;
  const point = to instanceof Thing ? to.node : to;
  // A single number serves for both sides: ['30'] gives 30 by 30. Only rectangles use the second
  // one, so ['40', '8'] stays 40 by 8, while a sector with ['30', '90'] becomes 30 by 30.
  const [x = 0, y = x] = (mainAttrScopePars[2] ?? []).map(Number);
  const size = shape === MonsterSkillType.RECTANGE ? { x, y } : { x, y: x };
  const angle = ThingUtils.getAngleByDir(dir);
  const tell = () => onEnd?.(false);
  if (point) {
    SkillBossYuJingEffect.play(thing.id, shape, point.x, point.y, dir, angle, size, castingTime, tell, isArena);
  }
});

provideServices(worldServices, {
  isAttackAnnounced: isAttackAnnounced,
  playTrapEffects: (trap, effects, parent, at) =>
    SkillTrapEffect.playTrapEff(trap, trap.getData().getString(NET_ATT.net_skillId), effects, parent, at, trap.isArena),
});

// The trap that was laid last is the one that goes off.
for (const id of [MsgId.S2C_26, MsgId.S2C_31] as const) {
  // A list may hold several skills, and the last matching entry wins. Without a match the id noted
  // earlier stays.
  messages.add(id, 'SkillManager', ({ list }) => {
    const trap = list.findLast(({ skillId }) => skillId === TRAP_SKILL_ID);
    if (trap) SkillManager.getInstance().skillTrapID = trap.id;
  });
}
