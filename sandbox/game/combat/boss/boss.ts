import type { SkillDataRow } from '../../../../src/combat/skills/skill-table.ts';
import { SkillType } from '../../../../src/core/constants/codes.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import type { Point } from '../../../../src/world/geometry/thing-utils.ts';
import type { BuffKind } from '../../../tables/buffs.ts';
import type { Room } from '../../../tables/dungeons/all-dungeons.ts';
import { behaviourOf } from '../../../tables/dungeons/behaviours.ts';
import { armourFor, FULL_FORCE, HEROIC, ONE_OF_TWO } from '../../../tables/dungeons/difficulty.ts';
import { monsterRow, type WildRow } from '../../../tables/monsters.ts';
import { Summoned } from '../../world/beings/monsters.ts';
import type { Region } from '../../world/region.ts';
import { forbids } from '../buffs.ts';
import type { Fighter } from '../fighter.ts';
import { foesOf } from '../sides.ts';
import type { Spell } from '../temper.ts';
import { damageTypeOf } from './damage-type.ts';
import { Pair } from './pair.ts';
import { Wrath } from './wrath.ts';

/** Cells around a boss's room that still count as inside. */
const ROOM_MARGIN = 1;
/** Cells between the two bosses of a pair when the second one appears. */
const PAIR_DISTANCE = 4;
/** Pixels by which attacks on a boss reach farther when several teams fight the boss. */
const CROWD_REACH = 70;
/** Players in a team. */
const TEAM_SIZE = 5;

/** Boss of a dungeon, a raid or the wild. A boss fights everybody who enters the boss's room. */
export class Boss extends Summoned {
  pair?: Pair;
  force = FULL_FORCE;
  /** Effects that go on beside the boss's moves, such as marks and pools. */
  private readonly effects = new Set<Spell>();

  /** `heads`: number of players for whom the boss's health and damage are made; 0 in a normal dungeon. */
  constructor(
    row: WildRow,
    readonly room: Room,
    region: Region,
    readonly heads: number,
    /** The first boss of the pair, if this boss is the second. */
    readonly first?: Boss,
  ) {
    super(row, { centre: { x: Math.round(room.x), y: Math.round(room.y) }, radius: 0, rest: 0 }, region);
    const { health = 1, heroicHealth = 1 } = behaviourOf(row);
    const maxHp = Math.round(this.maxHp * (heads ? HEROIC.health * heads * heroicHealth : health));
    this.setFields({ maxHp, currHp: maxHp });
  }

  override get strength(): Summoned['strength'] {
    const { minAttack, maxAttack, ...rest } = super.strength;
    const isOneOfTwo = this.pair !== undefined || this.first !== undefined;
    const times = (this.heads ? HEROIC.harm : 1) * (isOneOfTwo ? ONE_OF_TWO : 1);
    const { critical = 0, hit = 0 } = behaviourOf(this.row).body ?? {};
    return { ...rest, critical, hit, minAttack: minAttack * times, maxAttack: maxAttack * times };
  }

  /** The boss's strength, scaled by `force`: a boss is weaker where players may come alone. */
  strengthFor(_target: Fighter, skill: SkillDataRow): Fighter['strength'] {
    const { strength, force } = this;
    const times = skill.skillType === SkillType.NORMAL_ATK ? force.blows : force.moves;
    return { ...strength, minAttack: strength.minAttack * times, maxAttack: strength.maxAttack * times };
  }

  /** The boss's defence against a skill, which depends on the skill's type of damage. */
  strengthAgainst(skill: SkillDataRow): Fighter['strength'] {
    const { strength } = this;
    const { body = {} } = behaviourOf(this.row);
    const { [damageTypeOf(skill)]: part = 0, dodge = 0 } = body;
    return { ...strength, dodge, defence: armourFor(part, strength.lv) };
  }

  /** Factor for the boss's rewards; 0 for the second boss of a pair, as the first brings the rewards for both. */
  override get might(): number {
    return this.first ? 0 : super.might;
  }

  override get isImmune(): boolean {
    return super.isImmune || this.ownPair?.isDown(this) === true;
  }

  /** The pair to which the boss belongs; undefined for a boss who fights alone. */
  private get ownPair(): Pair | undefined {
    return (this.first ?? this).pair;
  }

  /** The room in which the boss fights. The second boss of a pair uses the first one's room. */
  get hall(): Room {
    return (this.first ?? this).room;
  }

  /** Enemies in the boss's room. Players outside are ignored. */
  rivals(now: number): Fighter[] {
    return foesOf(this, now).filter((one) => this.isInRoom(one.cellAt(now)));
  }

