import type { SkillDataRow } from '../../../src/combat/skills/skill-table.ts';
import { BUFF_IDS, SkillStatus } from '../../../src/core/constants/codes.ts';
import { CELL, g_cell_step, type Point } from '../../../src/world/geometry/thing-utils.ts';
import { AStarPath } from '../../../src/world/grid/a-star-path.ts';
import { BITE, levelId, skillRow } from '../../tables/skills.ts';
import type { Character } from '../world/beings/characters.ts';
import type { Monster } from '../world/beings/monsters.ts';
import { type Ground, inPixels } from '../world/strolling.ts';
import { canDo, giveBuff, isHidden } from './buffs.ts';
import { enemiesOf, strike } from './deeds.ts';
import { type Fighter, isCharacter, isFighter, isMonster } from './fighter.ts';
import { distanceBetween, isInReach } from './targets.ts';
import { tellCast } from './telling.ts';

const bite = skillRow(levelId(BITE, 1))!;

/** Milliseconds between two blows, and until the first one. */
const PAUSE = 2000;
const SURPRISE = 700;
/** Times 100 as all speeds travel. */
const RUN = 16_000;
/** Cells from its ground. */
const FARTHEST = 15;
/** These don't wait until somebody strikes them. In cells, and levels by which he must be above them. */
const WILD = /^(wolf|ogre|guard)/;
const SIGHT = 4;
const RESPECT = 5;
/** Part of his health: who has less may get his breath back first. */
const FIT = 0.9;

/** Something that takes its time. Tells whether it still goes on; once it is broken off it can't. */
export type Spell = (now: number, isBroken: boolean) => boolean;

/** What a monster does when it is angry. */
export class Temper {
  isReturning = false;
  spell?: Spell;
  protected isRoused = false;
  private calmSpeed = 0;
  private nextBlow = 0;

  constructor(
    protected readonly monster: Monster,
    protected readonly ground: Ground,
  ) {}

  /** With what it strikes whoever is near. */
  protected get blow(): SkillDataRow {
    return bite;
  }

  /** Goes on with its spell, if it has one and its mind is clear. */
  cast(now: number): boolean {
    if (!this.spell?.(now, !canDo(this.monster, 'YINCHANG'))) this.spell = undefined;
    return !!this.spell;
  }

  /** Tells whether it has something better to do than to stroll. */
  live(now: number): boolean {
    const { monster } = this;
    if (this.isReturning) {
      if (monster.way.end <= now) this.settle();
      return true;
    }
    const target = this.chooseTarget(now);
    const isOver = !target && !monster.fight.grudges.size;
    if (isOver || this.isTooFar(monster.cellAt(now))) {
      if (this.isRoused) this.goHome(now);
      else if (monster.fight.harmBy.size && !monster.fight.isOn(now)) monster.recover();
      return this.isRoused;
    }
    if (!this.isRoused) this.rouse(now);
    if (target) this.attack(target, now);
    return true;
  }

  protected attack(target: Fighter, now: number): void {
    const isOnItsWay = !this.isNear(target, now) && this.approach(target, now);
    const isReady = !isOnItsWay && now >= this.nextBlow && canDo(this.monster, 'ATTACK');
    if (isReady && isInReach(this.monster, target, this.blow, now)) this.strike(target, now);
  }

  /** Whether it stays where it is; most want to be right beside their enemy. */
  protected isNear(_target: Fighter, _now: number): boolean {
    return false;
  }

  /** It doesn't follow anybody there. */
  protected isTooFar({ x, y }: Point): boolean {
    const { centre } = this.ground;
    return Math.hypot(x - centre.x, y - centre.y) > FARTHEST;
  }

