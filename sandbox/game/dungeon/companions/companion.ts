import type { ChangedSkill } from '../../../../src/combat/skills/changed-skill.ts';
import { SkillType } from '../../../../src/core/constants/codes.ts';
import { ATK_BASE_DISTANCE } from '../../../../src/core/constants/const.ts';
import { CELL, type Point } from '../../../../src/world/geometry/thing-utils.ts';
import { casterOf } from '../../combat/caster.ts';
import { Combatant } from '../../combat/combatant.ts';
import { Duty, dutyOf } from '../../combat/duty.ts';
import { distanceBetween } from '../../combat/targets.ts';
import type { Being } from '../../world/beings/being.ts';
import type { Character } from '../../world/beings/characters.ts';
import type { Monster } from '../../world/beings/monsters.ts';
import type { Region } from '../../world/region.ts';
import { inPixels } from '../../world/strolling.ts';
import type { Fellow } from '../party.ts';
import { Patience } from './patience.ts';
import { findPlace, type Post, postAt, safetyOf } from './post.ts';
import { choosePrey } from './prey.ts';
import { chooseRemedy, dazes } from './remedies.ts';
import { isBoss, look, type Scene } from './scene.ts';
import { ONLY, type Squad } from './squad.ts';
import { hurry, seatFor, Trail } from './trail.ts';
import { reaction, Watchfulness } from './watchfulness.ts';

/** Milliseconds that others leave to the guard. */
const MANNERS = 900;
/** Milliseconds: he doesn't run into what will have fallen by then. */
const STRIDE = 400;
/** Milliseconds that he lies at least. */
const BREATH = 3000;
/** Pixels by which a giant can be struck from farther away, and at which nobody is with him any more. */
const GIRTH = 45;
const ALONE = 20 * CELL;

/** Somebody in a party whom nobody plays, and of whom nobody would guess it. */
export class Companion extends Combatant {
  protected override readonly recovery = 30_000;
  protected target?: Monster;
  readonly duty: number;
  private readonly watchfulness = new Watchfulness();
  private readonly patience: Patience;
  private readonly trail = new Trail(this);
  private joinsAt = 0;
  private scene!: Scene;

  constructor(
    fellow: Fellow,
    readonly leader: Character,
    region: Region,
    readonly squad: Squad = ONLY,
  ) {
    const centre = region.entry ?? leader.goal;
    super(fellow.role, { centre, radius: 0, rest: 0 }, region, fellow.master?.record.name);
    this.duty = dutyOf(fellow.role);
    this.patience = new Patience(this, this.duty);
  }

  protected override act(now: number): boolean {
    this.scene = this.look(now);
    const { foes } = this.scene;
    if (!foes.length) this.joinsAt = 0;
    else this.joinsAt ||= now + reaction() + (this.duty === Duty.GUARD ? 0 : MANNERS);
    if (!foes.length || now < this.joinsAt) {
      this.target = undefined;
      return this.comeAlong(now);
    }
    return this.fightOn(now);
  }

  /** What concerns him. */
  protected look(now: number): Scene {
    return look(this, this.watchfulness.look(this.region, now), now);
  }

  private fightOn(now: number): boolean {
    hurry(this, false);
    const { scene } = this;
    this.target = choosePrey(this, scene, this.target);
    const { target } = this;
    if (!target) return false;
    if (this.takeUp(postAt(this, this.duty, target, this.seat, scene), now)) return false;
    const breaker = this.findBreaker(target, now);
    if (this.isCasting && !breaker) {
      this.goOnCasting(now);
      return true;
    }
    this.breakOff(now);
    const remedy = breaker ? undefined : chooseRemedy(this, this.duty, () => this.helpful(now), scene);
    const row = breaker ?? remedy?.row ?? this.chooseSkill(target, now);
    if (row) this.cast(row, remedy?.target ?? target, now);
    return true;
  }

