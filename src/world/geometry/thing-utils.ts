import { DIR } from '../../core/constants/codes';
import { ATK_BASE_DISTANCE, PLAYER_MOVE_BASE } from '../../core/constants/const';
import { NET_ATT } from '../../core/record/net-att';

/** Pixels of the map, or cells of its grid. */
export interface Point {
  x: number;
  y: number;
}

/** Anything that a beam may leave or hit. */
interface Target {
  getModelHeight(): number;
  getAttValue(key: number): unknown;
}

/** Pixels of the map to a cell. */
export const CELL = PLAYER_MOVE_BASE;

/** The way to the next cell, by direction. */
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

const toDegrees = (dx: number, dy: number): number => (Math.atan2(dy, dx) * 180) / Math.PI;

/** Where things are on a map, and which way they look. Angles are degrees, clockwise from the right. */
export class ThingUtils {
  /** The middle of a cell. */
  static logicPos2PixesPos(x: number, y: number): Point {
    return { x: ThingUtils.logicPos2PixesPosX(x), y: y * CELL + CELL / 2 };
  }

  static logicPos2PixesPosX(x: number): number {
    return x * CELL + CELL / 2;
  }

  static pixesPos2LogicPos(x: number, y: number): Point {
    return { x: ThingUtils.pixesPos2LogicPosX(x), y: ThingUtils.pixesPos2LogicPosY(y) };
  }

  static pixesPos2LogicPosX(x: number): number {
    return Math.floor(x / CELL);
  }

  static pixesPos2LogicPosY(y: number): number {
    return Math.floor(y / CELL);
  }

  /** From the first point to the second: right, left, or 0 when one lies above the other. */
  static getDirLOrR(x1: number, _y1: number, x2: number, _y2: number): number {
    if (x1 === x2) return 0;
    return x2 > x1 ? DIR.DIR_RIGHT : DIR.DIR_LEFT;
  }

  /** The side to which a model looks that only looks to one. */
  static getLOrRByDir(dir: number): number {
    return dir > DIR.DIR_DOWN ? DIR.DIR_LEFT : DIR.DIR_RIGHT;
  }

  /** What goes sideways lies in front, like what goes down. */
  static getUpOrDownByDir(dir: number): number {
    return g_cell_step[dir]![1] < 0 ? DIR.DIR_UP : DIR.DIR_DOWN;
  }

  static getPixesPosDir(x1: number, y1: number, x2: number, y2: number): number {
    const eighths = Math.round(ThingUtils.getAngle(x1, y1, x2, y2) / 45);
    return (eighths + DIR.DIR_RIGHT + 8) % 8;
  }

  static getAngle(x1: number, y1: number, x2: number, y2: number): number {
    return toDegrees(x2 - x1, y2 - y1);
  }

  static getAngleByDir(dir: number): number {
    return toDegrees(...g_cell_step[dir]!);
  }

  /** The steps of all directions, made so much wider and higher. */
  static getEightDirections(width: number, height: number): Point[] {
    return g_cell_step.map(([dx, dy]) => ({ x: dx * width, y: dy * height }));
  }

  /** So many units of range away. */
  static getOffsetPixesPosByDir({ x, y }: Point, way: Point, units: number): Point {
    return { x: x + way.x * units * ATK_BASE_DISTANCE, y: y + way.y * units * ATK_BASE_DISTANCE };
  }

  /** The cell so many steps away; with a sign of -1 they go backwards. */
  static getOffsetPosByDir({ x, y }: Point, dir: number, steps: number, sign = 1): Point {
    const [dx, dy] = g_cell_step[dir]!;
    return { x: x + dx * steps * sign, y: y + dy * steps * sign };
  }

  /** From an entity's feet to its middle, where bullets and beams leave and hit it. */
  static getRelPosOffset(thing: Target): Point {
    const scale = Number(thing.getAttValue(NET_ATT.net_scale)) || 1;
    return { x: 0, y: (-thing.getModelHeight() * scale) / 2 };
  }
}
