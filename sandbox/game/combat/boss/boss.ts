import type { Point } from '../../../../src/world/geometry/thing-utils.ts';
import type { BuffKind } from '../../../tables/buffs.ts';
import { natureOf } from '../../../tables/dungeons/natures.ts';
import type { Room } from '../../../tables/dungeons/places.ts';
import { monsterRow, type WildRow } from '../../../tables/monsters.ts';
import { Summoned } from '../../world/beings/monsters.ts';
import type { Region } from '../../world/region.ts';
import { forbids, hasBuff } from '../buffs.ts';
import type { Spell } from '../temper.ts';
import { Pair } from './pair.ts';
import { Wrath } from './wrath.ts';

/** In heroic places: their health so many times for each who fights them, and so many times the harm. */
export const HEROIC = { health: 1.8, harm: 2 };
/** The same for whoever has lost his other half. */
const GRIEF = 2;
/** Cells between two who belong together. */
const BESIDE = 4;

/** Rules over a room, and fights whoever comes in. */
export class Boss extends Summoned {
  pair?: Pair;
  /** What goes on beside whatever he does. */
  private readonly lasting = new Set<Spell>();

  /** `heads`: how many fight him; 0 in a normal place. */
  constructor(
    row: WildRow,
    readonly room: Room,
    region: Region,
    readonly heads: number,
    /** Whose other half he is. */
    private readonly first?: Boss,
  ) {
    super(row, { centre: { x: Math.round(room.x), y: Math.round(room.y) }, radius: 0, rest: 0 }, region);
    const { health = 1 } = natureOf(row);
    const maxHp = Math.round(this.maxHp * (heads ? HEROIC.health * heads : health));
    this.become({ maxHp, currHp: maxHp });
  }

  override get strength(): Summoned['strength'] {
    const { minAttack, maxAttack, ...rest } = super.strength;
    const times = (this.heads ? HEROIC.harm : 1) * (hasBuff(this, 'bereaved') ? GRIEF : 1);
    return { ...rest, minAttack: minAttack * times, maxAttack: maxAttack * times };
  }

  /** What he brings comes from the first of two. */
  override get might(): number {
    return this.first ? 0 : super.might;
  }

  override get isImmune(): boolean {
    return super.isImmune || this.pair?.isDown === true;
  }

  /** Until when his cast can be broken; nothing: he casts none, or one that goes on whatever happens. */
  breaksBy(now: number): number | undefined {
    return this.wrath.breaksBy(now);
  }

  /** Somebody fights him. */
  get isAngry(): boolean {
    return !this.isDead && this.wrath.isAngry;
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

  override setHealth(hp: number): void {
    const { pair } = this;
    if (hp <= 0 && pair && !pair.second.isDead) {
      pair.isDown = true;
      super.setHealth(1);
    } else super.setHealth(hp);
  }

  override live(now: number): void {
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

  /** Of two, the second comes with the first, and again when nobody fights them any more. */
  private keepTwin(now: number): void {
    const { row, room, region, heads, pair } = this;
    const { twin } = natureOf(row);
    if (!twin || this.isDead) return;
    if (!pair || (pair.second.isDead && !this.isAngry)) {
      const place = { ...room, x: room.x + BESIDE };
      const second = new Boss({ ...monsterRow(twin.id), lv: row.lv }, place, region, heads, this);
      region.add(second);
      this.pair = new Pair(this, second);
    }
    this.pair!.live(now);
  }

  private followFirst(first: Boss): void {
    if (!this.region.beings.has(first)) this.region.beings.delete(this);
    else if (first.isDead && !this.isDead) this.setDead(true);
  }
}
