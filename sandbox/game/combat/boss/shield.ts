import { DIR } from '../../../../src/core/constants/codes.ts';
import { type Point, ThingUtils } from '../../../../src/world/geometry/thing-utils.ts';
import { giveBuff } from '../buffs.ts';
import type { Fighter } from '../fighter.ts';
import type { Boss } from './boss.ts';

/** Milliseconds that a boss needs to turn to a player behind the boss. */
const TURN_MS = 4000;

/**
 * Shield that stops most of the damage from the front. A boss with a shield turns slowly, so players can attack from
 * behind.
 */
export class Shield {
  private turnsAt = 0;

  constructor(
    private readonly boss: Boss,
    /** Share of the damage from the front that gets through. */
    private readonly damageShare: number,
    now: number,
  ) {
    giveBuff(boss, 'front_guard', undefined, boss, { now });
  }

  passing(from: Point): number {
    return this.isAhead(from) ? this.damageShare : 1;
  }

  /** Whether the boss still faces away from the target. After TURN_MS the boss turns round. */
  isTurnedAway(target: Fighter, now: number): boolean {
    if (this.isAhead(target.path.positionAt(now))) {
      this.turnsAt = 0;
      return false;
    }
    this.turnsAt ||= now + TURN_MS;
    if (now < this.turnsAt) return true;
    this.boss.dir = this.looksLeft ? DIR.DIR_RIGHT : DIR.DIR_LEFT;
    this.boss.halt(now);
    return false;
  }

  private get looksLeft(): boolean {
    return ThingUtils.getLOrRByDir(this.boss.dir) === DIR.DIR_LEFT;
  }

  private isAhead({ x }: Point): boolean {
    // The end of the boss's path is the boss's position: a boss stands still while facing one way.
    const side = x - this.boss.path.points.at(-1)!.x;
    return this.looksLeft ? side <= 0 : side >= 0;
  }
}
