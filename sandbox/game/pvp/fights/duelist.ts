import type { ChangedSkill } from '../../../../src/combat/skills/changed-skill.ts';
import { SkillType } from '../../../../src/core/constants/codes.ts';
import { ATK_BASE_DISTANCE } from '../../../../src/core/constants/const.ts';
import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import type { Point } from '../../../../src/world/geometry/thing-utils.ts';
import type { Role } from '../../characters/role.ts';
import { canDo, isHidden, isUntouchable } from '../../combat/buffs.ts';
import { casterOf } from '../../combat/caster.ts';
import { Combatant } from '../../combat/combatant.ts';
import { type Fighter, isCharacter, isFighter } from '../../combat/fighter.ts';
import { areEnemies, foesOf } from '../../combat/sides.ts';
import { distanceBetween } from '../../combat/targets.ts';
import { distance, healthShare } from '../../dungeon/companions/scene.ts';
import { randomReactionMs } from '../../dungeon/companions/watchfulness.ts';
import { characterData } from '../../login/character-data.ts';
import type { Being } from '../../world/beings/being.ts';
import type { Character } from '../../world/beings/characters.ts';
import type { Region } from '../../world/region.ts';
import { Footwork } from './footwork.ts';
import { attackValueOf, chooseFriendFor, interruptsCasts, isAttack, isProtective, type Scene } from './skill-choice.ts';

/** Milliseconds between two heals or shields of a character who fights alone. */
const HEAL_INTERVAL_MS = 20_000;
/** Pixels by which a target may be farther away than the skill's range. */
const RANGE_TOLERANCE = 25;
/** Attributes for mana, rage and energy, and their maximums. */
const POWER_ATTRIBUTES: readonly number[] = [
  NET_ATT.net_currMp,
  NET_ATT.net_maxMp,
  NET_ATT.net_nuQi,
  NET_ATT.net_nengLiang,
];
/**
 * Weights for choosing a target, in pixels of distance: for little health, for damage done to the fighter, for the
 * target so far, and for targets that can't be damaged.
 */
const TARGET_WEIGHTS = { health: 300, grudge: 100, habit: 120, vain: 1000 };

interface PlannedCast {
  row: ChangedSkill;
  target: Character;
}

/** Character who fights other characters automatically, about as a player would. */
export class Duelist extends Combatant {
  private readonly footwork = new Footwork(this, (cell) => this.isFree(cell));
  private target?: Character;
  private scene: Scene = { now: 0, foes: [], friends: [] };
  /** Time at which the character reacts to the first sight of enemies. */
  private reactsAt?: number;
  private isRetreating = false;
  /** Target of the present cast. */
  private castTarget?: Character;
  /** Whether the character can move during the present cast. */
  private canMoveWhileCasting = false;
  private nextHealAt = 0;
  /** Skills that the character uses. They don't change during a fight. */
  private usedSkills?: readonly ChangedSkill[];
  /** Time at which the character reacts to an enemy's cast that can be interrupted. */
  private interruptsAt = Number.POSITIVE_INFINITY;

  constructor(
    role: Role,
    /** Character from whom this one was copied, and who gives the appearance. */
    private readonly original: Role,
    cell: Point,
    region: Region,
  ) {
    super(role, { centre: cell, radius: 0, rest: 0 }, region);
  }

  override describe(now: number): ReturnType<Character['describe']> {
    const { playerMsg, ...rest } = super.describe(now);
    const { original } = this;
    const looks = {
      chenghaoId: characterData.title(original),
      touxiangId: characterData.avatar(original),
      pifuId: characterData.skin(original),
    };
    return { ...rest, playerMsg: { ...playerMsg, ...looks } };
  }

  /** Attributes that spectators are sent: also the character's mana, rage and energy. */
  protected override get visibleAttributes(): readonly number[] {
    return [...super.visibleAttributes, ...POWER_ATTRIBUTES];
  }

  /**
   * Returns the message with the character's mana, rage and energy, which are missing in the message that shows a
   * character.
   */
  describePower() {
    return { id: this.id, attrs: this.role.attrs.filter(({ key }) => POWER_ATTRIBUTES.includes(Number(key))) };
  }

  /** Whether the character is busy with a cast. */
  get isSinging(): boolean {
    return this.isCasting;
  }

  override update(now: number): void {
    if (!canDo(this, 'YINCHANG')) this.interruptCast(now);
    casterOf(this).live(now);
    super.update(now);
  }

  protected override act(now: number): boolean {
    this.reactsAt ??= now + randomReactionMs();
    if (now < this.reactsAt) return false;
    this.scene = this.observeScene(now);
    this.target = this.chooseTarget();
    const { target } = this;
    if (this.isCasting && this.isCastUseless()) this.interruptCast(now);
    if (this.isCasting) this.continueCasting(now);
    if (this.isCasting) return this.canMoveWhileCasting && target ? this.moveTowards(target, now) : true;
    const remedy = this.chooseHelp();
    if (remedy) return this.stopAndCast(remedy, now);
    if (!target) return false;
    if (this.isRetreating && this.path.end > now) return false;
    const refuge = !this.isHeld && this.footwork.findRetreat(target, this.scene);
    this.isRetreating = !!refuge;
    if (refuge) return this.walkTo(refuge, now);
    const row = isUntouchable(target) ? undefined : this.chooseAttack(target);
    return row ? this.stopAndCast({ row, target }, now) : this.moveTowards(target, now);
  }

