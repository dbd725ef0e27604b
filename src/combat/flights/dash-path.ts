import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { NET_ATT } from '../../core/record/net-att';
import { LanguageConst } from '../../core/texts/language-const';
import type { Body } from '../../net/bodies';
import { ThingUtils } from '../../world/geometry/thing-utils';
import { creatureTable } from '../../world/things/tables';
import { clearTarget } from '../../world/things/target';
import { ThingManager } from '../../world/things/thing-manager';
import { announceAttack } from '../ground/announced-attack';
import { MonsterSkillType, RUSH_WIDTH } from '../ground/monster-shapes';
import { SkillBossYuJingEffect } from '../ground/skill-boss-yu-jing-effect';
import { SkillManager } from '../skills/skill-manager';
import { SkillMulLineEffect } from './skill-mul-line-effect';
import { SkillTips } from './skill-tips';

type RushPath = Body<'PathReq'>;
type RushPathSegment = readonly [from: RushPath['points'][number], to: RushPath['points'][number]];

/** Zoom of the camera while a monster rushes, so that its whole path is visible. */
const RUSH_ZOOM = 0.6;
/** Size of a cell in tens of pixels. */
const CELL_SIZE_IN_TENS_OF_PIXELS = 6;
const RUSH_TYPE_WARNING = 0;

/** Called when a monster is about to rush along a path. Shows either a warning or the effects of the rush. */
export function onDragonSkillPath({ realId, id, points, pathTime, type }: RushPath): void {
  const row = SkillManager.getSkillConfig(realId);
  const thing = ThingManager.instance.getThing(id);
  if (!row || !thing) return;
  const legs = Array.from(
    { length: points.length >> 1 },
    (_, i): RushPathSegment => [points[i * 2]!, points[i * 2 + 1]!],
  );
  clearTarget(id);
  thing.doSelected(false);
  const seconds = (pathTime / 1000) * legs.length;
  playSkillTip(seconds, thing.getData().getString(NET_ATT.net_template_id));
  // With a warning, the monster starts later, by the time of one part of the path.
  EventCenter.instance.emit(
    EventType.SCENE_TWEEN_ZOOM,
    RUSH_ZOOM,
    seconds + (type === RUSH_TYPE_WARNING ? pathTime / 1000 : 0),
  );
  if (type === RUSH_TYPE_WARNING) {
    announceAttack(pathTime * (legs.length + 1));
    const width = Number(row.mainAttrScopePars?.[2]?.[1]) || RUSH_WIDTH;
    for (const [from, to] of legs) {
      const angle = ThingUtils.getAngle(from.px, from.py, to.px, to.py);
      const dir = ThingUtils.getPixesPosDir(from.px, from.py, to.px, to.py);
      const size = { x: CELL_SIZE_IN_TENS_OF_PIXELS * Math.hypot(to.x - from.x, to.y - from.y), y: width };
      SkillBossYuJingEffect.play(id, MonsterSkillType.RECTANGE, from.px, from.py, dir, angle, size, pathTime);
    }
    return;
  }
  const ways = legs.map(([from, to]) => ({ from: { x: from.px, y: from.py }, to: { x: to.px, y: to.py } }));
  const options = { thing, dir: thing.dir, list: row.selfEffect, request: { skillCfg: row, isArena: false } };
  SkillMulLineEffect.playEff(options, ways, pathTime / 1000);
}

const playSkillTip = (seconds: number, templateId: string): void =>
  SkillTips.play(seconds, templateId, creatureTable.get(templateId)?.rushTip || LanguageConst.skillTip1);
