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
import { distance, health } from '../../dungeon/companions/scene.ts';
import { reaction } from '../../dungeon/companions/watchfulness.ts';
import { belongings } from '../../login/entering.ts';
import type { Being } from '../../world/beings/being.ts';
import type { Character } from '../../world/beings/characters.ts';
import type { Region } from '../../world/region.ts';
import { Footwork } from './footwork.ts';
import { cares, dazes, isAttack, patientFor, type Scene, worthOf } from './repertoire.ts';

/** Milliseconds from one time that he heals or shields somebody to the next, when he is alone. */
const CARE = 20_000;
/** Pixels. */
const SLACK = 25;
/** His mana, rage or energy, and how much of it there can be. */
const POWER: readonly number[] = [NET_ATT.net_currMp, NET_ATT.net_maxMp, NET_ATT.net_nuQi, NET_ATT.net_nengLiang];
/** What makes him choose one of several, in pixels. */
const WEIGHT = { health: 300, grudge: 100, habit: 120, vain: 1000 };

interface Deed {
  row: ChangedSkill;
  target: Character;
}

/** Fights other characters as somebody would who plays him. */
export class Duelist extends Combatant {
  private readonly footwork = new Footwork(this, (cell) => this.isFree(cell));
  private target?: Character;
  private scene: Scene = { now: 0, foes: [], friends: [] };
  /** He needs a moment until he has seen them. */
  private joinsAt?: number;
  private isGivingWay = false;
  /** For whom he casts. */
  private aim?: Character;
  /** What he casts goes on while he runs. */
  private isShooting = false;
  private caresAt = 0;
  /** What he uses. Nobody learns during a fight. */
  private known?: readonly ChangedSkill[];
  /** When he has seen that a cast can be broken. */
  private breaksAt = Number.POSITIVE_INFINITY;

