import { ThingType } from '../../../../src/core/constants/codes.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import type { Point } from '../../../../src/world/geometry/thing-utils.ts';
import { HARD, LORD, rowOf, type WildRow } from '../../../tables/monsters.ts';
import { attributes } from '../../characters/attributes.ts';
import { furyOf, paceOf } from '../../combat/buffs.ts';
import { Fight, type Fighter } from '../../combat/fighter.ts';
import { wildStrengthOf } from '../../combat/rules.ts';
import { type Spell, Temper } from '../../combat/temper.ts';
import type { Region } from '../region.ts';
import { anyPlace, type Ground, inPixels, stroll } from '../strolling.ts';
import { Way } from '../way.ts';
import { Creature, type Looks } from './creatures.ts';

/** Pixels a second, times 100 as all speeds travel. */
const PACE = 9000;

let born = 0;
/** Nobody ever has the same one again. */
export const nextId = (letter: string): string => `${letter}${++born}`;

/** What lives on a ground and comes back as another one when it has died. */
export class Native extends Creature {
  constructor(
    looks: Looks & { type: number },
    protected readonly ground: Ground,
    protected readonly home: Region,
  ) {
    super({ ...looks, id: nextId('m') }, anyPlace(ground, home.grid));
  }

  protected heir(): Native {
    return new Native({ ...this.looks, death: 0, currHp: this.looks.maxHp }, this.ground, this.home);
  }

  protected override comeBack(): void {
    this.home.beings.delete(this);
    this.home.add(this.heir());
  }
}

/** Harder ones are worth more. */
const MIGHT: Readonly<Record<number, number>> = { [HARD]: 1.5, [LORD]: 15 };
export const mightOf = ({ mainType }: WildRow): number => MIGHT[mainType] ?? 1;

/** Strolls about on its ground. */
export class Monster extends Native implements Fighter {
  readonly fight = new Fight();
  /** Who has called it. */
  readonly master?: Fighter;
  protected readonly temper = this.makeTemper();
  private restsUntil = this.home.now + Math.random() * this.ground.rest;

  constructor(
    readonly row: WildRow,
    ground: Ground,
    home: Region,
  ) {
    const maxHp = Math.round(wildStrengthOf(row.lv, mightOf(row)).maxHp * home.hardness);
    const strength = { lv: row.lv, currHp: maxHp, maxHp, speed: PACE, monsterType: 1 };
    super({ type: ThingType.THING_MONSTER, tempId: row.id, ...strength }, ground, home);
  }

  /** On its way home nothing can hurt it. */
  get isImmune(): boolean {
    return this.temper.isReturning;
  }

  get hp(): number {
    return this.looks.currHp ?? 0;
  }

  get might(): number {
    return mightOf(this.row);
  }

  get strength(): Fighter['strength'] {
    const { lv } = this.row;
    const times = this.home.hardness * furyOf(this);
    const { minAttack, maxAttack } = wildStrengthOf(lv, this.might);
    return { lv, minAttack: minAttack * times, maxAttack: maxAttack * times, defence: 0 };
  }

  setHealth(hp: number): void {
    this.become({ currHp: hp, death: hp > 0 ? 0 : 1 });
  }

  /** It does nothing else until that is over. */
  begin(spell: Spell | undefined): void {
    this.temper.spell = spell;
  }

  /** Pixels of the map, the first one being where it is. */
  run(points: readonly Point[], now: number): void {
    this.way = new Way(points, this.speed, now);
    this.home.tell(this, MsgId.S2C_13, this.describeMove(points, now));
  }

  /** Without its buffs, times 100 as all speeds travel. */
  get ownSpeed(): number {
    return (this.speed * 100) / paceOf(this);
  }

  /** As fast as its buffs let it. Others must know it before they see it run. */
  hurry(ownSpeed: number): void {
    this.change(attributes({ net_speed: Math.round(ownSpeed * paceOf(this)) }));
    this.home.spreadNews(this);
  }

  /** Nobody is after it any more. */
  recover(): void {
    this.fight.forget();
    if (this.hp < this.maxHp) this.change(attributes({ net_currHp: this.maxHp }));
  }

  /** A common one of its kind at another level. */
  kinAt(lv: number): Monster {
    const { row, ground, home, region } = this;
    return Object.assign(new Monster(rowOf(row.id, lv, row.name, row.resId), ground, home), { region });
  }

  protected makeTemper(): Temper {
    return new Temper(this, this.ground);
  }

  protected override heir(): Monster {
    return new Monster(this.row, this.ground, this.home);
  }

  override live(now: number): void {
    super.live(now);
    if (this.isDead || this.temper.cast(now) || this.isHeld || this.temper.live(now)) return;
    if (!this.speed || now < Math.max(this.restsUntil, this.way.end)) return;
    const turns = stroll(this.cellAt(now), this.ground, this.home.grid);
    if (!turns) return;
    this.run([this.way.placeAt(now), ...turns.map(inPixels)], now);
    this.restsUntil = this.way.end + Math.random() * this.ground.rest;
  }
}

/** Somebody has called it: when it has fallen, nothing comes back in its place. */
export class Summoned extends Monster {
  protected override comeBack(): void {
    this.home.beings.delete(this);
  }
}