  /** Goes where he should be. Tells whether he is on his way. */
  private takeUp(post: Post, now: number): boolean {
    const here = this.way.placeAt(now);
    const isWalking = this.way.end > now || this.way.points.length > 1;
    const isSafe = post.isSafe(here);
    if (isWalking && post.suits(inPixels(this.goal))) {
      const isAhead = isSafe && !post.isSafe(this.way.placeAt(now + STRIDE));
      if (isAhead) this.halt(now);
      return true;
    }
    if (post.suits(here) && this.isFree(this.cellAt(now))) {
      if (isWalking) this.halt(now);
      return false;
    }
    if (this.isCasting && isSafe) return false;
    const place = findPlace(this, post, (cell) => this.isFree(cell), now);
    if (!place) return false;
    this.breakOff(now);
    this.goTo(place, now);
    return true;
  }

  protected override chooseSkill(target: Monster, now: number): ChangedSkill | undefined {
    const { book } = casterOf(this);
    const { automatic, inTurn } = book;
    const turn = ({ id }: ChangedSkill) => inTurn.indexOf(id);
    const ready = automatic.filter((row) => this.isReady(row, target, now));
    if (ready.length) return ready.sort((one, other) => turn(one) - turn(other))[0];
    const strike = book.find(book.blow)!;
    // Spells reach farther than a blow with the staff: whoever has them waits.
    const isWaiting = automatic.some(({ skillType, cd }) => skillType === SkillType.YINGCHANG && !cd);
    return !isWaiting && this.isReady(strike, target, now) ? strike : undefined;
  }

  /** What ends a cast that has to be broken. */
  private findBreaker(target: Monster, now: number): ChangedSkill | undefined {
    if (!this.patience.isBreaking(target, this.scene)) return undefined;
    return casterOf(this).book.automatic.find((row) => dazes(row) && this.isReady(row, target, now));
  }

  private isReady(row: ChangedSkill, target: Monster, now: number): boolean {
    const canCast = this.reaches(row, target, now) && casterOf(this).judge(row, [target], now, 0) === 0;
    return canCast && this.patience.isOver(row, target, this.scene);
  }

  /** What he could do for others. */
  private helpful(now: number): ChangedSkill[] {
    const caster = casterOf(this);
    const { inTurn } = caster.book;
    return inTurn
      .map((id) => caster.book.find(id)!)
      .filter((row) => row.mainAttrScope === 'T3' && caster.judge(row, [this], now, 0) === 0);
  }

  /** A giant is struck from farther away. */
  protected override reaches(row: ChangedSkill, target: Monster, now: number): boolean {
    const girth = isBoss(target) ? GIRTH + target.extraReach : 0;
    return !row.needTarget || distanceBetween(this, target, now) <= row.distance * ATK_BASE_DISTANCE + girth;
  }

  protected override bystanders(): readonly Being[] {
    return [...this.scene.foes, ...this.scene.friends];
  }

  private comeAlong(now: number): boolean {
    this.breakOff(now);
    const place = this.findWayOut(now) ?? this.trail.follow(this.guide, seatFor(this.seat, this.squad), now);
    if (place) this.goTo(place, now);
    return false;
  }

  /** Also when the fight is over, the ground may still burn. */
  private findWayOut(now: number): Point | undefined {
    const here = this.way.placeAt(now);
    const isSafe = safetyOf(this, [], this.scene);
    if (isSafe(here) || this.way.end > now) return undefined;
    return findPlace(this, { ideal: here, isSafe, suits: isSafe }, (cell) => this.isFree(cell), now);
  }

  protected override findWay(): Point[] | undefined {
    return undefined;
  }

  private get seat(): number {
    return [...this.region.beings].filter((one) => one instanceof Companion).indexOf(this);
  }

  /** Somebody who is played, when his leader has left. */
  private get guide(): Character | undefined {
    const { region, leader } = this;
    if (region.beings.has(leader)) return leader;
    return region.keeper?.members.find((one) => one.role.player && region.beings.has(one));
  }

  protected override mayRise(time: number, now: number): boolean {
    if (time < BREATH) return false;
    const { foes, friends } = look(this, [], now);
    if (foes.length && time < this.recovery) return false;
    const { entry } = this.region;
    const isAlone = !friends.some((one) => distanceBetween(this, one, now) <= ALONE);
    if (isAlone && entry) this.standAt(inPixels(entry));
    return true;
  }
}
