import type { ChangedSkill } from '../../../../src/combat/skills/changed-skill.ts';
import { SkillType } from '../../../../src/core/constants/codes.ts';
import { ATK_BASE_DISTANCE } from '../../../../src/core/constants/const.ts';
import { CELL_SIZE, type Point } from '../../../../src/world/geometry/thing-utils.ts';
import { casterOf } from '../../combat/caster.ts';
import { Combatant } from '../../combat/combatant.ts';
import { Duty, dutyOf } from '../../combat/duty.ts';
import { distanceBetween } from '../../combat/targets.ts';
import type { Being } from '../../world/beings/being.ts';
import type { Character } from '../../world/beings/characters.ts';
import type { Monster } from '../../world/beings/monsters.ts';
import type { Region } from '../../world/region.ts';
import { cellToPixels } from '../../world/strolling.ts';
import type { Fellow } from '../party.ts';
import { chooseMonster } from './choose-monster.ts';
import { chooseSupport, interruptsCasts } from './choose-support.ts';
import { Patience } from './patience.ts';
import { findCell, type Post, postAt, safetyOf } from './post.ts';
import { isBoss, observeFight, type Scene } from './scene.ts';
import { SINGLE_SQUAD, type Squad } from './squad.ts';
import { seatFor, setCatchUpSpeed, Trail } from './trail.ts';
import { randomReactionMs, Watchfulness } from './watchfulness.ts';

/** Milliseconds that companions wait in a new fight, so that the guard attacks first. */
const GUARD_FIRST_MS = 900;
/** Milliseconds that a companion looks ahead on the path, to stop in front of a dangerous area. */
const LOOK_AHEAD_MS = 400;
/** Milliseconds that a companion lies dead at least. */
const MIN_DEAD_MS = 3000;
/**
 * Pixels by which attacks on a boss reach farther, and the distance from all others at which a companion counts as
 * alone.
 */
const BOSS_EXTRA_REACH = 45;
const ALONE_PIXELS = 20 * CELL_SIZE;

/** Team member whom nobody plays, but who acts as a player would. */
export class Companion extends Combatant {
  protected override readonly reviveMs = 30_000;
  protected target?: Monster;
  readonly duty: number;
  private readonly watchfulness = new Watchfulness();
  private readonly patience: Patience;
  private readonly trail = new Trail(this);
  private attacksAt = 0;
  private scene!: Scene;

  constructor(
    fellow: Fellow,
    readonly leader: Character,
    region: Region,
    readonly squad: Squad = SINGLE_SQUAD,
  ) {
    const centre = region.entry ?? leader.goal;
    super(fellow.role, { centre, radius: 0, rest: 0 }, region, fellow.master?.record.name);
    this.duty = dutyOf(fellow.role);
    this.patience = new Patience(this, this.duty);
  }

  protected override act(now: number): boolean {
    this.scene = this.observe(now);
    const { foes } = this.scene;
    if (!foes.length) this.attacksAt = 0;
    else this.attacksAt ||= now + randomReactionMs() + (this.duty === Duty.GUARD ? 0 : GUARD_FIRST_MS);
    if (!foes.length || now < this.attacksAt) {
      this.target = undefined;
      return this.followParty(now);
    }
    return this.continueFight(now);
  }

  /** Returns what the companion sees of the fight. */
  protected observe(now: number): Scene {
    return observeFight(this, this.watchfulness.noticedDangers(this.region, now), now);
  }

  private continueFight(now: number): boolean {
    setCatchUpSpeed(this, false);
    const { scene } = this;
    this.target = chooseMonster(this, scene, this.target);
    const { target } = this;
    if (!target) return false;
    if (this.goToPost(postAt(this, this.duty, target, this.seat, scene), now)) return false;
    const breaker = this.findInterrupt(target, now);
    if (this.isCasting && !breaker) {
      this.continueCasting(now);
      return true;
    }
    this.interruptCast(now);
    const remedy = breaker ? undefined : chooseSupport(this, this.duty, () => this.supportSkills(now), scene);
    const row = breaker ?? remedy?.row ?? this.chooseSkill(target, now);
    if (row) this.castSkill(row, remedy?.target ?? target, now);
    return true;
  }

