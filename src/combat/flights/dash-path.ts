import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { NET_ATT } from '../../core/record/net-att';
import { LanguageConst } from '../../core/texts/language-const';
import type { Body } from '../../net/bodies';
import { ThingUtils } from '../../world/geometry/thing-utils';
import { creatureTable } from '../../world/things/tables';
import { loseTarget } from '../../world/things/target';
import { ThingManager } from '../../world/things/thing-manager';
import { awaitBlow } from '../ground/awaited-blow';
import { MonsterSkillType, RUSH_WIDTH } from '../ground/monster-shapes';
import { SkillBossYuJingEffect } from '../ground/skill-boss-yu-jing-effect';
import { SkillManager } from '../skills/skill-manager';
import { SkillMulLineEffect } from './skill-mul-line-effect';
import { SkillTips } from './skill-tips';

type Path = Body<'PathReq'>;
type Leg = readonly [from: Path['points'][number], to: Path['points'][number]];

/** The camera goes back, so that the whole way can be seen. */
const FAR = 0.6;
/** Tens of pixels. */
const CELL = 6;
const WARNS = 0;

/** Somebody is about to rush along a way. */
export function onDragonSkillPath({ realId, id, points, pathTime, type }: Path): void {
  const row = SkillManager.getSkillConfig(realId);
  const thing = ThingManager.instance.getThing(id);
  if (!row || !thing) return;
  const legs = Array.from({ length: points.length >> 1 }, (_, i): Leg => [points[i * 2]!, points[i * 2 + 1]!]);
  loseTarget(id);
  thing.doSelected(false);
  const seconds = (pathTime / 1000) * legs.length;
  playSkillTip(seconds, thing.getData().getString(NET_ATT.net_template_id));
  // With a warning he sets out one leg later.
  EventCenter.instance.emit(EventType.SCENE_TWEEN_ZOOM, FAR, seconds + (type === WARNS ? pathTime / 1000 : 0));
  if (type === WARNS) {
    awaitBlow(pathTime * (legs.length + 1));
    const width = Number(row.mainAttrScopePars?.[2]?.[1]) || RUSH_WIDTH;
    for (const [from, to] of legs) {
      const angle = ThingUtils.getAngle(from.px, from.py, to.px, to.py);
      const dir = ThingUtils.getPixesPosDir(from.px, from.py, to.px, to.py);
      const size = { x: CELL * Math.hypot(to.x - from.x, to.y - from.y), y: width };
      SkillBossYuJingEffect.play(id, MonsterSkillType.RECTANGE, from.px, from.py, dir, angle, size, pathTime);
    }
    return;
  }
  const ways = legs.map(([from, to]) => ({ from: { x: from.px, y: from.py }, to: { x: to.px, y: to.py } }));
  const sight = { thing, dir: thing.dir, list: row.selfEffect, request: { skillCfg: row, isArena: false } };
  SkillMulLineEffect.playEff(sight, ways, pathTime / 1000);
}

const playSkillTip = (seconds: number, templateId: string): void =>
  SkillTips.play(seconds, templateId, creatureTable.get(templateId)?.rushTip || LanguageConst.skillTip1);
