import { MsgId } from '../../../../src/net/message-proto.ts';
import { CELL_SIZE, type Point, ThingUtils } from '../../../../src/world/geometry/thing-utils.ts';
import { AStarPath } from '../../../../src/world/grid/a-star-path.ts';
import type { Fighter } from '../../combat/fighter.ts';
import { distance } from '../../dungeon/companions/scene.ts';
import { standingPathAt } from '../../world/beings/being.ts';
import type { Region } from '../../world/region.ts';
import { type Contender, copyForFight } from '../fights/copy.ts';
import { Duelist } from '../fights/duelist.ts';
import type { Scene } from '../fights/skill-choice.ts';
import type { Flag } from './flag.ts';
import { groupOf, type Side } from './sides.ts';

/** Milliseconds until a fighter revives. */
export const REVIVE_MS = 10_000;
/**
 * Distance in pixels at which a fighter reacts to enemies, and largest distance between these enemies and the squad's
 * goal.
 */
const REACT_DISTANCE = 420;
const FIGHT_RADIUS = 12 * CELL_SIZE;
/** Distance in cells at which a fighter counts as having reached the goal. */
const ARRIVAL_DISTANCE = 2;

/** Goal of a squad, and the flag that the squad may raise there. */
export interface SquadAim {
  readonly cell: Point;
  readonly flag?: Flag | undefined;
}

/** Simulated fighter in the valley. */
export class Soldier extends Duelist {
  squadAim?: SquadAim;

  constructor(
    contender: Contender,
    readonly side: Side,
    private readonly camp: Point,
    region: Region,
  ) {
    super(copyForFight(contender, groupOf(side)), contender.role, camp, region);
  }

  /** Leaves out titles and guild names, as thirty fighters would hide each other. */
  override describe(now: number): ReturnType<Duelist['describe']> {
    const { playerMsg, ...rest } = super.describe(now);
    return { ...rest, playerMsg: { ...playerMsg, chenghaoId: '', gonghuiName: '' } };
  }

  protected override observeScene(now: number): Scene {
    const scene = super.observeScene(now);
    return { ...scene, foes: scene.foes.filter((one) => this.reactsTo(one, now)) };
  }

  /**
   * Whether the fighter reacts to an enemy. Ignored are enemies who are far away or outside the area where the squad
   * fights.
   */
  private reactsTo({ path: way }: Fighter, now: number): boolean {
    const [here, there] = [this.path.positionAt(now), way.positionAt(now)];
    const { x, y } = this.squadAim?.cell ?? this.cellAt(now);
    const goal = ThingUtils.logicPos2PixesPos(x, y);
    const field = Math.max(FIGHT_RADIUS, distance(here, goal) + 2 * CELL_SIZE);
    return distance(here, there) < REACT_DISTANCE && distance(there, goal) < field;
  }

  /** Attacks enemies. Without enemies, the fighter follows the squad to its goal. */
  protected override act(now: number): boolean {
    const isRaising = this.squadAim?.flag?.isRaisedBy(this);
    if (!isRaising) return super.act(now) || this.tryRaiseFlag(now);
    this.squadAim!.flag!.updateRaising(this, now);
    return true;
  }

  private tryRaiseFlag(now: number): boolean {
    const flag = this.squadAim?.flag;
    if (!flag || this.path.end > now || !flag.canBeRaisedBy(this.side) || !isNear(this.cellAt(now), flag.cell))
      return false;
    flag.startRaising(this, now);
    return true;
  }

  protected override findPath(from: Point): Point[] | undefined {
    const goal = this.squadAim?.cell;
    return goal && !isNear(from, goal) ? AStarPath.find(from, this.freeCellNear(goal), this.region.grid) : undefined;
  }

  /** Returns a free cell near the goal, so that fighters don't stand on the same cell. */
  private freeCellNear({ x, y }: Point): Point {
    const around = [0, 1, -1, 2, -2].flatMap((aside) => [1, 0, -1].map((down) => ({ x: x + aside, y: y + down })));
    return around.find((cell) => this.isFree(cell)) ?? { x, y };
  }

  protected override canRevive(time: number, now: number): boolean {
    if (time < REVIVE_MS) return false;
    this.path = standingPathAt(this.camp);
    this.region.sendToViewers(this, MsgId.S2C_19, { id: this.id, ...this.cellAt(now) });
    return true;
  }
}

export const isNear = (one: Point, other: Point): boolean =>
  Math.max(Math.abs(one.x - other.x), Math.abs(one.y - other.y)) <= ARRIVAL_DISTANCE;
