import type { SkillDataRow } from '../../../../src/combat/skills/skill-table.ts';
import { ATK_BASE_DISTANCE } from '../../../../src/core/constants/const.ts';
import { CELL_SIZE, type Point } from '../../../../src/world/geometry/thing-utils.ts';
import { skills } from '../../../tables/skills.ts';
import { damageFighter } from '../apply-skill.ts';
import type { Fighter } from '../fighter.ts';
import type { Spell } from '../temper.ts';
import type { Boss } from './boss.ts';
import { warnedAttackAt } from './spells.ts';

/** Factor for the damage to a player outside the ring, or alone inside. If all players are inside, the factor is 1. */
const MAX_SHARE = 3.5;
/** Pixels from the boss to the middle of the ring, so that players in the ring don't cover the boss. */
const RING_DISTANCE = 300;
/** Directions in which the ring can lie, in half turns: below the boss first, then beside and above the boss. */
const RING_DIRECTIONS = [0.5, 0.25, 0.75, 0, 1, 1.25, 1.75, 1.5];

/** Attack whose damage is shared by all players inside a ring. Those outside take the full damage alone. */
export function sharedAttack(boss: Boss, row: SkillDataRow, target: Fighter, now: number): Spell {
  const place = findRingCentre(boss, Number(row.mainAttrScopePars[2]![0]) * ATK_BASE_DISTANCE, now);
  const percent = skills.get(row.id)!.deeds[0]![1];
  const charge = (one: Fighter, times: number, at: number) =>
    damageFighter(one, percent * times, { caster: boss, row, targets: [], now: at }, true);
  return warnedAttackAt(boss, row, [{ target, dir: boss.dir, release: place }], now, {
    danger: { isShared: true, refugeFrom: () => place },
    strike(inside, at) {
      const all = boss.rivals(at);
      const share = Math.min(MAX_SHARE, all.length / inside.length);
      return all.map((one) => charge(one, inside.includes(one) ? share : MAX_SHARE, at));
    },
  });
}

/** Finds a point where the whole ring fits into the room, and the boss doesn't stand inside the ring. */
function findRingCentre({ path: way, hall }: Boss, radius: number, now: number): Point {
  const from = way.positionAt(now);
  const within = (place: number, middle: number, size: number) => {
    const room = Math.max(0, (size * CELL_SIZE) / 2 - radius);
    return Math.min(Math.max(place, middle * CELL_SIZE - room), middle * CELL_SIZE + room);
  };
  const spots = RING_DIRECTIONS.map((turn) => ({
    x: within(from.x + Math.cos(turn * Math.PI) * RING_DISTANCE, hall.x, hall.width),
    y: within(from.y + Math.sin(turn * Math.PI) * RING_DISTANCE, hall.y, hall.height),
  }));
  return spots.find(({ x, y }) => Math.hypot(x - from.x, y - from.y) >= radius) ?? spots[0]!;
}
