import { pools } from '../../core/content/pool-manager';
import { answer } from '../../core/questions';
import { NET_ATT } from '../../core/record/net-att';
import { startup } from '../../core/start/main-manager';
import { MsgId } from '../../net/message-proto';
import { messages } from '../../net/messages';
import { shake } from '../../ui/kit/gestures';
import { ThingUtils } from '../../world/geometry/thing-utils';
import { worldServices } from '../../world/services';
import { Thing } from '../../world/things/thing';
import { TRAP_SKILL } from '../casting/skill-network-manager';
import { thingsOf } from '../effects/effect-request';
import { effectKinds } from '../effects/kinds';
import { SkillManager } from '../skills/skill-manager';
import { AreaSkillEff } from './area-skill-eff';
import { isBlowAwaited } from './awaited-blow';
import { MonsterSkillType } from './monster-shapes';
import { SkillAreaEffct } from './skill-area-effct';
import { SkillBossRoundEffect, SkillBossSectorEffect } from './skill-boss-effects';
import { holdWarnings, SkillBossYuJingEffect } from './skill-boss-yu-jing-effect';
import { SkillTrapEffect } from './skill-trap-effect';

/** What is seen of each shape. */
const blows: Readonly<Record<number, typeof SkillBossRoundEffect | typeof SkillBossSectorEffect | undefined>> = {
  [MonsterSkillType.SECTOR]: SkillBossSectorEffect,
  [MonsterSkillType.RECTANGE]: SkillBossSectorEffect,
  [MonsterSkillType.ROUND]: SkillBossRoundEffect,
  [MonsterSkillType.MUL_TAR_ROUND]: SkillBossRoundEffect,
  [MonsterSkillType.TOGETHER]: SkillBossRoundEffect,
};

// Whoever sees one for the first time has as long to step aside as the next time.
startup.add('warnings', { on: 'MAINUI_INIT_FINISH', step: 8, start: holdWarnings });

pools.add('AreaSkillEff', { create: () => new AreaSkillEff() });

effectKinds.add('area', ({ thing, request, list, to }) => {
  const { skillCfg, isArena } = request;
  const layer = thing.home.scene.effectNode;
  const [target, point] = to instanceof Thing ? [to] : [undefined, to];
  SkillAreaEffct.playAreaEff(thing.id, skillCfg.realId, list, target, layer, point, isArena);
});

effectKinds.add('monsterArea', ({ thing, request, list, dir, order = 0, to }) => {
  const { skillCfg, isArena, actors } = request;
  const { monsterSkillType: shape, realId } = skillCfg;
  const isOnEach = shape === MonsterSkillType.MUL_TAR_ROUND;
  const places = isOnEach ? thingsOf(actors, isArena) : to ? [to] : [];
  shake(thing.home.scene.node);
  for (const place of places) {
    const point = place instanceof Thing ? place.node : place;
    blows[shape]?.play(thing.id, realId, list, dir, point, order, isArena);
  }
});

effectKinds.add('warning', ({ thing, request, dir, to, onEnd }) => {
  const { skillCfg, isArena } = request;
  const { monsterSkillType: shape, mainAttrScopePars, castingTime } = skillCfg;
  const point = to instanceof Thing ? to.node : to;
  const [x = 0, y = x] = (mainAttrScopePars[2] ?? []).map(Number);
  const size = shape === MonsterSkillType.RECTANGE ? { x, y } : { x, y: x };
  const angle = ThingUtils.getAngleByDir(dir);
  const tell = () => onEnd?.(false);
  if (point) {
    SkillBossYuJingEffect.play(thing.id, shape, point.x, point.y, dir, angle, size, castingTime, tell, isArena);
  }
});

answer(worldServices, {
  isBlowAwaited,
  playTrapEffects: (trap, effects, parent, at) =>
    SkillTrapEffect.playTrapEff(trap, trap.getData().getString(NET_ATT.net_skillId), effects, parent, at, trap.isArena),
});

// The last one that was laid is the one that goes off.
for (const id of [MsgId.S2C_26, MsgId.S2C_31] as const) {
  messages.add(id, 'SkillManager', ({ list }) => {
    const trap = list.findLast(({ skillId }) => skillId === TRAP_SKILL);
    if (trap) SkillManager.getInstance().skillTrapID = trap.id;
  });
}
