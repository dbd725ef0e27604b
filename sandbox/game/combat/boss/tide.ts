/*
 * Builds a boss spell out of aimed blows released from the middle of his hall, alternating left
 * and right. One closure keeps the direction and the blows left, so whoever drives the spell must
 * call it again until it returns false.
 */
import type { SkillDataRow } from '../../../../src/combat/skills/skill-table.ts';
import { DIR } from '../../../../src/core/constants/codes.ts';
import { CELL, type Point } from '../../../../src/world/geometry/thing-utils.ts';
import { pick } from '../../items/luck.ts';
import type { Fighter } from '../fighter.ts';
import type { Spell } from '../temper.ts';
import type { Boss } from './boss.ts';
import { aimedBlow } from './spells.ts';

const { DIR_LEFT, DIR_RIGHT } = DIR;
/** Pixels behind the line at which somebody feels safe. */
const MARGIN = 90;

/** Half of his room, then the other one, so many times: whoever stays is struck. */
export function tide(boss: Boss, row: SkillDataRow, target: Fighter, times: number, now: number): Spell {
  const middle = { x: boss.hall.x * CELL, y: boss.hall.y * CELL };
  let dir: number = pick([DIR_LEFT, DIR_RIGHT]);
  let left = times;
  const flood = (at: number) => {
    const dry = middle.x + (dir === DIR_LEFT ? MARGIN : -MARGIN);
    const refugeFrom = ({ y }: Point) => ({ x: dry, y });
    return aimedBlow(boss, row, [{ target, dir, release: middle }], at, { danger: { refugeFrom } });
  };
  let half = flood(now);
  return (at, isBroken) => {
    if (half(at, isBroken)) return true;
    // With two times, the first finished half leaves one and turns to the other side within the
    // same call, and the second leaves zero and ends the spell.
    if (isBroken || --left <= 0) return false;
    dir = dir === DIR_LEFT ? DIR_RIGHT : DIR_LEFT;
    half = flood(at);
    return true;
  };
}
