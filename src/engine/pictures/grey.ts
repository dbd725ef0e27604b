import { ColorMatrixFilter, DOMAdapter, ImageSource, Texture } from 'pixi.js';
import type { Node } from '../node';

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

const copies = new WeakMap<Texture, Texture>();

/** A grey copy of a picture, made once and gone with it. */
export function greyTexture(texture: Texture): Texture {
  let copy = copies.get(texture);
  if (!copy) {
    copy = new Texture({ source: paintGrey(texture) });
    copies.set(texture, copy);
    texture.source.once('destroy', () => copy!.destroy(true));
  }
  return copy;
}

function paintGrey({ source, frame }: Texture): ImageSource {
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
  ctx.globalCompositeOperation = 'destination-in';
  draw();
  return new ImageSource({ resource: canvas as HTMLCanvasElement, resolution });
}