  /** Goes to the position for the fight. Returns whether the companion is on the way. */
  private goToPost(post: Post, now: number): boolean {
    const here = this.path.positionAt(now);
    const isWalking = this.path.end > now || this.path.points.length > 1;
    const isSafe = post.isSafe(here);
    if (isWalking && post.suits(cellToPixels(this.goal))) {
      const isAhead = isSafe && !post.isSafe(this.path.positionAt(now + LOOK_AHEAD_MS));
      if (isAhead) this.halt(now);
      return true;
    }
    if (post.suits(here) && this.isFree(this.cellAt(now))) {
      if (isWalking) this.halt(now);
      return false;
    }
    if (this.isCasting && isSafe) return false;
    const place = findCell(this, post, (cell) => this.isFree(cell), now);
    if (!place) return false;
    this.interruptCast(now);
    this.walkToPoint(place, now);
    return true;
  }

  protected override chooseSkill(target: Monster, now: number): ChangedSkill | undefined {
    const { book } = casterOf(this);
    const { automatic, autoOrder: inTurn } = book;
    const turn = ({ id }: ChangedSkill) => inTurn.indexOf(id);
    const ready = automatic.filter((row) => this.isReady(row, target, now));
    if (ready.length) return ready.sort((one, other) => turn(one) - turn(other))[0];
    const strike = book.find(book.blow)!;
    // Spells reach farther than attacks with a staff: a caster waits for the next spell, rather than walk closer.
    const isWaiting = automatic.some(({ skillType, cd }) => skillType === SkillType.YINGCHANG && !cd);
    return !isWaiting && this.isReady(strike, target, now) ? strike : undefined;
  }

  /** Returns a skill that interrupts the target's cast, if now is the time for that. */
  private findInterrupt(target: Monster, now: number): ChangedSkill | undefined {
    if (!this.patience.shouldInterrupt(target, this.scene)) return undefined;
    return casterOf(this).book.automatic.find((row) => interruptsCasts(row) && this.isReady(row, target, now));
  }

  private isReady(row: ChangedSkill, target: Monster, now: number): boolean {
    const canCast = this.reaches(row, target, now) && casterOf(this).whyCastIsRefused(row, [target], now, 0) === 0;
    return canCast && this.patience.shouldUse(row, target, this.scene);
  }

  /** Returns the skills for allies that the companion can use now. */
  private supportSkills(now: number): ChangedSkill[] {
    const caster = casterOf(this);
    const { autoOrder: inTurn } = caster.book;
    return inTurn
      .map((id) => caster.book.find(id)!)
      .filter((row) => row.mainAttrScope === 'T3' && caster.whyCastIsRefused(row, [this], now, 0) === 0);
  }

  /** Attacks on a boss reach farther, as bosses are large. */
  protected override reaches(row: ChangedSkill, target: Monster, now: number): boolean {
    const girth = isBoss(target) ? BOSS_EXTRA_REACH + target.extraReach : 0;
    return !row.needTarget || distanceBetween(this, target, now) <= row.distance * ATK_BASE_DISTANCE + girth;
  }

  protected override bystanders(): readonly Being[] {
    return [...this.scene.foes, ...this.scene.friends];
  }

  private followParty(now: number): boolean {
    this.interruptCast(now);
    const place = this.findSafeCell(now) ?? this.trail.follow(this.guide, seatFor(this.seat, this.squad), now);
    if (place) this.walkToPoint(place, now);
    return false;
  }

  /** Returns a safe cell if the companion stands in danger: the ground may still burn after a fight. */
  private findSafeCell(now: number): Point | undefined {
    const here = this.path.positionAt(now);
    const isSafe = safetyOf(this, [], this.scene);
    if (isSafe(here) || this.path.end > now) return undefined;
    return findCell(this, { ideal: here, isSafe, suits: isSafe }, (cell) => this.isFree(cell), now);
  }

  protected override findPath(): Point[] | undefined {
    return undefined;
  }

  private get seat(): number {
    return [...this.region.beings].filter((one) => one instanceof Companion).indexOf(this);
  }

  /** The character whom the companion follows: the leader, or another player when the leader has left. */
  private get guide(): Character | undefined {
    const { region, leader } = this;
    if (region.beings.has(leader)) return leader;
    return region.keeper?.members.find((one) => one.role.player && region.beings.has(one));
  }

  protected override canRevive(time: number, now: number): boolean {
    if (time < MIN_DEAD_MS) return false;
    const { foes, friends } = observeFight(this, [], now);
    if (foes.length && time < this.reviveMs) return false;
    const { entry } = this.region;
    const isAlone = !friends.some((one) => distanceBetween(this, one, now) <= ALONE_PIXELS);
    if (isAlone && entry) this.standAt(cellToPixels(entry));
    return true;
  }
}