  isInRoom({ x, y }: Point): boolean {
    const { hall: room } = this;
    return (
      Math.abs(x - room.x) <= room.width / 2 + ROOM_MARGIN && Math.abs(y - room.y) <= room.height / 2 + ROOM_MARGIN
    );
  }

  /** The enemy whom the boss would attack now. */
  currentTarget(now: number): Fighter | undefined {
    return this.wrath.currentTarget(now);
  }

  /** Pixels by which attacks on the boss reach farther: many attackers need room. */
  get extraReach(): number {
    return this.isCrowded ? CROWD_REACH : 0;
  }

  /** Whether more than one team fights the boss, so that another guard can take over. */
  get isCrowded(): boolean {
    return this.heads > TEAM_SIZE;
  }

  /** Number of teams that fight the boss. Some moves need one player of each team. */
  teamCount(now: number): number {
    return Math.max(1, Math.round(this.rivals(now).length / TEAM_SIZE));
  }

  /**
   * Time until which the boss's cast can be interrupted; undefined if there is no cast, or if nothing can interrupt the
   * cast.
   */
  interruptibleUntil(now: number): number | undefined {
    return this.wrath.interruptibleUntil(now);
  }

  /** Whether the boss is in a fight. */
  get isInFight(): boolean {
    return !this.isDead && this.region.beings.has(this) && this.wrath.isInFight;
  }

  /**
   * Whether a buff has no effect on the boss: during a cast that can't be interrupted, nothing holds or silences a
   * boss.
   */
  resists(buff: BuffKind): boolean {
    return this.wrath.isUninterruptible && (forbids(buff, 'YINCHANG') || forbids(buff, 'MOVE'));
  }

  damageShareFrom(from: Point): number {
    return this.wrath.passing(from);
  }

  /**
   * Adds an effect that runs beside the boss's moves until the effect returns false. The effect's second argument is
   * true when nobody fights the boss any more.
   */
  addEffect(spell: Spell): void {
    this.effects.add(spell);
  }

  /** Sets the boss's health. The boss of a pair who falls first keeps one point, and lies on the ground. */
  override setHealth(hp: number): void {
    super.setHealth(hp <= 0 && this.ownPair?.catchFallen(this) ? 1 : hp);
  }

  override update(now: number): void {
    this.updateModel();
    if (this.first) this.followFirst(this.first);
    else this.updateSecond(now);
    super.update(now);
    for (const spell of this.effects) if (!spell(now, !this.isInFight)) this.effects.delete(spell);
  }

  protected override makeBehaviour(): Wrath {
    return new Wrath(this, this.ground);
  }

  private get wrath(): Wrath {
    return this.behaviour as Wrath;
  }

  /** Changes the boss's model at half of the health, for bosses with a second model. */
  private updateModel(): void {
    const { row, region, info: looks } = this;
    const { halved } = behaviourOf(row);
    const tempId = halved && this.hp <= this.maxHp / 2 ? halved.id : row.id;
    if (tempId === looks.tempId || this.isDead || this.wrath.spell) return;
    this.setFields({ tempId });
    for (const sight of region.views) if (sight.known.delete(this)) sight.push(MsgId.S2C_21, { strs: [this.id] });
  }

  /**
   * Adds the second boss of a pair, at once or when the first has lost enough health. Both have the same share of
   * health at that moment.
   */
  private updateSecond(now: number): void {
    const { row, room, region, heads, hp, maxHp, pair } = this;
    const { twin } = behaviourOf(row);
    if (!twin || this.isDead) return;
    const part = hp / maxHp;
    const isEarly = part > (twin.from ?? 1);
    if (!pair && !isEarly) {
      const place = { ...room, x: room.x + PAIR_DISTANCE };
      const second = new Boss({ ...monsterRow(twin.id), lv: row.lv }, place, region, heads, this);
      second.force = this.force;
      second.setHealth(Math.ceil(second.maxHp * part));
      region.add(second);
      this.pair = new Pair(this, second);
      this.setFields({ name: twin.other });
    } else if (pair && isEarly && !this.isInFight) {
      // Removes the second boss when the fight is over and the first boss has recovered. The second boss appears again
      // in the next fight.
      region.beings.delete(pair.second);
      this.pair = undefined;
    }
    this.pair?.live(now);
  }

  private followFirst(first: Boss): void {
    if (!this.region.beings.has(first)) this.region.beings.delete(this);
    else if (first.isDead && !this.isDead) this.setDead(true);
  }
}
