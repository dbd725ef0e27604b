import type { SkillDataRow } from '../../../../src/combat/skills/skill-table.ts';
import { ATK_BASE_DISTANCE } from '../../../../src/core/constants/const.ts';
import type { Point } from '../../../../src/world/geometry/thing-utils.ts';
import { isWayFree } from '../../../../src/world/player/free-way.ts';
import { lightning } from '../../../tables/boss-skills.ts';
import type { Move, Nature } from '../../../tables/dungeons/moves.ts';
import { natureOf } from '../../../tables/dungeons/natures.ts';
import { isOfAbyss } from '../../../tables/dungeons/raids.ts';
import { LOCKED } from '../../../tables/dungeons/tricks.ts';
import type { Ground } from '../../world/strolling.ts';
import { canDo, endBuff, giveBuff, hasBuff, isHidden } from '../buffs.ts';
import type { Fighter } from '../fighter.ts';
import { distanceBetween } from '../targets.ts';
import { Temper } from '../temper.ts';
import type { Boss } from './boss.ts';
import { begin } from './makers.ts';
import { Shield } from './shield.ts';
import { Shouts } from './shouts.ts';

/** Milliseconds until his first move, and from the end of one to the next. */
const APPEARING = 3000;
const BREATH = 2000;
const HASTE = 1000;
const BERSERK = 'berserk';
/** Whoever steps aside through the door is back by then. */
const FOLLOWS = 5000;
/** Pixels to whom he strikes, and to whom he casts. */
const ROOM = 180;
const REACH = 60 * ATK_BASE_DISTANCE;
/** Pixels that one of two needs. */
const GIRTH = 170;

/** What a boss does: one move after the other, each in a rhythm of its own. Who knows them can be ready. */
export class Wrath extends Temper {
  private readonly dueAt = new Map<Move, number>();
  /** When somebody was last in his room. */
  private readonly seenAt = new Map<Fighter, number>();
  private nextMove = 0;
  private shield?: Shield;
  private readonly shouts: Shouts;
  private breaksUntil = 0;
  private isAside = false;
  /** Comes at once. */
  private following?: Move;

  constructor(
    private readonly boss: Boss,
    ground: Ground,
  ) {
    super(boss, ground);
    this.shouts = new Shouts(boss);
  }

  /** Where nobody could take over from its victim, it weighs on nobody. */
  protected override get blow(): SkillDataRow {
    const { nature, boss } = this;
    return (boss.isCrowded && nature.blow) || lightning;
  }

  /** Whom he would strike now. */
  victim(now: number): Fighter | undefined {
    return this.chooseTarget(now);
  }

  get isAngry(): boolean {
    return this.isRoused && !this.isReturning;
  }

  /** He casts, and nothing keeps him from it. */
  get isBusy(): boolean {
    return !!this.spell && !this.breaksUntil;
  }

  breaksBy(now: number): number | undefined {
    return this.spell && this.breaksUntil > now ? this.breaksUntil : undefined;
  }

  passing(from: Point): number {
    return this.shield?.passing(from) ?? 1;
  }

  override cast(now: number): boolean {
    const isCasting = super.cast(now);
    if (isCasting) this.nextMove = now + (hasBuff(this.boss, BERSERK) ? HASTE : BREATH);
    else this.breaksUntil = 0;
    return isCasting;
  }

  protected override rouse(now: number): void {
    super.rouse(now);
    const { shield: own, heroicShield } = this.nature;
    const shield = this.boss.heads ? heroicShield : own;
    this.nextMove = now + APPEARING;
    this.dueAt.clear();
    this.following = undefined;
    this.shield = shield ? new Shield(this.boss, shield, now) : undefined;
  }

  /** He fights whoever is in his room, and nobody else. */
  protected override chooseTarget(now: number): Fighter | undefined {
    const target = super.chooseTarget(now);
    if (target || !this.isRoused) return target;
    const others = this.boss.rivals(now);
    return others.find((one) => !isHidden(one)) ?? others[0];
  }

