import type { SkillDataRow } from '../../../../src/combat/skills/skill-table.ts';
import { ATK_BASE_DISTANCE } from '../../../../src/core/constants/const.ts';
import { CELL, type Point } from '../../../../src/world/geometry/thing-utils.ts';
import { skills } from '../../../tables/skills.ts';
import { hurt } from '../deeds.ts';
import type { Fighter } from '../fighter.ts';
import type { Spell } from '../temper.ts';
import type { Boss } from './boss.ts';
import { aimedBlow } from './spells.ts';

/** So many times his share for whoever bears it alone. */
const ALONE = 3.5;
/** Pixels from him to its middle: he isn't hidden by those who stand there. */
const ASIDE = 300;
/** Below him, beside him, above him. */
const TURNS = [0.5, 0.25, 0.75, 0, 1, 1.25, 1.75, 1.5];

/** One blow: whoever stands in its ring bears his part of it, and whoever stays outside is on his own. */
export function toll(boss: Boss, row: SkillDataRow, target: Fighter, now: number): Spell {
  const place = findRoom(boss, Number(row.mainAttrScopePars[2]![0]) * ATK_BASE_DISTANCE, now);
  const percent = skills.get(row.id)!.deeds[0]![1];
  const charge = (one: Fighter, times: number, at: number) =>
    hurt(one, percent * times, { caster: boss, row, targets: [], now: at }, true);
  return aimedBlow(boss, row, [{ target, dir: boss.dir, release: place }], now, {
    danger: { isShared: true, refugeFrom: () => place },
    strike(inside, at) {
      const all = boss.rivals(at);
      const share = Math.min(ALONE, all.length / inside.length);
      return all.map((one) => charge(one, inside.includes(one) ? share : ALONE, at));
    },
  });
}

/** Where the whole ring lies in his room, and he doesn't stand in it. */
function findRoom({ way, hall }: Boss, radius: number, now: number): Point {
  const from = way.placeAt(now);
  const within = (place: number, middle: number, size: number) => {
    const room = Math.max(0, (size * CELL) / 2 - radius);
    return Math.min(Math.max(place, middle * CELL - room), middle * CELL + room);
  };
  const spots = TURNS.map((turn) => ({
    x: within(from.x + Math.cos(turn * Math.PI) * ASIDE, hall.x, hall.width),
    y: within(from.y + Math.sin(turn * Math.PI) * ASIDE, hall.y, hall.height),
  }));
  return spots.find(({ x, y }) => Math.hypot(x - from.x, y - from.y) >= radius) ?? spots[0]!;
}
