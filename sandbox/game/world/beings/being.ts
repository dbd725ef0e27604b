import { DIR } from '../../../../src/core/constants/codes.ts';
import { guard } from '../../../../src/engine/report.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { type Point, ThingUtils } from '../../../../src/world/geometry/thing-utils.ts';
import { type Attribute, attributes } from '../../characters/attributes.ts';
import type { Role } from '../../characters/role.ts';
import { canDo } from '../../combat/buffs.ts';
import { isFighter } from '../../combat/fighter.ts';
import type { Region } from '../region.ts';
import { WalkPath } from '../walk-path.ts';

/** Milliseconds between two steps of the world. */
export const WORLD_STEP_MS = 200;

/** Base of everything that players see on a map: characters, monsters, NPCs, items and traps. */
export abstract class Being {
  abstract readonly id: string;
  abstract readonly kind: 'player' | 'creature' | 'item' | 'trap';
  /** Time at which the being was first added to a region. */
  bornAt!: number;
  /** Whether players see the being from anywhere on the map. */
  readonly isLandmark: boolean = false;
  isRiding = false;
  region!: Region;
  path: WalkPath;
  dir: number = DIR.DIR_RIGHT;

  constructor(cell: Point) {
    this.path = standingPathAt(cell);
  }

  /** Speed in pixels per second. */
  get speed(): number {
    return 0;
  }

  get maxHp(): number {
    return 0;
  }

  get isDead(): boolean {
    return false;
  }

  /** Whether a buff keeps the being from moving. */
  get isHeld(): boolean {
    return isFighter(this) && !canDo(this, 'MOVE');
  }

  /** Whether the being is on the map but not visible, for all players or for this player (`_watcher`). */
  isHidden(_now: number, _watcher: { role: Role }): boolean {
    return false;
  }

  /** Body of the message that shows the being to a player. */
  abstract describe(now: number): object;

  /** Changes attributes. Players who see the being are told with the next step of the world. */
  change(_attributes: readonly Attribute[]): void {}

  /** Kills or revives the being, which also sets the health to 0 or to the maximum. */
  setDead(isDead: boolean): void {
    this.change(attributes({ net_dead: Number(isDead), net_currHp: isDead ? 0 : this.maxHp }));
  }

  /** Returns the attributes that have changed since the last call. */
  takeChanges(): Attribute[] {
    return [];
  }

  update(now: number): void {
    if (this.isDead && this.path.end > now) this.halt(now);
    else if (this.speed !== this.path.speed && this.path.end > now) {
      this.path = new WalkPath(this.path.splitAt(now).ahead, this.speed, now);
    }
  }

  /** Cell where the being's path ends. */
  get goal(): Point {
    const { x, y } = this.path.points.at(-1)!;
    return ThingUtils.pixesPos2LogicPos(x, y);
  }

  /** Puts the being at a position in pixels, without telling the players. */
  standAt(place: Point): void {
    this.path = new WalkPath([place]);
  }

  cellAt(now: number): Point {
    const { x, y } = this.path.positionAt(now);
    return ThingUtils.pixesPos2LogicPos(x, y);
  }

  /** Stops the being at the current position, and tells all players who see the being. */
  halt(now: number): void {
    this.path = this.path.haltAt(now);
    this.region.sendToViewers(this, MsgId.S2C_14, this.describeMove(this.path.points, now));
  }

  /**
   * Returns the time for messages about the being's moves. For characters of players this is the time on the player's
   * clock.
   */
  reportedTime(now: number): number {
    return now;
  }

  /**
   * Returns the body of messages 13 and 14: the rest of the path in pixels, or the position of a being that stands
   * still.
   */
  describeMove(points: readonly Point[], now: number) {
    const [from, to] = points;
    if (from && to) this.dir = ThingUtils.getPixesPosDir(from.x, from.y, to.x, to.y);
    return {
      id: this.id,
      mapId: this.region.mapId,
      dir: this.dir,
      time: this.reportedTime(now),
      points: points.map(({ x, y }) => ({ ...ThingUtils.pixesPos2LogicPos(x, y), px: x, py: y })),
    };
  }
}

/** Runs a step of one being. An error in this step doesn't stop the other beings. */
export const runGuarded = (being: Being, run: () => void): void => guard(`${being.constructor.name} ${being.id}`, run);

export const standingPathAt = ({ x, y }: Point): WalkPath => new WalkPath([ThingUtils.logicPos2PixesPos(x, y)]);
