import type { SkillDataRow } from '../../../../src/combat/skills/skill-table.ts';
import { ATK_BASE_DISTANCE } from '../../../../src/core/constants/const.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { CELL_SIZE, type Point, ThingUtils } from '../../../../src/world/geometry/thing-utils.ts';
import { isLineFree } from '../../../../src/world/player/free-way.ts';
import { rush as wildHunt, withLargerArea } from '../../../tables/boss-skills.ts';
import type { Monster } from '../../world/beings/monsters.ts';
import { applySkill } from '../apply-skill.ts';
import { speedFactorOf } from '../buffs.ts';
import type { Danger } from '../danger.ts';
import type { Fighter } from '../fighter.ts';
import { reportCast } from '../report-cast.ts';
import { foesOf } from '../sides.ts';
import type { Spell } from '../temper.ts';

const LEG_COUNT = 3;
/** Lengths that a leg of the path can have, in cells. The longest that fits into the room is taken. */
const LEG_LENGTHS = [9, 7, 5, 3];
/** Milliseconds that a leg takes. */
const LEG_MS = 1300;
/** `type` of a path that is shown to players before the monster sets out. */
const WARNED_PATH = 0;

type Leg = readonly [from: Point, to: Point];

/** Lets a monster run along a path of several legs and hit everybody on the path. Returns undefined if no path fits. */
export function rush(
  monster: Monster,
  target: Fighter,
  now: number,
  type = WARNED_PATH,
  usual: SkillDataRow = wildHunt,
): Spell | undefined {
  const legs = [FIRST_LEG_TURNS.slice(0, 1), FIRST_LEG_TURNS]
    .flatMap((aims) => LEG_LENGTHS.map((length) => findLegs(monster, target, length, aims, now)))
    .find((found) => found.length === LEG_COUNT);
  if (!legs) return undefined;
  const length = Math.hypot(legs[0]![1].x - legs[0]![0].x, legs[0]![1].y - legs[0]![0].y);
  const points = legs.flat().map(({ x, y }) => ({ ...ThingUtils.pixesPos2LogicPos(x, y), px: x, py: y }));
  const { id, region } = monster;
  const skill = region.affixes.has('shadows') ? withLargerArea(usual) : usual;
  const width = Number(skill.mainAttrScopePars[2]![1]) * ATK_BASE_DISTANCE;
  region.sendToViewers(monster, MsgId.S2C_118, { realId: skill.realId, id, points, pathTime: LEG_MS, type });
  const danger: Danger = {
    from: monster,
    due: now + LEG_MS,
    isInside: (place) => legs.some((leg, i) => i >= Math.floor(before) && isOnLeg(place, leg, width, 0, length)),
  };
  region.dangers.add(danger);
  const start = now + (type === WARNED_PATH ? LEG_MS : 0);
  const struck = legs.map(() => new Set<Fighter>());
  let before = -1;
  let calmSpeed = 0;
  return (at, isBroken) => {
    const isStopped = isBroken || monster.isHeld;
    if (before < 0 && isStopped) region.dangers.delete(danger);
    if (at < start || (before < 0 && isStopped)) return !isStopped;
    if (before < 0) {
      before = 0;
      calmSpeed = monster.unbuffedSpeed;
      monster.setUnbuffedSpeed((length / LEG_MS / speedFactorOf(monster)) * 100_000);
      monster.walkAlong([legs[0]![0], ...legs.map(([, to]) => to)], at);
    }
    const passed = Math.min((at - start) / LEG_MS, LEG_COUNT);
    // Enemies whom the monster has run over since the last step.
    const hit = legs.flatMap((leg, i) => {
      const [from, to] = [Math.max(0, before - i) * length, Math.min(1, passed - i) * length];
      const run = foesOf(monster, at).filter(
        (one) => !struck[i]!.has(one) && isOnLeg(one.path.positionAt(at), leg, width, from, to),
      );
      for (const one of run) struck[i]!.add(one);
      return run;
    });
    before = passed;
    if (hit.length) {
      const hits = applySkill({ caster: monster, row: skill, targets: hit, now: at });
      reportCast({ caster: monster, row: skill, status: -1, target: hit[0], hits, source: 3, now: at });
    }
    if (passed < LEG_COUNT && !isStopped) return true;
    monster.setUnbuffedSpeed(calmSpeed);
    region.dangers.delete(danger);
    return false;
  };
}

/**
 * Directions of a leg, in sixteenths of a turn away from the target. The first leg goes straight through the target if
 * there is room, the later legs cross the target.
 */
const FIRST_LEG_TURNS = [0, 1, -1, 2, -2, 3, -3, 4, -4, 5, -5, 6, -6, 7, -7, 8];
const NEXT_LEG_TURNS = [...FIRST_LEG_TURNS.slice(3, 7), ...FIRST_LEG_TURNS.slice(1, 3), ...FIRST_LEG_TURNS.slice(7), 0];
const TURNS_IN_CIRCLE = 16;

function findLegs(monster: Monster, target: Fighter, cells: number, aims: readonly number[], now: number): Leg[] {
  const legs: Leg[] = [];
  const goal = target.path.positionAt(now);
  let from = monster.path.positionAt(now);
  for (let i = 0; i < LEG_COUNT; i++) {
    const ahead = Math.atan2(goal.y - from.y, goal.x - from.x);
    const to = (i ? NEXT_LEG_TURNS : aims)
      .map((aim) => ahead + (aim / TURNS_IN_CIRCLE) * 2 * Math.PI)
      .map((angle) => ({
        x: from.x + Math.cos(angle) * cells * CELL_SIZE,
        y: from.y + Math.sin(angle) * cells * CELL_SIZE,
      }))
      .find((place) => isLineFree(from, place, monster.region.grid));
    if (!to) return [];
    legs.push([from, to]);
    from = to;
  }
  return legs;
}

/** Whether a point lies on the part of a leg between the distances `from` and `to`, within the width that is drawn. */
function isOnLeg({ x, y }: Point, [start, end]: Leg, width: number, from: number, to: number): boolean {
  const length = Math.hypot(end.x - start.x, end.y - start.y);
  const [right, down] = [(end.x - start.x) / length, (end.y - start.y) / length];
  const along = (x - start.x) * right + (y - start.y) * down;
  const aside = Math.abs((x - start.x) * down - (y - start.y) * right);
  return along >= from && along <= to && aside <= width / 2;
}
