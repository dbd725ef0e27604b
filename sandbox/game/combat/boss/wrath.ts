import type { SkillDataRow } from '../../../../src/combat/skills/skill-table.ts';
import { ATK_BASE_DISTANCE } from '../../../../src/core/constants/const.ts';
import type { Point } from '../../../../src/world/geometry/thing-utils.ts';
import { isLineFree } from '../../../../src/world/player/free-way.ts';
import { lightning } from '../../../tables/boss-skills.ts';
import { behaviourOf } from '../../../tables/dungeons/behaviours.ts';
import type { BossBehaviour, BossMove } from '../../../tables/dungeons/moves.ts';
import { isAbyssBoss } from '../../../tables/dungeons/raids.ts';
import { LOCKED } from '../../../tables/dungeons/team-moves.ts';
import type { RoamingArea } from '../../world/strolling.ts';
import { canDo, endBuff, giveBuff, hasBuff, isHidden } from '../buffs.ts';
import type { Fighter } from '../fighter.ts';
import { distanceBetween } from '../targets.ts';
import { Temper } from '../temper.ts';
import { beginMove } from './begin-move.ts';
import type { Boss } from './boss.ts';
import { Shield } from './shield.ts';
import { Shouts } from './shouts.ts';

/** Milliseconds until the boss's first move, between two moves, and between two moves of a berserk boss. */
const FIRST_MOVE_MS = 3000;
const MOVE_PAUSE_MS = 2000;
const BERSERK_PAUSE_MS = 1000;
const BERSERK_BUFF = 'berserk';
/** Milliseconds for which a boss still fights a player who has left the boss's room. */
const FOLLOW_MS = 5000;
/** Distance in pixels that a boss keeps from the target, and the reach of the boss's moves. */
const TARGET_DISTANCE = 180;
const MOVE_REACH = 60 * ATK_BASE_DISTANCE;
/** Pixels that the two bosses of a pair need between them: nearer, one boss would cover the other. */
const PAIR_DISTANCE = 170;

/** Behaviour of a boss in a fight: one move after the other, each move at a fixed interval that players can learn. */
export class Wrath extends Temper {
  private readonly dueAt = new Map<BossMove, number>();
  /** Time when each player was last in the boss's room. */
  private readonly seenAt = new Map<Fighter, number>();
  private nextMove = 0;
  private shield?: Shield;
  private readonly shouts: Shouts;
  private castInterruptibleUntil = 0;
  private isAside = false;
  /** Move that the boss uses at once, without the usual pause. */
  private nextAtOnce?: BossMove;

  constructor(
    private readonly boss: Boss,
    ground: RoamingArea,
  ) {
    super(boss, ground);
    this.shouts = new Shouts(boss);
  }

  /**
   * Skill of the boss's basic attacks. Some bosses have a heavy attack, which is only used if another team can take
   * over from the target.
   */
  protected override get basicAttack(): SkillDataRow {
    const { nature, boss } = this;
    return (boss.isCrowded && nature.blow) || lightning;
  }

  /** The enemy whom the boss would attack now. */
  currentTarget(now: number): Fighter | undefined {
    return this.chooseTarget(now);
  }

  get isInFight(): boolean {
    return this.isFighting && !this.isReturning;
  }

  /** Whether the boss is casting something that can't be interrupted. */
  get isUninterruptible(): boolean {
    return !!this.spell && !this.castInterruptibleUntil;
  }

  interruptibleUntil(now: number): number | undefined {
    return this.spell && this.castInterruptibleUntil > now ? this.castInterruptibleUntil : undefined;
  }

  passing(from: Point): number {
    return this.shield?.passing(from) ?? 1;
  }

  override continueSpell(now: number): boolean {
    const isCasting = super.continueSpell(now);
    if (isCasting) this.nextMove = now + (hasBuff(this.boss, BERSERK_BUFF) ? BERSERK_PAUSE_MS : MOVE_PAUSE_MS);
    else this.castInterruptibleUntil = 0;
    return isCasting;
  }

  protected override startFight(now: number): void {
    super.startFight(now);
    const { shield: own, heroicShield } = this.nature;
    const shield = this.boss.heads ? heroicShield : own;
    this.nextMove = now + FIRST_MOVE_MS;
    this.dueAt.clear();
    this.nextAtOnce = undefined;
    this.shield = shield ? new Shield(this.boss, shield, now) : undefined;
  }

  /**
   * Returns whom the boss attacks. Once the fight has begun, that can be any player in the room, at last even a hidden
   * one.
   */
  protected override chooseTarget(now: number): Fighter | undefined {
    const target = super.chooseTarget(now);
    if (target || !this.isFighting) return target;
    const others = this.boss.rivals(now);
    return others.find((one) => !isHidden(one)) ?? others[0];
  }

