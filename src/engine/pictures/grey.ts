import { ColorMatrixFilter, DOMAdapter, type ImageSource, Texture } from 'pixi.js';
import type { Node } from '../node';
import { sourceOn } from './canvas';

const ROW = [0.3, 0.59, 0.11, 0, 0] as const;

let filter: ColorMatrixFilter | undefined;

/**
 * Takes the colours from a node and everything below it. Each such node is drawn on a sheet of its own in every frame:
 * grey the top-most one that is meant. Single pictures have a cheaper way.
 */
export function setGrey(node: Node, isGrey: boolean): void {
  if (isGrey) node.filters = filter ??= makeFilter();
  else if (node.filters) node.filters = null;
}

function makeFilter(): ColorMatrixFilter {
  const grey = new ColorMatrixFilter({ resolution: 'inherit' });
  grey.matrix = [...ROW, ...ROW, ...ROW, 0, 0, 0, 1, 0];
  return grey;
}

type Copies = WeakMap<Texture, Texture>;
const greys: Copies = new WeakMap();
const sketches: Copies = new WeakMap();
/** Lies over the grey of a sketch, and leaves little more than its lines. */
const PAPER = '#8F93A8';

/** A grey copy of a picture, made once and gone with it. */
export const greyTexture = (texture: Texture): Texture => copyIn(greys, texture);

/** A copy of a picture as if nobody had coloured it yet, made once and gone with it. */
export const sketchTexture = (texture: Texture): Texture => copyIn(sketches, texture, PAPER);

function copyIn(copies: Copies, texture: Texture, paper?: string): Texture {
  let copy = copies.get(texture);
  if (!copy) {
    copy = new Texture({ source: paintGrey(texture, paper) });
    copies.set(texture, copy);
    texture.source.once('destroy', () => copy!.destroy(true));
  }
  return copy;
}

function paintGrey({ source, frame }: Texture, paper?: string): ImageSource {
  const { resolution } = source;
  const [x, y, width, height] = [frame.x, frame.y, frame.width, frame.height].map((side) => side * resolution) as [
    number,
    number,
    number,
    number,
  ];
  const canvas = DOMAdapter.get().createCanvas(width, height);
  const ctx = canvas.getContext('2d') as CanvasRenderingContext2D;
  const draw = () => ctx.drawImage(source.resource, x, y, width, height, 0, 0, width, height);
  draw();
  ctx.globalCompositeOperation = 'saturation';
  ctx.fillRect(0, 0, width, height);
  if (paper) {
    ctx.globalCompositeOperation = 'screen';
    ctx.fillStyle = paper;
    ctx.fillRect(0, 0, width, height);
  }
  ctx.globalCompositeOperation = 'destination-in';
  draw();
  return sourceOn(canvas, { resolution });
}
