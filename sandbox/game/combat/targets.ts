import type { SkillDataRow } from '../../../src/combat/skills/skill-table.ts';
import { ATK_BASE_DISTANCE } from '../../../src/core/constants/const.ts';
import { CELL_SIZE, type Point, ThingUtils } from '../../../src/world/geometry/thing-utils.ts';
import { circleArea, rectangleArea, sectorArea } from '../../../src/world/things/shapes.ts';
import type { Being } from '../world/beings/being.ts';
import { isHidden } from './buffs.ts';
import { type Fighter, isCharacter, isFighter } from './fighter.ts';
import { areEnemies } from './sides.ts';

/** Additional reach, in the units of skills: the target may have moved since the client saw it. */
const REACH_TOLERANCE = CELL_SIZE / ATK_BASE_DISTANCE;

export const distanceBetween = (a: Being, b: Being, now: number): number => {
  const [from, to] = [a.path.positionAt(now), b.path.positionAt(now)];
  return Math.hypot(to.x - from.x, to.y - from.y);
};

export const isInReach = (caster: Fighter, target: Fighter, { distance }: SkillDataRow, now: number): boolean =>
  distanceBetween(caster, target, now) <= (distance + REACH_TOLERANCE) * ATK_BASE_DISTANCE + (target.extraReach ?? 0);

/** Returns the fighters in `ids` whom the skill can hit. The client sends the main target's id first. */
export function chooseTargets(caster: Fighter, row: SkillDataRow, ids: readonly string[], now: number): Fighter[] {
  const { mainAttrScope: scope, mainAttrScopePars: pars } = row;
  const most = Number(pars[4]?.[0] ?? 1);
  const named = [...new Set(ids)]
    .map((id) => caster.region.find(id))
    .filter((being) => isFighter(being))
    .filter(({ isDead }) => !isDead);
  if (scope === 'T0') return [caster];
  if (scope === 'T3' || scope === 'T5') {
    const isInside = areaFilter(row, caster, caster, now);
    const friends = named.filter((one) => isCharacter(one) && !areEnemies(caster, one, now) && isInside(one));
    return friends.sort((a, b) => a.hp / a.maxHp - b.hp / b.maxHp).slice(0, most);
  }
  const [main, ...others] = named.filter((one) => areEnemies(caster, one, now) && !isHidden(one));
  // Only the distance to the main target counts, not the area: the caster only looks to the sides, and the target may
  // stand above or below.
  if (!main || !isInReach(caster, main, row, now)) return [];
  return scope === 'T1' ? [main] : [main, ...others.filter(areaFilter(row, caster, main, now))].slice(0, most);
}

/** Returns a function that tells whether a point is in the area of a skill, or at most `beside` away from the area. */
export function areaOf({ mainAttrScopePars }: SkillDataRow, centre: Point, dir: number, beside = 0) {
  const [, [shape] = [], sizes = []] = mainAttrScopePars;
  const [size = 0, width = 0] = sizes.map(Number);
  if (shape === 'sx') return sectorArea(centre, size + beside, width, dir);
  return shape === 'jx'
    ? rectangleArea(centre, size + beside, width + 2 * beside, dir)
    : circleArea(centre, size + beside);
}

/**
 * Returns a function that tells whether a fighter is in the skill's area, with the direction in which the caster aims.
 */
function areaFilter(row: SkillDataRow, caster: Fighter, main: Fighter, now: number): (one: Fighter) => boolean {
  const [from, to] = [caster.path.positionAt(now), main.path.positionAt(now)];
  const centre = row.releaseRule === 1 ? to : from;
  const side =
    ThingUtils.getDirLOrR(from.x, from.y, to.x, to.y) || ThingUtils.getPixesPosDir(from.x, from.y, to.x, to.y);
  const isInside = areaOf(row, centre, side, REACH_TOLERANCE);
  return (one) => isInside(one.path.positionAt(now));
}
