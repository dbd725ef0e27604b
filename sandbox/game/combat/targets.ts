import type { SkillDataRow } from '../../../src/combat/skills/skill-table.ts';
import { ATK_BASE_DISTANCE } from '../../../src/core/constants/const.ts';
import { CELL, type Point, ThingUtils } from '../../../src/world/geometry/thing-utils.ts';
import { circle, rectangle, sector } from '../../../src/world/things/shapes.ts';
import type { Being } from '../world/beings/being.ts';
import { isHidden } from './buffs.ts';
import { type Fighter, isCharacter, isFighter } from './fighter.ts';
import { areEnemies } from './sides.ts';

/** Somebody may be elsewhere by now than the client has seen him: so much is forgiven, in units of skills. */
const TOLERANCE = CELL / ATK_BASE_DISTANCE;

export const distanceBetween = (a: Being, b: Being, now: number): number => {
  const [from, to] = [a.way.placeAt(now), b.way.placeAt(now)];
  return Math.hypot(to.x - from.x, to.y - from.y);
};

export const isInReach = (caster: Fighter, target: Fighter, { distance }: SkillDataRow, now: number): boolean =>
  distanceBetween(caster, target, now) <= (distance + TOLERANCE) * ATK_BASE_DISTANCE + (target.girth ?? 0);

/** Of those whom the client has named, whoever can be reached. It aims at the first one. */
export function chooseTargets(caster: Fighter, row: SkillDataRow, ids: readonly string[], now: number): Fighter[] {
  const { mainAttrScope: scope, mainAttrScopePars: pars } = row;
  const most = Number(pars[4]?.[0] ?? 1);
  const named = [...new Set(ids)]
    .map((id) => caster.region.find(id))
    .filter((being) => isFighter(being))
    .filter(({ isDead }) => !isDead);
  if (scope === 'T0') return [caster];
  if (scope === 'T3' || scope === 'T5') {
    const isInside = shapeOf(row, caster, caster, now);
    const friends = named.filter((one) => isCharacter(one) && !areEnemies(caster, one, now) && isInside(one));
    return friends.sort((a, b) => a.hp / a.maxHp - b.hp / b.maxHp).slice(0, most);
  }
  const [main, ...others] = named.filter((one) => areEnemies(caster, one, now) && !isHidden(one));
  // It may stand above or below the caster, who looks only to the sides.
  if (!main || !isInReach(caster, main, row, now)) return [];
  return scope === 'T1' ? [main] : [main, ...others.filter(shapeOf(row, caster, main, now))].slice(0, most);
}

/** Tells which places lie in the area of a skill, or at most so much beside it. */
export function areaOf({ mainAttrScopePars }: SkillDataRow, centre: Point, dir: number, beside = 0) {
  const [, [shape] = [], sizes = []] = mainAttrScopePars;
  const [size = 0, width = 0] = sizes.map(Number);
  if (shape === 'sx') return sector(centre, size + beside, width, dir);
  return shape === 'jx' ? rectangle(centre, size + beside, width + 2 * beside, dir) : circle(centre, size + beside);
}

/** Tells who is there, as the caster aims. */
function shapeOf(row: SkillDataRow, caster: Fighter, main: Fighter, now: number): (one: Fighter) => boolean {
  const [from, to] = [caster.way.placeAt(now), main.way.placeAt(now)];
  const centre = row.releaseRule === 1 ? to : from;
  const side =
    ThingUtils.getDirLOrR(from.x, from.y, to.x, to.y) || ThingUtils.getPixesPosDir(from.x, from.y, to.x, to.y);
  const isInside = areaOf(row, centre, side, TOLERANCE);
  return (one) => isInside(one.way.placeAt(now));
}
