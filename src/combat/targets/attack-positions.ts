import { ThingType } from '../../core/constants/codes';
import { ATK_BASE_DISTANCE, PLAYER_MOVE_BASE } from '../../core/constants/const';
import { MyLog } from '../../core/my-log';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { type Point, ThingUtils } from '../../world/geometry/thing-utils';
import { MapGrid } from '../../world/grid/map-grid';
import type { Thing } from '../../world/things/thing';
import { ThingManager } from '../../world/things/thing-manager';
import { isOwnFollower, ownPlayer } from '../own';

/** Number of units of range in one map cell. */
const skillDisRatio = PLAYER_MOVE_BASE / ATK_BASE_DISTANCE;
/** `net_monster_type` of creatures that players summon. */
const SUMMONED_TYPE = 888;

/** Directions that a search tries, in eighths of a turn from the first one. */
const TRIED_TURNS_IN_EIGHTHS = [0, 1, 2, 3, 4, 5, 6, 7];

const isCellFree = ({ x, y }: Point): boolean => !MapGrid.current.isBlocked(x, y);
const isPointFree = ({ x, y }: Point): boolean => isCellFree(ThingUtils.pixesPos2LogicPos(x, y));
const turnDirection = (dir: number, eighths: number): number => (dir + eighths + 8) % 8;

/**
 * Searches a line for the farthest free position. With `isForward`, returns the first blocked position instead, or the
 * last one if none is blocked.
 */
function findPositionOnLine(
  steps: number,
  isForward: boolean,
  at: (steps: number) => Point,
  isFreeAt: (place: Point) => boolean,
): Point | undefined {
  for (let i = 1; i <= steps; i++) {
    const place = at(isForward ? i : steps + 1 - i);
    if (isFreeAt(place) !== isForward) return place;
  }
  return isForward && steps > 0 ? at(steps) : undefined;
}

/** Searches along a unit vector, in units of range. Positions are in map pixels. */
export function findDirAttackPixelPos(
  start: Point,
  way: Point,
  steps: number,
  isForward = false,
  output: Point = { x: 0, y: 0 },
): Point {
  const at = (units: number) => ThingUtils.getOffsetPixesPosByDir(start, way, units);
  const { x, y } = findPositionOnLine(steps, isForward, at, isPointFree) ?? start;
  return Object.assign(output, { x, y });
}

/** Searches from cell to cell in a direction. */
export function findDirAttackPos(
  x: number,
  y: number,
  dir: number,
  steps: number,
  isForward = false,
  output: Point = { x, y },
): Point {
  const at = (cells: number) => ThingUtils.getOffsetPosByDir({ x, y }, dir, cells);
  return Object.assign(output, findPositionOnLine(steps, isForward, at, isCellFree) ?? { x, y });
}

/**
 * Returns the cell from which the player can attack an entity: as far away as his range allows, on the side where he
 * stands.
 */
export function findAttackPos(id: string, range = 0): Point | undefined {
  const [own, thing] = [ownPlayer(), ThingManager.instance.getThing(id)];
  if (!own || !thing) return undefined;
  const cell = thing.getLogicPos();
  if (GlobalData.playerData.isAutoFighting) return cell;
  const dir = getTwoThingsDir(own, thing);
  MyLog.log('find attack pos:', dir, range);
  const cells = Math.max(Math.floor(range / skillDisRatio), 1);
  const place = ThingUtils.getOffsetPosByDir(cell, dir, cells, -1);
  return isCellFree(place) ? place : cell;
}

/** Returns a cell to which the player can retreat from an entity. */
export function findAttackPosReverse(id: string, distance = 1): Point | undefined {
  const [own, thing] = [ownPlayer(), ThingManager.instance.getThing(id)];
  if (!own || !thing) return undefined;
  const cells = Math.abs(distance) || 1;
  const away = getTwoThingsDir(thing, own);
  MyLog.log('find attack pos Reverse:', away, cells);
  const at = (eighths: number) => ThingUtils.getOffsetPosByDir(own.getLogicPos(), turnDirection(away, eighths), cells);
  return [0, -1, 1, -2, 2, -3, 3].map(at).find(isCellFree) ?? at(4);
}

/** Returns a cell from which the player can attack a target at `range` cells, if his own cell isn't suitable. */
export function findOnePosCanAttack(target: Thing | undefined, range: number): Point {
  const own = ownPlayer();
  const from = own?.getLogicPos() ?? { x: 0, y: 0 };
  if (!own || !target) return from;
  const to = target.getLogicPos();
  const distance = (to.x - from.x) ** 2 + (to.y - from.y) ** 2;
  const find = (start: Point, dir: number, cells: number, around = TRIED_TURNS_IN_EIGHTHS) =>
    around
      .map((eighths) => ThingUtils.getOffsetPosByDir(start, turnDirection(dir, eighths + 4), cells))
      .find(isCellFree);
  if (distance === 0) {
    const aside = find(from, own.dir, 1);
    if (aside) return aside;
  }
  const dir = ThingUtils.getPixesPosDir(from.x, from.y, to.x, to.y);
  if (range <= 1) return distance > 0 && distance <= 2 ? from : (find(to, dir, 1) ?? to);
  if (distance <= range ** 2) return to;
  const even = TRIED_TURNS_IN_EIGHTHS.filter((eighths) => eighths % 2 === 0);
  return find(to, dir, range, even) ?? find(to, dir, range) ?? to;
}

/** Direction from the cell of one entity to that of another. */
export function getTwoThingsDir(a: Thing, b: Thing): number {
  return ThingUtils.getPixesPosDir(a.logicX, a.logicY, b.logicX, b.logicY);
}

/** Whether the player's character faces the side on which a point of the map lies. */
export function checkIsSameDir(x: number, y: number): boolean {
  const own = ownPlayer();
  return !!own && own.LoRDir === ThingUtils.getDirLOrR(own.node.x, own.node.y, x, y);
}

/** Whether a creature that the player has summoned is on the map. */
export function haveZhaoHuanWu(): boolean {
  return ThingManager.instance
    .getThingByType(ThingType.THING_MONSTER)
    .some(
      (monster) => monster.getData().getNumber(NET_ATT.net_monster_type) === SUMMONED_TYPE && isOwnFollower(monster),
    );
}
