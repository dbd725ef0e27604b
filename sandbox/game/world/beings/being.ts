import { DIR } from '../../../../src/core/constants/codes.ts';
import { guard } from '../../../../src/engine/report.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { type Point, ThingUtils } from '../../../../src/world/geometry/thing-utils.ts';
import { type Attribute, attributes } from '../../characters/attributes.ts';
import type { Role } from '../../characters/role.ts';
import { canDo } from '../../combat/buffs.ts';
import { isFighter } from '../../combat/fighter.ts';
import type { Region } from '../region.ts';
import { Way } from '../way.ts';

/** Milliseconds between two steps of the world. */
export const STEP = 200;

/** Whatever players see on a map. */
export abstract class Being {
  abstract readonly id: string;
  abstract readonly kind: 'player' | 'creature' | 'item' | 'trap';
  /** When it came into its first region. */
  bornAt!: number;
  /** Seen from all over the map. */
  readonly isLandmark: boolean = false;
  isRiding = false;
  region!: Region;
  way: Way;
  dir: number = DIR.DIR_RIGHT;

  constructor(cell: Point) {
    this.way = standingOn(cell);
  }

  /** Pixels a second. */
  get speed(): number {
    return 0;
  }

  get maxHp(): number {
    return 0;
  }

  get isDead(): boolean {
    return false;
  }

  /** Something keeps it where it is. */
  get isHeld(): boolean {
    return isFighter(this) && !canDo(this, 'MOVE');
  }

  /** Nobody sees it, though it is still there; or this one doesn't. */
  isHidden(_now: number, _watcher: { role: Role }): boolean {
    return false;
  }

  /** As it is told to whoever gets to see it. */
  abstract describe(now: number): object;

  /** Its attributes from now on. Others hear of them with the next step. */
  change(_attributes: readonly Attribute[]): void {}

  /** Life and health go together. */
  setDead(isDead: boolean): void {
    this.change(attributes({ net_dead: Number(isDead), net_currHp: isDead ? 0 : this.maxHp }));
  }

  /** What has changed since the last step. */
  takeNews(): Attribute[] {
    return [];
  }

  live(now: number): void {
    if (this.isDead && this.way.end > now) this.halt(now);
    else if (this.speed !== this.way.speed && this.way.end > now) {
      this.way = new Way(this.way.splitAt(now).ahead, this.speed, now);
    }
  }

  /** The cell where its walk ends. */
  get goal(): Point {
    const { x, y } = this.way.points.at(-1)!;
    return ThingUtils.pixesPos2LogicPos(x, y);
  }

  /** A place in pixels. */
  standAt(place: Point): void {
    this.way = new Way([place]);
  }

  cellAt(now: number): Point {
    const { x, y } = this.way.placeAt(now);
    return ThingUtils.pixesPos2LogicPos(x, y);
  }

  /** All shall see it in the same place. */
  halt(now: number): void {
    this.way = this.way.haltAt(now);
    this.region.tell(this, MsgId.S2C_14, this.describeMove(this.way.points, now));
  }

  /** The time on the clock by which it tells its moves. */
  clockAt(now: number): number {
    return now;
  }

  /** What 13 and 14 say of it: pixels of the map that it walks to, or where it stands. */
  describeMove(points: readonly Point[], now: number) {
    const [from, to] = points;
    if (from && to) this.dir = ThingUtils.getPixesPosDir(from.x, from.y, to.x, to.y);
    return {
      id: this.id,
      mapId: this.region.mapId,
      dir: this.dir,
      time: this.clockAt(now),
      points: points.map(({ x, y }) => ({ ...ThingUtils.pixesPos2LogicPos(x, y), px: x, py: y })),
    };
  }
}

/** When one fails, the others live on. */
export const byItself = (being: Being, run: () => void): void => guard(`${being.constructor.name} ${being.id}`, run);

export const standingOn = ({ x, y }: Point): Way => new Way([ThingUtils.logicPos2PixesPos(x, y)]);
