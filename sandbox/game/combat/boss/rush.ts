import type { SkillDataRow } from '../../../../src/combat/skills/skill-table.ts';
import { ATK_BASE_DISTANCE } from '../../../../src/core/constants/const.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { CELL, type Point, ThingUtils } from '../../../../src/world/geometry/thing-utils.ts';
import { isWayFree } from '../../../../src/world/player/free-way.ts';
import { largerOf, rush as wildHunt } from '../../../tables/boss-skills.ts';
import type { Monster } from '../../world/beings/monsters.ts';
import { paceOf } from '../buffs.ts';
import type { Danger } from '../danger.ts';
import { strike } from '../deeds.ts';
import type { Fighter } from '../fighter.ts';
import { foesOf } from '../sides.ts';
import { tellCast } from '../telling.ts';
import type { Spell } from '../temper.ts';

const LEGS = 3;
/** Cells that a leg has; fewer where there is no room. */
const LENGTHS = [9, 7, 5, 3];
/** Milliseconds for each leg. */
const LEG_TIME = 1300;
/** `type` of a path: its legs are warned of before he sets out. */
const WARNS = 0;

type Leg = readonly [from: Point, to: Point];

/** He runs his enemies down, along a way that he has shown. */
export function rush(
  monster: Monster,
  target: Fighter,
  now: number,
  type = WARNS,
  usual: SkillDataRow = wildHunt,
): Spell | undefined {
  const legs = [AIMS.slice(0, 1), AIMS]
    .flatMap((aims) => LENGTHS.map((length) => findLegs(monster, target, length, aims, now)))
    .find((found) => found.length === LEGS);
  if (!legs) return undefined;
  const length = Math.hypot(legs[0]![1].x - legs[0]![0].x, legs[0]![1].y - legs[0]![0].y);
  const points = legs.flat().map(({ x, y }) => ({ ...ThingUtils.pixesPos2LogicPos(x, y), px: x, py: y }));
  const { id, region } = monster;
  const skill = region.affixes.has('shadows') ? largerOf(usual) : usual;
  const width = Number(skill.mainAttrScopePars[2]![1]) * ATK_BASE_DISTANCE;
  region.tell(monster, MsgId.S2C_118, { realId: skill.realId, id, points, pathTime: LEG_TIME, type });
  const danger: Danger = {
    from: monster,
    due: now + LEG_TIME,
    isInside: (place) => legs.some((leg, i) => i >= Math.floor(before) && isOnLeg(place, leg, width, 0, length)),
  };
  region.dangers.add(danger);
  const start = now + (type === WARNS ? LEG_TIME : 0);
  const struck = legs.map(() => new Set<Fighter>());
  let before = -1;
  let calmSpeed = 0;
  return (at, isBroken) => {
    const isStopped = isBroken || monster.isHeld;
    if (before < 0 && isStopped) region.dangers.delete(danger);
    if (at < start || (before < 0 && isStopped)) return !isStopped;
    if (before < 0) {
      before = 0;
      calmSpeed = monster.ownSpeed;
      monster.hurry((length / LEG_TIME / paceOf(monster)) * 100_000);
      monster.run([legs[0]![0], ...legs.map(([, to]) => to)], at);
    }
    const passed = Math.min((at - start) / LEG_TIME, LEGS);
    // Whom he has run over since the last look.
    const hit = legs.flatMap((leg, i) => {
      const [from, to] = [Math.max(0, before - i) * length, Math.min(1, passed - i) * length];
      const run = foesOf(monster, at).filter(
        (one) => !struck[i]!.has(one) && isOnLeg(one.way.placeAt(at), leg, width, from, to),
      );
      for (const one of run) struck[i]!.add(one);
      return run;
    });
    before = passed;
    if (hit.length) {
      const hits = strike({ caster: monster, row: skill, targets: hit, now: at });
      tellCast({ caster: monster, row: skill, status: -1, target: hit[0], hits, source: 3, now: at });
    }
    if (passed < LEGS && !isStopped) return true;
    monster.hurry(calmSpeed);
    region.dangers.delete(danger);
    return false;
  };
}

/** By which parts of a full turn a leg may miss his enemy: the first goes straight through him if it can, others cross it. */
const AIMS = [0, 1, -1, 2, -2, 3, -3, 4, -4, 5, -5, 6, -6, 7, -7, 8];
const CROSSING = [...AIMS.slice(3, 7), ...AIMS.slice(1, 3), ...AIMS.slice(7), 0];
const FULL_TURN = 16;

function findLegs(monster: Monster, target: Fighter, cells: number, aims: readonly number[], now: number): Leg[] {
  const legs: Leg[] = [];
  const goal = target.way.placeAt(now);
  let from = monster.way.placeAt(now);
  for (let i = 0; i < LEGS; i++) {
    const ahead = Math.atan2(goal.y - from.y, goal.x - from.x);
    const to = (i ? CROSSING : aims)
      .map((aim) => ahead + (aim / FULL_TURN) * 2 * Math.PI)
      .map((angle) => ({
        x: from.x + Math.cos(angle) * cells * CELL,
        y: from.y + Math.sin(angle) * cells * CELL,
      }))
      .find((place) => isWayFree(from, place, monster.region.grid));
    if (!to) return [];
    legs.push([from, to]);
    from = to;
  }
  return legs;
}

/** Whether a place lies on a part of a leg, which is as wide as it is drawn. */
function isOnLeg({ x, y }: Point, [start, end]: Leg, width: number, from: number, to: number): boolean {
  const length = Math.hypot(end.x - start.x, end.y - start.y);
  const [right, down] = [(end.x - start.x) / length, (end.y - start.y) / length];
  const along = (x - start.x) * right + (y - start.y) * down;
  const aside = Math.abs((x - start.x) * down - (y - start.y) * right);
  return along >= from && along <= to && aside <= width / 2;
}
