import { ATK_BASE_DISTANCE } from '../../../src/core/constants/const.ts';
import type { Point } from '../../../src/world/geometry/thing-utils.ts';
import { dummyRow } from '../../tables/dummies.ts';
import { Monster } from '../world/beings/monsters.ts';
import { casterOf } from './caster.ts';
import { Combatant } from './combatant.ts';
import { distanceBetween } from './targets.ts';

/** Parts of his health: he rests when he has less and nobody attacks him, until he has so much again. */
const TIRED = 0.5;
const RESTED = 0.9;

/** Of two who stand one above the other, one would cover the other. */
const ASIDE: readonly Point[] = [0, 1, -1].flatMap((y) => [-1, 1].map((x) => ({ x, y })));

/** Goes from one monster to the next, and uses his skills as the automatic fight does. */
export class Adventurer extends Combatant {
  isResting = false;
  protected target?: Monster;

  protected override act(now: number): boolean {
    if (this.isCasting) {
      this.goOnCasting(now);
      return true;
    }
    const target = this.chooseTarget(now);
    const isAttacked = target?.fight.grudges.has(this);
    const part = this.hp / this.maxHp;
    this.isResting = !isAttacked && part < (this.isResting ? RESTED : TIRED);
    if (this.isResting) {
      if (this.way.end > now) this.halt(now);
      return true;
    }
    const row = target && this.chooseSkill(target, now);
    if (!row) return !!target && this.isNear(target, now);
    if (!this.reaches(row, target, now)) {
      this.follow(target, now);
      return false;
    }
    if (this.makesRoom(now)) return false;
    if (this.way.end > now) this.halt(now);
    this.cast(row, target, now);
    this.target = target;
    return true;
  }

  /** Who attacks him comes first, then whoever is nearest. */
  protected chooseTarget(now: number): Monster | undefined {
    const canFight = (one: unknown): one is Monster =>
      one instanceof Monster &&
      // A dummy is there for whoever has put it up.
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

  /** Also by the way. */
  protected mayHit({ fight }: Monster): boolean {
    return fight.grudges.has(this);
  }

  private isNear(target: Monster, now: number): boolean {
    const distance = casterOf(this).book.automatic.at(-1)?.distance ?? 0;
    return distanceBetween(this, target, now) <= distance * ATK_BASE_DISTANCE;
  }

  /** Where another one stands he doesn't stay. Tells whether he is on his way to a cell of his own. */
  private makesRoom(now: number): boolean {
    const here = this.cellAt(now);
    if (this.isFree(here)) return false;
    if (this.way.end > now && this.isFree(this.goal)) return true;
    const spot = ASIDE.map(({ x, y }) => ({ x: here.x + x, y: here.y + y })).find((cell) => this.isFree(cell));
    if (spot) this.setOut([spot], now);
    return !!spot;
  }

  private follow(target: Monster, now: number): void {
    const { x, y } = target.cellAt(now);
    if (Math.hypot(this.goal.x - x, this.goal.y - y) > 1) this.goTo({ x, y }, now);
  }
}
