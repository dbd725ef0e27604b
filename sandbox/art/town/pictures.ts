import { type Canvas, createCanvas } from '@napi-rs/canvas';
import type { AnimationMark } from '../../../src/hud/town/sheet.ts';
import { Random } from '../draw/random.ts';
import { type HouseName, houses } from './houses.ts';
import { Site } from './site.ts';

/** Picture, and the point in it that stands on the ground. */
export interface Picture {
  canvas: Canvas;
  x: number;
  y: number;
  marks: readonly AnimationMark[];
}

const ROOM = { width: 420, height: 560, foot: 140 };

/** Draws something round 0, 0, and crops the picture to it. */
export function drawCropped(
  scale: number,
  draw: (site: Site) => void,
  seed: string,
  turn = 0,
  isScenery = false,
): Picture {
  const { width, height, foot } = ROOM;
  const paper = createCanvas(width * scale, height * scale);
  const g = paper.getContext('2d');
  g.scale(scale, scale);
  g.translate(width / 2, height - foot);
  const site = new Site(g, new Random(seed), turn, isScenery);
  draw(site);
  const { data } = g.getImageData(0, 0, paper.width, paper.height);
  let [left, top, right, bottom] = [paper.width, paper.height, 0, 0];
  for (let y = 0, i = 3; y < paper.height; y++) {
    for (let x = 0; x < paper.width; x++, i += 4) {
      if (!data[i]) continue;
      if (x < left) left = x;
      if (x > right) right = x;
      if (y < top) top = y;
      bottom = y;
    }
  }
  const canvas = createCanvas(right - left + 1, bottom - top + 1);
  canvas.getContext('2d').drawImage(paper, -left, -top);
  return { canvas, x: (width / 2) * scale - left, y: (height - foot) * scale - top, marks: site.marks };
}

export const drawHouse = (name: HouseName, scale: number): Picture =>
  drawCropped(scale, (site) => houses[name].build(site), name, houses[name].turn);