  protected override isSafe(one: Fighter, now: number): boolean {
    if (this.boss.isInRoom(one.cellAt(now))) this.seenAt.set(one, now);
    return now - (this.seenAt.get(one) ?? Number.NEGATIVE_INFINITY) > FOLLOW_MS;
  }

  /** Always false: a rush may carry the boss out of the room, but the boss comes back to the players inside. */
  protected override isTooFar(): boolean {
    return false;
  }

  /**
   * Whether the boss is near enough to the target. Bosses keep some distance, as they would cover the players' figures.
   */
  protected override isNear(target: Fighter, now: number): boolean {
    const isNear = distanceBetween(this.boss, target, now) <= TARGET_DISTANCE + this.boss.extraReach;
    const isWalking = this.boss.path.end > now;
    if (isNear && isWalking && !this.isAside) this.boss.halt(now);
    if (!isWalking) this.isAside = isNear && this.stepAside(target, now);
    return isNear;
  }

  /** Lets the second boss of a pair go to the far side of the target, if both bosses would stand on the same spot. */
  private stepAside(target: Fighter, now: number): boolean {
    const { boss } = this;
    const { first } = boss;
    if (!first || first.isDead || distanceBetween(boss, first, now) > PAIR_DISTANCE) return false;
    const [from, to, other] = [boss, target, first].map((one) => one.path.positionAt(now)) as [Point, Point, Point];
    const place = { x: 2 * to.x - other.x, y: 2 * to.y - other.y };
    if (!isLineFree(from, place, boss.region.grid)) return false;
    boss.walkAlong([from, place], now);
    return true;
  }

  protected override attack(target: Fighter, now: number): void {
    const { boss } = this;
    if (isHidden(target)) return;
    this.updateRage(now);
    const { dir } = boss;
    if (this.shield?.isTurnedAway(target, now)) return;
    // In heroic dungeons, other players may stand behind the boss: when a boss with a shield turns, the first move
    // follows at once.
    if (this.shield && boss.heads && boss.dir !== dir) this.nextAtOnce = this.nature.moves[0];
    const move = canDo(boss, 'YINCHANG') && (this.nextAtOnce ?? (now >= this.nextMove && this.chooseMove(now)));
    if (!move || distanceBetween(boss, target, now) > MOVE_REACH) {
      super.attack(target, now);
      return;
    }
    boss.halt(now);
    this.nextMove = now + MOVE_PAUSE_MS;
    this.dueAt.set(move, now + move.every * 1000);
    this.castInterruptibleUntil = move.breaks ? now + move.skill.castingTime : 0;
    this.nextAtOnce = undefined;
    this.shouts.announceMove(move, now);
    this.spell = beginMove(boss, move, target, now, () => {
      if (move.next && this.isAvailable(move.next)) this.nextAtOnce = move.next;
    });
  }

  private get nature(): BossBehaviour {
    return behaviourOf(this.boss.row);
  }

  /** Returns the move that has been ready for the longest time. Unused moves come first, in their order. */
  private chooseMove(now: number): BossMove | undefined {
    const { dueAt } = this;
    const due = (move: BossMove) => dueAt.get(move) ?? 0;
    const ready = this.nature.moves.filter((move) => this.isAvailable(move) && due(move) <= now);
    return ready.sort((one, other) => due(one) - due(other))[0];
  }

  private isAvailable(move: BossMove): boolean {
    const { boss } = this;
    const { hp, maxHp, heads, row } = boss;
    const { from = 1, to = 0, isHeroic, isAbyss, locks, floods, shares } = move;
    const isThere = (!isHeroic || heads > 0) && (!isAbyss || isAbyssBoss(row));
    // Moves that contradict each other aren't combined: players can't stand together and apart, or in all corners and
    // on one side.
    const isApart = shares && [...boss.region.dangers].some(({ on }) => on);
    const isFree = !isApart && !((locks || floods) && hasBuff(boss, LOCKED));
    return isThere && isFree && hp <= maxHp * from && hp > maxHp * to;
  }

  private updateRage(now: number): void {
    const { boss, nature } = this;
    const isAngry = boss.hp < boss.maxHp * (nature.rages ?? 0);
    if (isAngry === hasBuff(boss, BERSERK_BUFF)) return;
    if (isAngry) giveBuff(boss, BERSERK_BUFF, undefined, boss, { now });
    else endBuff(boss, BERSERK_BUFF, now);
  }
}
