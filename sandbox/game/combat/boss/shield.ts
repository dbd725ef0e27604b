import { DIR } from '../../../../src/core/constants/codes.ts';
import { type Point, ThingUtils } from '../../../../src/world/geometry/thing-utils.ts';
import { giveBuff } from '../buffs.ts';
import type { Fighter } from '../fighter.ts';
import type { Boss } from './boss.ts';

/** Milliseconds that he needs to turn to somebody behind him. */
const SLOW = 4000;

/** Hardly anything from ahead gets past it. Whoever carries it turns slowly. */
export class Shield {
  private turnsAt = 0;

  constructor(
    private readonly boss: Boss,
    /** The part of a blow that passes. */
    private readonly part: number,
    now: number,
  ) {
    giveBuff(boss, 'front_guard', undefined, boss, { now });
  }

  passing(from: Point): number {
    return this.isAhead(from) ? this.part : 1;
  }

  /** Whether he still looks the other way. */
  isTurnedAway(target: Fighter, now: number): boolean {
    if (this.isAhead(target.way.placeAt(now))) {
      this.turnsAt = 0;
      return false;
    }
    this.turnsAt ||= now + SLOW;
    if (now < this.turnsAt) return true;
    this.boss.dir = this.looksLeft ? DIR.DIR_RIGHT : DIR.DIR_LEFT;
    this.boss.halt(now);
    return false;
  }

  private get looksLeft(): boolean {
    return ThingUtils.getLOrRByDir(this.boss.dir) === DIR.DIR_LEFT;
  }

  private isAhead({ x }: Point): boolean {
    // He stands still as long as he looks that way.
    const side = x - this.boss.way.points.at(-1)!.x;
    return this.looksLeft ? side <= 0 : side >= 0;
  }
}
