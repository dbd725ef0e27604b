import { MsgId } from '../../../../src/net/message-proto.ts';
import { CELL, type Point, ThingUtils } from '../../../../src/world/geometry/thing-utils.ts';
import { AStarPath } from '../../../../src/world/grid/a-star-path.ts';
import type { Fighter } from '../../combat/fighter.ts';
import { distance } from '../../dungeon/companions/scene.ts';
import { standingOn } from '../../world/beings/being.ts';
import type { Region } from '../../world/region.ts';
import { type Contender, copyOf } from '../fights/copy.ts';
import { Duelist } from '../fights/duelist.ts';
import type { Scene } from '../fights/repertoire.ts';
import type { Flag } from './flag.ts';
import { groupOf, type Side } from './sides.ts';

/** Milliseconds that the fallen lie there. */
export const FALLEN = 10_000;
/** Pixels from which he minds somebody, and how far round the place for which he fights. */
const MINDED = 420;
const FIELD = 12 * CELL;
/** Cells from where he wants to be. */
const NEAR = 2;

/** What his squad does now: it goes somewhere, and may raise a flag there. */
export interface Aim {
  readonly cell: Point;
  readonly flag?: Flag | undefined;
}

/** Somebody in the valley whom nobody plays. */
export class Soldier extends Duelist {
  errand?: Aim;

  constructor(
    contender: Contender,
    readonly side: Side,
    private readonly camp: Point,
    region: Region,
  ) {
    super(copyOf(contender, groupOf(side)), contender.role, camp, region);
  }

  /** Thirty who wore their titles and coats of arms there would hide each other. */
  override describe(now: number): ReturnType<Duelist['describe']> {
    const { playerMsg, ...rest } = super.describe(now);
    return { ...rest, playerMsg: { ...playerMsg, chenghaoId: '', gonghuiName: '' } };
  }

  protected override look(now: number): Scene {
    const scene = super.look(now);
    return { ...scene, foes: scene.foes.filter((one) => this.minds(one, now)) };
  }

  /** Whoever is near, unless he is on the run: nobody goes after a single enemy. */
  private minds({ way }: Fighter, now: number): boolean {
    const [here, there] = [this.way.placeAt(now), way.placeAt(now)];
    const { x, y } = this.errand?.cell ?? this.cellAt(now);
    const goal = ThingUtils.logicPos2PixesPos(x, y);
    const field = Math.max(FIELD, distance(here, goal) + 2 * CELL);
    return distance(here, there) < MINDED && distance(there, goal) < field;
  }

  /** Whoever has nobody to fight with does what his squad wants. */
  protected override act(now: number): boolean {
    const isRaising = this.errand?.flag?.isRaisedBy(this);
    if (!isRaising) return super.act(now) || this.raise(now);
    this.errand!.flag!.attend(this, now);
    return true;
  }

  private raise(now: number): boolean {
    const flag = this.errand?.flag;
    if (!flag || this.way.end > now || !flag.isFor(this.side) || !isNear(this.cellAt(now), flag.cell)) return false;
    flag.beginRaising(this, now);
    return true;
  }

  protected override findWay(from: Point): Point[] | undefined {
    const goal = this.errand?.cell;
    return goal && !isNear(from, goal) ? AStarPath.find(from, this.placeNear(goal), this.region.grid) : undefined;
  }

  /** Not all on one cell. */
  private placeNear({ x, y }: Point): Point {
    const around = [0, 1, -1, 2, -2].flatMap((aside) => [1, 0, -1].map((down) => ({ x: x + aside, y: y + down })));
    return around.find((cell) => this.isFree(cell)) ?? { x, y };
  }

  protected override mayRise(time: number, now: number): boolean {
    if (time < FALLEN) return false;
    this.way = standingOn(this.camp);
    this.region.tell(this, MsgId.S2C_19, { id: this.id, ...this.cellAt(now) });
    return true;
  }
}

export const isNear = (one: Point, other: Point): boolean =>
  Math.max(Math.abs(one.x - other.x), Math.abs(one.y - other.y)) <= NEAR;
