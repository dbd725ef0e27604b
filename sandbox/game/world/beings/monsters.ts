import { ThingType } from '../../../../src/core/constants/codes.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import type { WildRow } from '../../../tables/monsters.ts';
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

/** Strolls about on its ground. */
export class Monster extends Native {
  private restsUntil = Date.now() + Math.random() * this.ground.rest;

  constructor(
    private readonly row: WildRow,
    ground: Ground,
    home: Region,
  ) {
    const maxHp = 100 + 20 * row.lv;
    const strength = { lv: row.lv, currHp: maxHp, maxHp, speed: PACE, monsterType: 1 };
    super({ type: ThingType.THING_MONSTER, tempId: row.id, ...strength }, ground, home);
  }

  protected override heir(): Monster {
    return new Monster(this.row, this.ground, this.home);
  }

  override live(now: number): void {
    super.live(now);
    if (this.isDead || !this.speed || now < Math.max(this.restsUntil, this.way.end)) return;
    const turns = stroll(this.cellAt(now), this.ground, this.home.grid);
    if (!turns) return;
    this.way = new Way([this.way.placeAt(now), ...turns.map(inPixels)], this.speed, now);
    this.restsUntil = this.way.end + Math.random() * this.ground.rest;
    this.home.tell(this, MsgId.S2C_13, this.describeMove(this.way.points, now));
  }
}
