import { ThingType } from '../../../../src/core/constants/codes.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import type { Point } from '../../../../src/world/geometry/thing-utils.ts';
import { HARD, LORD, rowOf, type WildRow } from '../../../tables/monsters.ts';
import { attributes } from '../../characters/attributes.ts';
import { damageFactorOf, speedFactorOf } from '../../combat/buffs.ts';
import { Fight, type Fighter } from '../../combat/fighter.ts';
import { monsterStrengthAt } from '../../combat/rules.ts';
import { type Spell, Temper } from '../../combat/temper.ts';
import type { Region } from '../region.ts';
import { cellToPixels, findStroll, type RoamingArea, randomCellIn } from '../strolling.ts';
import { WalkPath } from '../walk-path.ts';
import { Creature, type CreatureInfo } from './creatures.ts';

/** Speed of monsters in pixels per second, times 100 as in all messages. */
const BASE_SPEED = 9000;

let lastNumber = 0;
/** Returns an id that no being has had before. */
export const nextId = (letter: string): string => `${letter}${++lastNumber}`;

/** Creature with a home area, where a new creature appears after its death. */
export class RespawningCreature extends Creature {
  constructor(
    looks: CreatureInfo & { type: number },
    protected readonly ground: RoamingArea,
    protected readonly home: Region,
  ) {
    super({ ...looks, id: nextId('m') }, randomCellIn(ground, home.grid));
  }

  protected makeSuccessor(): RespawningCreature {
    return new RespawningCreature({ ...this.info, death: 0, currHp: this.info.maxHp }, this.ground, this.home);
  }

  protected override respawn(): void {
    this.home.beings.delete(this);
    this.home.add(this.makeSuccessor());
  }
}

/** Factor for health and attack, by the rank of a monster. */
const RANK_FACTORS: Readonly<Record<number, number>> = { [HARD]: 1.5, [LORD]: 15 };
export const rankFactorOf = ({ mainType }: WildRow): number => RANK_FACTORS[mainType] ?? 1;

/** Monster that walks about in its home area and fights. */
export class Monster extends RespawningCreature implements Fighter {
  readonly fight = new Fight();
  /** Character or monster that has summoned this monster; undefined for wild monsters. */
  readonly master?: Fighter;
  protected readonly behaviour = this.makeBehaviour();
  private standsUntil = this.home.now + Math.random() * this.ground.rest;

  constructor(
    readonly row: WildRow,
    ground: RoamingArea,
    home: Region,
  ) {
    const maxHp = Math.round(monsterStrengthAt(row.lv, rankFactorOf(row)).maxHp * home.difficultyFactor);
    const strength = { lv: row.lv, currHp: maxHp, maxHp, speed: BASE_SPEED, monsterType: 1 };
    super({ type: ThingType.THING_MONSTER, tempId: row.id, ...strength }, ground, home);
  }

  /** Whether the monster can't be damaged: monsters on their way home can't. */
  get isImmune(): boolean {
    return this.behaviour.isReturning;
  }

  get hp(): number {
    return this.info.currHp ?? 0;
  }

  get might(): number {
    return rankFactorOf(this.row);
  }

  get strength(): Fighter['strength'] {
    const { lv } = this.row;
    const times = this.home.difficultyFactor * damageFactorOf(this);
    const { minAttack, maxAttack } = monsterStrengthAt(lv, this.might);
    return { lv, minAttack: minAttack * times, maxAttack: maxAttack * times, defence: 0 };
  }

  setHealth(hp: number): void {
    this.setFields({ currHp: hp, death: hp > 0 ? 0 : 1 });
  }

  /** Starts a spell, during which the monster does nothing else. `undefined` ends the current spell. */
  startCasting(spell: Spell | undefined): void {
    this.behaviour.spell = spell;
  }

  /** Walks along these points in pixels. The first point is the monster's position. */
  walkAlong(points: readonly Point[], now: number): void {
    this.path = new WalkPath(points, this.speed, now);
    this.home.sendToViewers(this, MsgId.S2C_13, this.describeMove(points, now));
  }

  /** Speed of the monster without its buffs, times 100 as in all messages. */
  get unbuffedSpeed(): number {
    return (this.speed * 100) / speedFactorOf(this);
  }

  /** Sets the speed without buffs. Players are told the new speed before the monster starts to run. */
  setUnbuffedSpeed(ownSpeed: number): void {
    this.change(attributes({ net_speed: Math.round(ownSpeed * speedFactorOf(this)) }));
    this.home.sendChanges(this);
  }

  /** Ends the monster's fight and restores the full health. Called when nobody attacks the monster any more. */
  endFight(): void {
    this.fight.forgetEnemies();
    if (this.hp < this.maxHp) this.change(attributes({ net_currHp: this.maxHp }));
  }

  /** Returns a normal monster of the same kind at another level. */
  copyAtLevel(lv: number): Monster {
    const { row, ground, home, region } = this;
    return Object.assign(new Monster(rowOf(row.id, lv, row.name, row.resId), ground, home), { region });
  }

  protected makeBehaviour(): Temper {
    return new Temper(this, this.ground);
  }

  protected override makeSuccessor(): Monster {
    return new Monster(this.row, this.ground, this.home);
  }

  override update(now: number): void {
    super.update(now);
    if (this.isDead || this.behaviour.continueSpell(now) || this.isHeld || this.behaviour.live(now)) return;
    if (!this.speed || now < Math.max(this.standsUntil, this.path.end)) return;
    const turns = findStroll(this.cellAt(now), this.ground, this.home.grid);
    if (!turns) return;
    this.walkAlong([this.path.positionAt(now), ...turns.map(cellToPixels)], now);
    this.standsUntil = this.path.end + Math.random() * this.ground.rest;
  }
}

/** Monster that was summoned, and doesn't respawn after its death. */
export class Summoned extends Monster {
  protected override respawn(): void {
    this.home.beings.delete(this);
  }
}