  /** Whether the target of the present cast is gone or hidden. */
  private isCastUseless(): boolean {
    const { foes, friends } = this.scene;
    return ![...foes, ...friends].includes(this.castTarget!);
  }

  private moveTowards(target: Character, now: number): boolean {
    const cell = !this.isHeld && this.footwork.findNextPosition(target, this.scene);
    return cell ? this.walkTo(cell, now) : false;
  }

  private stopAndCast({ row, target }: PlannedCast, now: number): boolean {
    if (this.path.end > now) this.halt(now);
    this.castSkill(row, target, now);
    this.castTarget = target;
    this.canMoveWhileCasting = row.skillType === SkillType.YINDAO2;
    return true;
  }

  private walkTo(cell: Point, now: number): boolean {
    if (cell.x !== this.goal.x || cell.y !== this.goal.y) this.walkToPoint(cell, now);
    return false;
  }

  /** A character who can't move can still cast. */
  protected override actWhileHeld(now: number): void {
    this.act(now);
  }

  protected observeScene(now: number): Scene {
    const friends = [...this.region.beings].filter(isFighter).filter(isCharacter);
    return {
      now,
      foes: foesOf(this, now).filter((one) => !isHidden(one)),
      friends: friends.filter((one) => !one.isDead && !areEnemies(this, one, now)),
    };
  }

  /** Returns the nearest and weakest enemy, preferably an enemy who has hurt the character. */
  private chooseTarget(): Character | undefined {
    const { now, foes } = this.scene;
    const { grudges } = this.fight;
    const worst = Math.max(1, ...grudges.values());
    const here = this.path.positionAt(now);
    const costOf = (one: Character) =>
      distance(here, one.path.positionAt(now)) +
      TARGET_WEIGHTS.health * healthShare(one) -
      (TARGET_WEIGHTS.grudge * (grudges.get(one) ?? 0)) / worst -
      (one === this.target ? TARGET_WEIGHTS.habit : 0) +
      (isUntouchable(one) ? TARGET_WEIGHTS.vain : 0);
    return foes.filter(isCharacter).toSorted((one, other) => costOf(one) - costOf(other))[0];
  }

  /** Skills on the character's skill bar, or all skills if the bar is empty. */
  private get availableSkills(): readonly ChangedSkill[] {
    if (this.usedSkills) return this.usedSkills;
    const { book } = casterOf(this);
    const chosen = [...book.slots.values()].map(Number);
    const ids = book.autoOrder.filter((id) => id !== book.blow && (chosen.includes(id) || !chosen.length));
    this.usedSkills = ids.map((id) => book.find(id)!);
    return this.usedSkills;
  }

  /**
   * Returns a heal or shield for the character or a friend. The more friends there are, the more often the character
   * helps.
   */
  private chooseHelp(): PlannedCast | undefined {
    const { now, friends } = this.scene;
    if (now < this.nextHealAt) return undefined;
    for (const row of this.availableSkills) {
      const target = !isAttack(row) && this.isReady(row, this) && chooseFriendFor(row, this, this.scene);
      if (!target) continue;
      if (isProtective(row)) this.nextHealAt = now + (2 * HEAL_INTERVAL_MS) / (1 + friends.length);
      return { row, target };
    }
    return undefined;
  }

  private chooseAttack(target: Character): ChangedSkill | undefined {
    const { book } = casterOf(this);
    const isFit = (row: ChangedSkill) => this.reaches(row, target, this.scene.now) && this.isReady(row, target);
    const ready = this.availableSkills
      .filter((row) => isAttack(row) && isFit(row))
      .sort((one, other) => attackValueOf(other, this) - attackValueOf(one, this));
    if (ready.length) return (this.canInterrupt(target) && ready.find(interruptsCasts)) || ready[0];
    const blow = book.find(book.blow)!;
    return isFit(blow) ? blow : undefined;
  }

  /** Against characters a larger distance is allowed than against monsters, because both are moving. */
  protected override reaches(row: ChangedSkill, target: Fighter, now: number): boolean {
    return !row.needTarget || distanceBetween(this, target, now) <= row.distance * ATK_BASE_DISTANCE + RANGE_TOLERANCE;
  }

  private isReady = (row: ChangedSkill, target: Fighter): boolean =>
    casterOf(this).whyCastIsRefused(row, [target], this.scene.now, 0) === 0;

  /** Whether the character has had time to notice that the target is casting something that can be interrupted. */
  private canInterrupt(target: Character): boolean {
    const { now } = this.scene;
    if (!(target instanceof Duelist) || !target.isSinging) this.interruptsAt = Number.POSITIVE_INFINITY;
    else if (this.interruptsAt === Number.POSITIVE_INFINITY) this.interruptsAt = now + randomReactionMs();
    return now >= this.interruptsAt;
  }

  protected override bystanders(): readonly Being[] {
    return [...this.scene.foes, ...this.scene.friends];
  }

  protected override findPath(_from: Point): Point[] | undefined {
    return undefined;
  }

  protected override canRevive(_time: number, _now: number): boolean {
    return false;
  }
}
