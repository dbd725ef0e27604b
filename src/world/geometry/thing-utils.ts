import { DIR } from '../../core/constants/codes';
import { ATK_BASE_DISTANCE, PLAYER_MOVE_BASE } from '../../core/constants/const';
import { NET_ATT } from '../../core/record/net-att';

/** A position, in pixels of the map or in cells of its grid. */
export interface Point {
  x: number;
  y: number;
}

/** An entity from which an effect can start, or which it can hit. */
interface EffectTarget {
  getModelHeight(): number;
  getAttValue(key: number): unknown;
}

/** Size of a map cell in pixels. */
export const CELL_SIZE = PLAYER_MOVE_BASE;

/** Offset to the next cell, by direction (`DIR`). */
export const g_cell_step: readonly (readonly [dx: number, dy: number])[] = [
  [0, -1],
  [1, -1],
  [1, 0],
  [1, 1],
  [0, 1],
  [-1, 1],
  [-1, 0],
  [-1, -1],
];

const angleInDegrees = (dx: number, dy: number): number => (Math.atan2(dy, dx) * 180) / Math.PI;

/** Converts positions, and calculates directions. Angles are in degrees, clockwise from the right. */
export class ThingUtils {
  /** Position of a cell's centre in pixels. */
  static logicPos2PixesPos(x: number, y: number): Point {
    return { x: ThingUtils.logicPos2PixesPosX(x), y: y * CELL_SIZE + CELL_SIZE / 2 };
  }

  static logicPos2PixesPosX(x: number): number {
    return x * CELL_SIZE + CELL_SIZE / 2;
  }

  static pixesPos2LogicPos(x: number, y: number): Point {
    return { x: ThingUtils.pixesPos2LogicPosX(x), y: ThingUtils.pixesPos2LogicPosY(y) };
  }

  static pixesPos2LogicPosX(x: number): number {
    return Math.floor(x / CELL_SIZE);
  }

  static pixesPos2LogicPosY(y: number): number {
    return Math.floor(y / CELL_SIZE);
  }

  /** Direction from the first point to the second: right, left, or 0 if one is above the other. */
  static getDirLOrR(x1: number, _y1: number, x2: number, _y2: number): number {
    if (x1 === x2) return 0;
    return x2 > x1 ? DIR.DIR_RIGHT : DIR.DIR_LEFT;
  }

  /** Side, left or right, that a model shows when it looks in a direction. */
  static getLOrRByDir(dir: number): number {
    return dir > DIR.DIR_DOWN ? DIR.DIR_LEFT : DIR.DIR_RIGHT;
  }

  /** Whether a direction leads up or down. Left and right count as down. */
  static getUpOrDownByDir(dir: number): number {
    return g_cell_step[dir]![1] < 0 ? DIR.DIR_UP : DIR.DIR_DOWN;
  }

  static getPixesPosDir(x1: number, y1: number, x2: number, y2: number): number {
    const eighths = Math.round(ThingUtils.getAngle(x1, y1, x2, y2) / 45);
    return (eighths + DIR.DIR_RIGHT + 8) % 8;
  }

  static getAngle(x1: number, y1: number, x2: number, y2: number): number {
    return angleInDegrees(x2 - x1, y2 - y1);
  }

  static getAngleByDir(dir: number): number {
    return angleInDegrees(...g_cell_step[dir]!);
  }

  /** Offsets in all eight directions, scaled to a width and a height. */
  static getEightDirections(width: number, height: number): Point[] {
    return g_cell_step.map(([dx, dy]) => ({ x: dx * width, y: dy * height }));
  }

  /** Point at a distance from another point. `units`: distance in the units of skill ranges. */
  static getOffsetPixesPosByDir({ x, y }: Point, way: Point, units: number): Point {
    return { x: x + way.x * units * ATK_BASE_DISTANCE, y: y + way.y * units * ATK_BASE_DISTANCE };
  }

  /** Cell at a number of steps from another one. With a `sign` of -1, the steps lead backwards. */
  static getOffsetPosByDir({ x, y }: Point, dir: number, steps: number, sign = 1): Point {
    const [dx, dy] = g_cell_step[dir]!;
    return { x: x + dx * steps * sign, y: y + dy * steps * sign };
  }

  /** Offset from an entity's feet to its middle, where bullets and beams start and hit. */
  static getRelPosOffset(thing: EffectTarget): Point {
    const scale = Number(thing.getAttValue(NET_ATT.net_scale)) || 1;
    return { x: 0, y: (-thing.getModelHeight() * scale) / 2 };
  }
}
