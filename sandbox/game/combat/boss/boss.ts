import type { SkillDataRow } from '../../../../src/combat/skills/skill-table.ts';
import { SkillType } from '../../../../src/core/constants/codes.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import type { Point } from '../../../../src/world/geometry/thing-utils.ts';
import type { BuffKind } from '../../../tables/buffs.ts';
import { armourFor, FULL_FORCE, HEROIC, ONE_OF_TWO } from '../../../tables/dungeons/hardness.ts';
import { natureOf } from '../../../tables/dungeons/natures.ts';
import type { Room } from '../../../tables/dungeons/places.ts';
import { monsterRow, type WildRow } from '../../../tables/monsters.ts';
import { Summoned } from '../../world/beings/monsters.ts';
import type { Region } from '../../world/region.ts';
import { forbids } from '../buffs.ts';
import type { Fighter } from '../fighter.ts';
import { foesOf } from '../sides.ts';
import type { Spell } from '../temper.ts';
import { Pair } from './pair.ts';
import { schoolOf } from './schools.ts';
import { Wrath } from './wrath.ts';

/** Cells beside his room that count as in it. */
const SILL = 1;
/** Cells between two who belong together. */
const BESIDE = 4;
const GIRTH = 70;
/** How many are a team. */
const TEAM = 5;

/** Rules over a room, and fights whoever comes in. */
export class Boss extends Summoned {
  pair?: Pair;
  force = FULL_FORCE;
  /** What goes on beside whatever he does. */
  private readonly lasting = new Set<Spell>();

  /** `heads`: how many fight him; 0 in a normal place. */
  constructor(
    row: WildRow,
    readonly room: Room,
    region: Region,
    readonly heads: number,
    /** Whose other half he is. */
    readonly first?: Boss,
  ) {
    super(row, { centre: { x: Math.round(room.x), y: Math.round(room.y) }, radius: 0, rest: 0 }, region);
    const { health = 1, heroicHealth = 1 } = natureOf(row);
    const maxHp = Math.round(this.maxHp * (heads ? HEROIC.health * heads * heroicHealth : health));
    this.become({ maxHp, currHp: maxHp });
  }

  override get strength(): Summoned['strength'] {
    const { minAttack, maxAttack, ...rest } = super.strength;
    const isOneOfTwo = this.pair !== undefined || this.first !== undefined;
    const times = (this.heads ? HEROIC.harm : 1) * (isOneOfTwo ? ONE_OF_TWO : 1);
    const { critical = 0, hit = 0 } = natureOf(this.row).body ?? {};
    return { ...rest, critical, hit, minAttack: minAttack * times, maxAttack: maxAttack * times };
  }

  /** Where somebody may be alone with him, he holds back. */
  strengthFor(_target: Fighter, skill: SkillDataRow): Fighter['strength'] {
    const { strength, force } = this;
    const times = skill.skillType === SkillType.NORMAL_ATK ? force.blows : force.moves;
    return { ...strength, minAttack: strength.minAttack * times, maxAttack: strength.maxAttack * times };
  }

  /** Not everything hurts him equally. */
  strengthAgainst(skill: SkillDataRow): Fighter['strength'] {
    const { strength } = this;
    const { body = {} } = natureOf(this.row);
    const { [schoolOf(skill)]: part = 0, dodge = 0 } = body;
    return { ...strength, dodge, defence: armourFor(part, strength.lv) };
  }

  /** What he brings comes from the first of two. */
  override get might(): number {
    return this.first ? 0 : super.might;
  }

  override get isImmune(): boolean {
    return super.isImmune || this.bond?.isDown(this) === true;
  }

  /** What ties him to another one. */
  private get bond(): Pair | undefined {
    return (this.first ?? this).pair;
  }

  /** Where he fights, which is the same for two. */
  get hall(): Room {
    return (this.first ?? this).room;
  }

  /** All whom he fights: who is elsewhere has nothing to fear. */
  rivals(now: number): Fighter[] {
    return foesOf(this, now).filter((one) => this.isInRoom(one.cellAt(now)));
  }

  isInRoom({ x, y }: Point): boolean {
    const { hall: room } = this;
    return Math.abs(x - room.x) <= room.width / 2 + SILL && Math.abs(y - room.y) <= room.height / 2 + SILL;
  }

  /** Whom he minds most. */
  victim(now: number): Fighter | undefined {
    return this.wrath.victim(now);
  }

  /** Where many strike him, they need room. */
  get girth(): number {
    return this.isCrowded ? GIRTH : 0;
  }

  /** There is more than one team: others can take over. */
  get isCrowded(): boolean {
    return this.heads > TEAM;
  }

  /** How many teams fight him: so many can do something at the same time. */
  teams(now: number): number {
    return Math.max(1, Math.round(this.rivals(now).length / TEAM));
  }

  /** Until when his cast can be broken; nothing: he casts none, or one that goes on whatever happens. */
  breaksBy(now: number): number | undefined {
    return this.wrath.breaksBy(now);
  }

  /** Somebody fights him. */
  get isAngry(): boolean {
    return !this.isDead && this.region.beings.has(this) && this.wrath.isAngry;
  }

  /** He can't be kept from a blow of which all are warned. */
  withstands(buff: BuffKind): boolean {
    return this.wrath.isBusy && (forbids(buff, 'YINCHANG') || forbids(buff, 'MOVE'));
  }

  passing(from: Point): number {
    return this.wrath.passing(from);
  }

  /** Goes on until it says that it is over, or nobody fights him any more. */
  addLasting(spell: Spell): void {
    this.lasting.add(spell);
  }

  /** Of two, the one who falls first only lies down. */
  override setHealth(hp: number): void {
    super.setHealth(hp <= 0 && this.bond?.catches(this) ? 1 : hp);
  }

  override live(now: number): void {
    this.keepLook();
    if (this.first) this.followFirst(this.first);
    else this.keepTwin(now);
    super.live(now);
    for (const spell of this.lasting) if (!spell(now, !this.isAngry)) this.lasting.delete(spell);
  }

  protected override makeTemper(): Wrath {
    return new Wrath(this, this.ground);
  }

  private get wrath(): Wrath {
    return this.temper as Wrath;
  }

  /** All see somebody else in his place from half of his health on. */
  private keepLook(): void {
    const { row, region, looks } = this;
    const { halved } = natureOf(row);
    const tempId = halved && this.hp <= this.maxHp / 2 ? halved.id : row.id;
    if (tempId === looks.tempId || this.isDead || this.wrath.spell) return;
    this.become({ tempId });
    for (const sight of region.sights) if (sight.known.delete(this)) sight.push(MsgId.S2C_21, { strs: [this.id] });
  }

  /** Of two, the second comes with the first or later, and is as hale as he is. */
  private keepTwin(now: number): void {
    const { row, room, region, heads, hp, maxHp, pair } = this;
    const { twin } = natureOf(row);
    if (!twin || this.isDead) return;
    const part = hp / maxHp;
    const isEarly = part > (twin.from ?? 1);
    if (!pair && !isEarly) {
      const place = { ...room, x: room.x + BESIDE };
      const second = new Boss({ ...monsterRow(twin.id), lv: row.lv }, place, region, heads, this);
      second.force = this.force;
      second.setHealth(Math.ceil(second.maxHp * part));
      region.add(second);
      this.pair = new Pair(this, second);
      this.become({ name: twin.other });
    } else if (pair && isEarly && !this.isAngry) {
      // Nobody fights them any more.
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
