import { ATK_BASE_DISTANCE } from '../../../src/core/constants/const.ts';
import type { Point } from '../../../src/world/geometry/thing-utils.ts';
import { dummyRow } from '../../tables/dummies.ts';
import { Monster } from '../world/beings/monsters.ts';
import { casterOf } from './caster.ts';
import { Combatant } from './combatant.ts';
import { distanceBetween } from './targets.ts';

/**
 * Shares of health for resting: a simulated hunter whom nobody attacks starts to rest below the first share, and hunts
 * on from the second.
 */
const REST_BELOW_HEALTH = 0.5;
const REST_UNTIL_HEALTH = 0.9;

/**
 * Cells to step to when another character stands on the same cell. All lie to the side, as a character above would be
 * covered.
 */
const SIDE_STEPS: readonly Point[] = [0, 1, -1].flatMap((y) => [-1, 1].map((x) => ({ x, y })));

/** Simulated player who hunts: goes from monster to monster, and uses skills as auto-battle does. */
export class Adventurer extends Combatant {
  isResting = false;
  protected target?: Monster;

  protected override act(now: number): boolean {
    if (this.isCasting) {
      this.continueCasting(now);
      return true;
    }
    const target = this.chooseTarget(now);
    const isAttacked = target?.fight.grudges.has(this);
    const part = this.hp / this.maxHp;
    this.isResting = !isAttacked && part < (this.isResting ? REST_UNTIL_HEALTH : REST_BELOW_HEALTH);
    if (this.isResting) {
      if (this.path.end > now) this.halt(now);
      return true;
    }
    const row = target && this.chooseSkill(target, now);
    if (!row) return !!target && this.isNear(target, now);
    if (!this.reaches(row, target, now)) {
      this.followTarget(target, now);
      return false;
    }
    if (this.stepAside(now)) return false;
    if (this.path.end > now) this.halt(now);
    this.castSkill(row, target, now);
    this.target = target;
    return true;
  }

  /** Returns the monster to fight: the current target, else an attacker, else the nearest monster. */
  protected chooseTarget(now: number): Monster | undefined {
    const canFight = (one: unknown): one is Monster =>
      one instanceof Monster &&
      // Training dummies are left to the players who have placed them.
      !(one.master || dummyRow(one.row.id)) &&
      this.region.beings.has(one) &&
      !one.isDead &&
      !one.isImmune;
    if (canFight(this.target)) return this.target;
    const rank = (one: Monster) => distanceBetween(this, one, now) - (one.fight.grudges.has(this) ? 1e6 : 0);
    const isFair = (one: Monster) => one.strength.lv <= this.strength.lv + 1;
    this.target = [...this.region.beings]
      .filter(canFight)
      .filter(isFair)
      .sort((a, b) => rank(a) - rank(b))[0];
    return this.target;
  }

  protected override bystanders(): Monster[] {
    return [...this.region.beings].filter((one) => one instanceof Monster && this.mayHit(one)) as Monster[];
  }

  /** Whether area skills may hit a monster that isn't the target: only if the monster is in the fight already. */
  protected mayHit({ fight }: Monster): boolean {
    return fight.grudges.has(this);
  }

  private isNear(target: Monster, now: number): boolean {
    const distance = casterOf(this).book.automatic.at(-1)?.distance ?? 0;
    return distanceBetween(this, target, now) <= distance * ATK_BASE_DISTANCE;
  }

  /**
   * Steps aside if another character stands on the same cell. Returns whether the hunter is on the way to a free cell.
   */
  private stepAside(now: number): boolean {
    const here = this.cellAt(now);
    if (this.isFree(here)) return false;
    if (this.path.end > now && this.isFree(this.goal)) return true;
    const spot = SIDE_STEPS.map(({ x, y }) => ({ x: here.x + x, y: here.y + y })).find((cell) => this.isFree(cell));
    if (spot) this.startPath([spot], now);
    return !!spot;
  }

  private followTarget(target: Monster, now: number): void {
    const { x, y } = target.cellAt(now);
    if (Math.hypot(this.goal.x - x, this.goal.y - y) > 1) this.walkToPoint({ x, y }, now);
  }
}
