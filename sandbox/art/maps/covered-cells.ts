import type { Canvas } from '@napi-rs/canvas';
import { CELL, type Cell, centre } from './grid.ts';
import type { MoodName } from './moods.ts';
import { type Thing, thingKind, thingPicture } from './things.ts';

/** Points of a cell on which a character's feet can be, relative to the cell's middle. */
const FOOT_POINTS = [-20, -10, 0, 10, 20].flatMap((x) => [-14, -4, 6].map((y) => ({ x, y })));
/** Pixels above a thing's foot below which no character can stand right behind the thing. */
const STEM_HEIGHT = 90;

/** Cell that a thing covers, and the covered part of its ground from 0 to 1. */
export interface Covered extends Cell {
  share: number;
  /** The covering part is so high above the thing's foot that a character has room behind it. */
  isCrown: boolean;
}

/** Returns the cells whose ground lies under the drawing of a thing. */
export function coveredBy(moodName: MoodName, thing: Thing): Covered[] {
  const { kind, x, y, size } = thing;
  const { size: scale, box, isFlat, hasRoomBehind = false } = thingKind(kind);
  if (isFlat) return [];
  const [width, above, below] = box.map((length) => length * scale * size) as [number, number, number];
  const covers = outlineTest(moodName, thing);
  const cells: Covered[] = [];
  for (let row = Math.floor((y - above) / CELL); row <= (y + below) / CELL; row++) {
    for (let column = Math.floor((x - width / 2) / CELL); column <= (x + width / 2) / CELL; column++) {
      const [dx, dy] = [centre(column) - x, centre(row) - y];
      const share = FOOT_POINTS.filter((spot) => covers(dx + spot.x, dy + spot.y)).length / FOOT_POINTS.length;
      if (share) cells.push({ x: column, y: row, share, isCrown: hasRoomBehind && dy < -STEM_HEIGHT });
    }
  }
  return cells;
}

const opacities = new WeakMap<Canvas, Uint8ClampedArray>();

/** Returns a function that tells whether a point, relative to a thing's foot, lies within the thing's drawing. */
function outlineTest(moodName: MoodName, thing: Thing): (dx: number, dy: number) => boolean {
  const { size: scale, box } = thingKind(thing.kind);
  const picture = thingPicture(moodName, thing);
  const { width, height } = picture;
  const pixels = opacities.get(picture) ?? picture.getContext('2d').getImageData(0, 0, width, height).data;
  opacities.set(picture, pixels);
  return (dx, dy) => {
    const column = Math.round((thing.mirrored ? -dx : dx) / thing.size + (box[0] / 2) * scale);
    const row = Math.round(dy / thing.size + box[1] * scale);
    return column >= 0 && row >= 0 && column < width && row < height && pixels[(row * width + column) * 4 + 3]! > 127;
  };
}