  /** Whom it minds most, or whoever comes too near. For somebody who gets up again it waits. */
  protected chooseTarget(now: number): Fighter | undefined {
    const { monster } = this;
    const { grudges } = monster.fight;
    const canFight = (one: Fighter) => !one.isDead && monster.region.beings.has(one) && !this.isSafe(one, now);
    for (const enemy of grudges.keys()) if (!canFight(enemy) && !enemy.willRise?.(now)) grudges.delete(enemy);
    const [worst] = [...grudges].filter(([enemy]) => !enemy.isDead).sort(([, a], [, b]) => b - a);
    if (worst) return worst[0];
    for (const one of monster.region.beings)
      if (isFighter(one) && isCharacter(one) && canFight(one) && this.picksOn(one, now)) {
        grudges.set(one, 1);
        return one;
      }
    return undefined;
  }

  /** Into a camp it follows only who has struck it, unless it was born there. */
  protected isSafe(one: Fighter, now: number): boolean {
    const { region, fight } = this.monster;
    return region.isCamp(one.cellAt(now)) && !region.isCamp(this.ground.centre) && !fight.harmBy.has(one);
  }

  /** Whether it begins a fight: with whom it has felt by the way, or with whoever comes too near. */
  private picksOn(one: Character, now: number): boolean {
    const { fight, strength, row } = this.monster;
    const isNear =
      WILD.test(row.resId) &&
      one.strength.lv < strength.lv + RESPECT &&
      distanceBetween(this.monster, one, now) <= SIGHT * CELL;
    const isReason = !isHidden(one) && (isNear || fight.harmBy.has(one));
    // One at a time, and never the weak: nobody outlives a herd.
    return isReason && one.hp >= one.maxHp * FIT && !enemiesOf(one).length;
  }

  protected rouse(now: number): void {
    this.isRoused = true;
    this.nextBlow = now + SURPRISE;
    this.calmSpeed = this.monster.ownSpeed;
    this.monster.hurry(RUN);
    giveBuff(this.monster, BUFF_IDS.CombatStateMonster, undefined, this.monster, { now });
    if (this.monster.way.end > now) this.monster.halt(now);
  }

  /** Goes to a free cell beside him. Tells whether it is on its way. */
  private approach(target: Fighter, now: number): boolean {
    const { monster } = this;
    const goal = target.cellAt(now);
    const own = monster.goal;
    const isBeside = Math.max(Math.abs(own.x - goal.x), Math.abs(own.y - goal.y)) <= 1;
    if (isBeside && this.isFree(own)) return monster.way.end > now;
    const here = monster.cellAt(now);
    const far = ({ x, y }: Point) => Math.hypot(x - here.x, y - here.y);
    const [spot] = g_cell_step
      .map(([dx, dy]) => ({ x: goal.x + dx, y: goal.y + dy }))
      .filter((cell) => this.isFree(cell))
      .sort((a, b) => far(a) - far(b));
    // When all places are taken, it waits where it is.
    return spot ? this.run(spot, now) : monster.way.end > now;
  }

  private isFree({ x, y }: Point): boolean {
    const { monster } = this;
    if (monster.region.grid.isBlocked(x, y)) return false;
    return ![...monster.region.beings].some(
      (one) => one !== monster && isMonster(one) && !one.isDead && one.goal.x === x && one.goal.y === y,
    );
  }

  protected run(to: Point, now: number): boolean {
    const { monster } = this;
    const turns = AStarPath.find(monster.cellAt(now), to, monster.region.grid);
    if (!turns?.length || !monster.speed) return false;
    monster.run([monster.way.placeAt(now), ...turns.map(inPixels)], now);
    return true;
  }

  private strike(target: Fighter, now: number): void {
    const { monster: caster, blow: row } = this;
    this.nextBlow = now + PAUSE;
    const hits = strike({ caster, row, targets: [target], now });
    tellCast({ caster, row, status: SkillStatus.Normal, target, hits, now });
  }

  private goHome(now: number): void {
    this.isReturning = true;
    this.monster.fight.forget();
    this.run(this.ground.centre, now);
  }

  private settle(): void {
    this.isReturning = this.isRoused = false;
    this.monster.hurry(this.calmSpeed);
    this.monster.recover();
  }
}