  constructor(
    role: Role,
    /** As whom all see him. */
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
      chenghaoId: belongings.title(original),
      touxiangId: belongings.avatar(original),
      pifuId: belongings.skin(original),
    };
    return { ...rest, playerMsg: { ...playerMsg, ...looks } };
  }

  /** Whoever looks on sees all that he has to fight with. */
  protected override get visibleAttributes(): readonly number[] {
    return [...super.visibleAttributes, ...POWER];
  }

  /** The message with which he comes doesn't tell it. */
  describePower() {
    return { id: this.id, attrs: this.role.attrs.filter(({ key }) => POWER.includes(Number(key))) };
  }

  /** Casts something that takes its time. */
  get isSinging(): boolean {
    return this.isCasting;
  }

  override live(now: number): void {
    if (!canDo(this, 'YINCHANG')) this.breakOff(now);
    casterOf(this).live(now);
    super.live(now);
  }

  protected override act(now: number): boolean {
    this.joinsAt ??= now + reaction();
    if (now < this.joinsAt) return false;
    this.scene = this.look(now);
    this.target = this.choose();
    const { target } = this;
    if (this.isCasting && this.isInVain()) this.breakOff(now);
    if (this.isCasting) this.goOnCasting(now);
    if (this.isCasting) return this.isShooting && target ? this.step(target, now) : true;
    const remedy = this.findRemedy();
    if (remedy) return this.stopAndCast(remedy, now);
    if (!target) return false;
    if (this.isGivingWay && this.way.end > now) return false;
    const refuge = !this.isHeld && this.footwork.giveWay(target, this.scene);
    this.isGivingWay = !!refuge;
    if (refuge) return this.head(refuge, now);
    const row = isUntouchable(target) ? undefined : this.chooseAttack(target);
    return row ? this.stopAndCast({ row, target }, now) : this.step(target, now);
  }

  /** Whom it would hit is gone, or nobody sees him any more. */
  private isInVain(): boolean {
    const { foes, friends } = this.scene;
    return ![...foes, ...friends].includes(this.aim!);
  }

  private step(target: Character, now: number): boolean {
    const cell = !this.isHeld && this.footwork.next(target, this.scene);
    return cell ? this.head(cell, now) : false;
  }

  private stopAndCast({ row, target }: Deed, now: number): boolean {
    if (this.way.end > now) this.halt(now);
    this.cast(row, target, now);
    this.aim = target;
    this.isShooting = row.skillType === SkillType.YINDAO2;
    return true;
  }

  private head(cell: Point, now: number): boolean {
    if (cell.x !== this.goal.x || cell.y !== this.goal.y) this.goTo(cell, now);
    return false;
  }

  /** Whoever is held still has his hands free. */
  protected override actWhileHeld(now: number): void {
    this.act(now);
  }

  protected look(now: number): Scene {
    const friends = [...this.region.beings].filter(isFighter).filter(isCharacter);
    return {
      now,
      foes: foesOf(this, now).filter((one) => !isHidden(one)),
      friends: friends.filter((one) => !one.isDead && !areEnemies(this, one, now)),
    };
  }

  /** Near ones, weak ones, and who has hurt him. */
  private choose(): Character | undefined {
    const { now, foes } = this.scene;
    const { grudges } = this.fight;
    const worst = Math.max(1, ...grudges.values());
    const here = this.way.placeAt(now);
    const costOf = (one: Character) =>
      distance(here, one.way.placeAt(now)) +
      WEIGHT.health * health(one) -
      (WEIGHT.grudge * (grudges.get(one) ?? 0)) / worst -
      (one === this.target ? WEIGHT.habit : 0) +
      (isUntouchable(one) ? WEIGHT.vain : 0);
    return foes.filter(isCharacter).toSorted((one, other) => costOf(one) - costOf(other))[0];
  }

  /** What he has laid on his bar; whoever has an empty one uses all that he knows. */
  private get repertoire(): readonly ChangedSkill[] {
    if (this.known) return this.known;
    const { book } = casterOf(this);
    const chosen = [...book.slots.values()].map(Number);
    const ids = book.inTurn.filter((id) => id !== book.blow && (chosen.includes(id) || !chosen.length));
    this.known = ids.map((id) => book.find(id)!);
    return this.known;
  }

  /** Nobody wins by care alone: the more have to be looked after, the more often he thinks of it. */
  private findRemedy(): Deed | undefined {
    const { now, friends } = this.scene;
    if (now < this.caresAt) return undefined;
    for (const row of this.repertoire) {
      const target = !isAttack(row) && this.isReady(row, this) && patientFor(row, this, this.scene);
      if (!target) continue;
      if (cares(row)) this.caresAt = now + (2 * CARE) / (1 + friends.length);
      return { row, target };
    }
    return undefined;
  }

  private chooseAttack(target: Character): ChangedSkill | undefined {
    const { book } = casterOf(this);
    const isFit = (row: ChangedSkill) => this.reaches(row, target, this.scene.now) && this.isReady(row, target);
    const ready = this.repertoire
      .filter((row) => isAttack(row) && isFit(row))
      .sort((one, other) => worthOf(other, this) - worthOf(one, this));
    if (ready.length) return (this.mayBreak(target) && ready.find(dazes)) || ready[0];
    const blow = book.find(book.blow)!;
    return isFit(blow) ? blow : undefined;
  }

  /** Both are on their feet: he needn't stand as near as to a monster. */
  protected override reaches(row: ChangedSkill, target: Fighter, now: number): boolean {
    return !row.needTarget || distanceBetween(this, target, now) <= row.distance * ATK_BASE_DISTANCE + SLACK;
  }

  private isReady = (row: ChangedSkill, target: Fighter): boolean =>
    casterOf(this).judge(row, [target], this.scene.now, 0) === 0;

  /** He needs a moment until he has seen it. */
  private mayBreak(target: Character): boolean {
    const { now } = this.scene;
    if (!(target instanceof Duelist) || !target.isSinging) this.breaksAt = Number.POSITIVE_INFINITY;
    else if (this.breaksAt === Number.POSITIVE_INFINITY) this.breaksAt = now + reaction();
    return now >= this.breaksAt;
  }

  protected override bystanders(): readonly Being[] {
    return [...this.scene.foes, ...this.scene.friends];
  }

  protected override findWay(_from: Point): Point[] | undefined {
    return undefined;
  }

  protected override mayRise(_time: number, _now: number): boolean {
    return false;
  }
}
