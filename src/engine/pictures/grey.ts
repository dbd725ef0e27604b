import { ColorMatrixFilter, DOMAdapter, type ImageSource, Texture } from 'pixi.js';
import type { Node } from '../node';
import { createCanvasSource } from './canvas';

const GREY_MATRIX_ROW = [0.3, 0.59, 0.11, 0, 0] as const;

let filter: ColorMatrixFilter | undefined;

/**
 * Shows a node and everything below it in grey. Each such node is drawn into a texture of its own in every frame, so
 * call this for the top-most one only. For a single picture `greyTexture` is cheaper.
 */
export function setGrey(node: Node, isGrey: boolean): void {
  if (isGrey) node.filters = filter ??= createGreyFilter();
  else if (node.filters) node.filters = null;
}

function createGreyFilter(): ColorMatrixFilter {
  const grey = new ColorMatrixFilter({ resolution: 'inherit' });
  grey.matrix = [...GREY_MATRIX_ROW, ...GREY_MATRIX_ROW, ...GREY_MATRIX_ROW, 0, 0, 0, 1, 0];
  return grey;
}

type TextureCopies = WeakMap<Texture, Texture>;
const greyCopies: TextureCopies = new WeakMap();
const sketchCopies: TextureCopies = new WeakMap();
/** Colour laid over the grey copy of a picture for a sketch, so that little more than its lines is visible. */
const SKETCH_COLOR = '#8F93A8';

/** Returns a grey copy of a picture. It is made once, and destroyed together with the picture. */
export const greyTexture = (texture: Texture): Texture => cachedCopy(greyCopies, texture);

/**
 * Returns a copy of a picture that looks like an uncoloured sketch. It is made once, and destroyed together with the
 * picture.
 */
export const sketchTexture = (texture: Texture): Texture => cachedCopy(sketchCopies, texture, SKETCH_COLOR);

function cachedCopy(copies: TextureCopies, texture: Texture, paper?: string): Texture {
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
  return createCanvasSource(canvas, { resolution });
}
