import type { SkillDataRow } from '../../../../src/combat/skills/skill-table.ts';
import { DIR } from '../../../../src/core/constants/codes.ts';
import { CELL_SIZE, type Point } from '../../../../src/world/geometry/thing-utils.ts';
import { pickRandom } from '../../items/random.ts';
import type { Fighter } from '../fighter.ts';
import type { Spell } from '../temper.ts';
import type { Boss } from './boss.ts';
import { warnedAttackAt } from './spells.ts';

const { DIR_LEFT, DIR_RIGHT } = DIR;
/** Pixels behind the middle line at which simulated players feel safe. */
const SAFE_MARGIN = 90;

/** Hits the two halves of the boss's room in turn, `times` times in all: players have to change sides each time. */
export function floodHalves(boss: Boss, row: SkillDataRow, target: Fighter, times: number, now: number): Spell {
  const middle = { x: boss.hall.x * CELL_SIZE, y: boss.hall.y * CELL_SIZE };
  let dir: number = pickRandom([DIR_LEFT, DIR_RIGHT]);
  let left = times;
  const flood = (at: number) => {
    const dry = middle.x + (dir === DIR_LEFT ? SAFE_MARGIN : -SAFE_MARGIN);
    const refugeFrom = ({ y }: Point) => ({ x: dry, y });
    return warnedAttackAt(boss, row, [{ target, dir, release: middle }], at, { danger: { refugeFrom } });
  };
  let half = flood(now);
  return (at, isBroken) => {
    if (half(at, isBroken)) return true;
    if (isBroken || --left <= 0) return false;
    dir = dir === DIR_LEFT ? DIR_RIGHT : DIR_LEFT;
    half = flood(at);
    return true;
  };
}
