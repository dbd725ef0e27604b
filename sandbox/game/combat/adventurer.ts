import type { ChangedSkill } from '../../../src/combat/skills/changed-skill.ts';
import { SkillStatus, SkillType } from '../../../src/core/constants/codes.ts';
import { ATK_BASE_DISTANCE } from '../../../src/core/constants/const.ts';
import type { Point } from '../../../src/world/geometry/thing-utils.ts';
import { AStarPath } from '../../../src/world/grid/a-star-path.ts';
import { Refusal } from '../server/refusals.ts';
import type { Being } from '../world/beings/being.ts';
import { Monster } from '../world/beings/monsters.ts';
import { Wanderer } from '../world/beings/wanderers.ts';
import { casterOf } from './caster.ts';
import { distanceBetween } from './targets.ts';

/** Parts of his health: he rests when he has less and nobody attacks him, until he has so much again. */
const TIRED = 0.5;
const RESTED = 0.9;

/** Of two who stand one above the other, one would cover the other. */
const ASIDE: readonly Point[] = [0, 1, -1].flatMap((y) => [-1, 1].map((x) => ({ x, y })));

const { StartSing, EndSing, InterSing } = SkillStatus;

/** Goes from one monster to the next, and uses his skills as the automatic fight does. */
export class Adventurer extends Wanderer {
  isResting = false;
  private target?: Monster;
  private cast?: { row: ChangedSkill; end: number; nextTick: number };

  protected override act(now: number): boolean {
    if (this.cast) return this.goOnCasting(this.cast, now);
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
    if (row.needTarget && distanceBetween(this, target, now) > row.distance * ATK_BASE_DISTANCE) {
      this.follow(target, now);
      return false;
    }
    if (this.makesRoom(now)) return false;
    if (this.way.end > now) this.halt(now);
    this.begin(row, target, now);
    return true;
  }

  /** Who attacks him comes first, then whoever is nearest. */
  private chooseTarget(now: number): Monster | undefined {
    const canFight = (one: unknown): one is Monster =>
      one instanceof Monster && !one.master && this.region.beings.has(one) && !one.isDead && !one.isImmune;
    if (canFight(this.target)) return this.target;
    const rank = (one: Monster) => distanceBetween(this, one, now) - (one.fight.grudges.has(this) ? 1e6 : 0);
    const isFair = (one: Monster) => one.strength.lv <= this.strength.lv + 1;
    this.target = [...this.region.beings]
      .filter(canFight)
      .filter(isFair)
      .sort((a, b) => rank(a) - rank(b))[0];
    return this.target;
  }

  private chooseSkill(target: Monster, now: number): ChangedSkill | undefined {
    const caster = casterOf(this);
    const { automatic, blow } = caster.book;
    const [ready] = automatic.filter((row) => caster.judge(row, [target], now, 0) === 0);
    const strike = caster.book.find(blow)!;
    if (ready) return ready;
    // Spells reach farther than a blow with the staff: whoever has them waits.
    const isWaiting = automatic.some(
      ({ skillType, distance }) => skillType === SkillType.YINGCHANG && distance > strike.distance,
    );
    return !isWaiting && caster.judge(strike, [target], now, 0) === 0 ? strike : undefined;
  }

  private isNear(target: Monster, now: number): boolean {
    const distance = casterOf(this).book.automatic.at(-1)?.distance ?? 0;
    return distanceBetween(this, target, now) <= distance * ATK_BASE_DISTANCE;
  }

  private begin(row: ChangedSkill, target: Monster, now: number): void {
    const { castingTime = 0, startSing } = this.ask(row, StartSing, now);
    if (startSing === StartSing) this.cast = { row, end: now + castingTime, nextTick: now + row.interval };
    this.target = target;
  }

  private goOnCasting(cast: NonNullable<Adventurer['cast']>, now: number): boolean {
    const { row, end, nextTick } = cast;
    if (row.interval && this.target?.isDead === false && now >= nextTick && now <= end) {
      cast.nextTick += row.interval;
      this.ask(row, InterSing, now);
    }
    if (now < end) return true;
    this.cast = undefined;
    if (!row.interval) this.ask(row, EndSing, now);
    return true;
  }

  private ask(row: ChangedSkill, startSing: number, now: number) {
    const others = [...this.region.beings].filter((one) => one instanceof Monster && this.mayHit(one));
    const targets = [this.target?.id ?? '', ...others.map(({ id }) => id), this.id];
    try {
      return casterOf(this).ask({ skillId: row.realId, targets, startSing }, now);
    } catch (error) {
      if (error instanceof Refusal) return {};
      throw error;
    }
  }

  /** Also by the way. */
  protected mayHit({ fight }: Monster): boolean {
    return fight.grudges.has(this);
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

  private isFree({ x, y }: Point): boolean {
    const isThere = (one: Being) => one !== this && one.kind === 'player' && one.goal.x === x && one.goal.y === y;
    return !this.region.grid.isBlocked(x, y) && ![...this.region.beings].some(isThere);
  }

  private follow(target: Monster, now: number): void {
    const { x, y } = target.cellAt(now);
    if (Math.hypot(this.goal.x - x, this.goal.y - y) > 1) this.setOut(this.wayTo({ x, y }, now), now);
  }

  private wayTo(to: Point, now: number): Point[] {
    return AStarPath.find(this.cellAt(now), to, this.region.grid) ?? [];
  }
}