  protected override isSafe(one: Fighter, now: number): boolean {
    if (this.boss.isInRoom(one.cellAt(now))) this.seenAt.set(one, now);
    return now - (this.seenAt.get(one) ?? Number.NEGATIVE_INFINITY) > FOLLOWS;
  }

  /** A rush may carry him through his door: he comes back for whoever is in his room. */
  protected override isTooFar(): boolean {
    return false;
  }

  /** Beside a giant nobody would see himself. */
  protected override isNear(target: Fighter, now: number): boolean {
    const isNear = distanceBetween(this.boss, target, now) <= ROOM + this.boss.girth;
    const isWalking = this.boss.way.end > now;
    if (isNear && isWalking && !this.isAside) this.boss.halt(now);
    if (!isWalking) this.isAside = isNear && this.stepAside(target, now);
    return isNear;
  }

  /** Of two, one would stand before the other: the second goes to the far side of their enemy. */
  private stepAside(target: Fighter, now: number): boolean {
    const { boss } = this;
    const { first } = boss;
    if (!first || first.isDead || distanceBetween(boss, first, now) > GIRTH) return false;
    const [from, to, other] = [boss, target, first].map((one) => one.way.placeAt(now)) as [Point, Point, Point];
    const place = { x: 2 * to.x - other.x, y: 2 * to.y - other.y };
    if (!isWayFree(from, place, boss.region.grid)) return false;
    boss.run([from, place], now);
    return true;
  }

  protected override attack(target: Fighter, now: number): void {
    const { boss } = this;
    if (isHidden(target)) return;
    this.minRage(now);
    const { dir } = boss;
    if (this.shield?.isTurnedAway(target, now)) return;
    // Where others stand behind him, he turns with a blow.
    if (this.shield && boss.heads && boss.dir !== dir) this.following = this.nature.moves[0];
    const move = canDo(boss, 'YINCHANG') && (this.following ?? (now >= this.nextMove && this.chooseMove(now)));
    if (!move || distanceBetween(boss, target, now) > REACH) {
      super.attack(target, now);
      return;
    }
    boss.halt(now);
    this.nextMove = now + BREATH;
    this.dueAt.set(move, now + move.every * 1000);
    this.breaksUntil = move.breaks ? now + move.skill.castingTime : 0;
    this.following = undefined;
    this.shouts.hear(move, now);
    this.spell = begin(boss, move, target, now, () => {
      if (move.next && this.isOpen(move.next)) this.following = move.next;
    });
  }

  private get nature(): Nature {
    return natureOf(this.boss.row);
  }

  /** Whichever has waited longest; of new ones the first. */
  private chooseMove(now: number): Move | undefined {
    const { dueAt } = this;
    const due = (move: Move) => dueAt.get(move) ?? 0;
    const ready = this.nature.moves.filter((move) => this.isOpen(move) && due(move) <= now);
    return ready.sort((one, other) => due(one) - due(other))[0];
  }

  private isOpen(move: Move): boolean {
    const { boss } = this;
    const { hp, maxHp, heads, row } = boss;
    const { from = 1, to = 0, isHeroic, isAbyss, locks, floods, shares } = move;
    const isThere = (!isHeroic || heads > 0) && (!isAbyss || isOfAbyss(row));
    // Nobody can stand together and keep apart, or be in all corners and on one side.
    const isApart = shares && [...boss.region.dangers].some(({ on }) => on);
    const isFree = !isApart && !((locks || floods) && hasBuff(boss, LOCKED));
    return isThere && isFree && hp <= maxHp * from && hp > maxHp * to;
  }

  private minRage(now: number): void {
    const { boss, nature } = this;
    const isAngry = boss.hp < boss.maxHp * (nature.rages ?? 0);
    if (isAngry === hasBuff(boss, BERSERK)) return;
    if (isAngry) giveBuff(boss, BERSERK, undefined, boss, { now });
    else endBuff(boss, BERSERK, now);
  }
}
