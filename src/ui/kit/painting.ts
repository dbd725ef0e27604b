import { Sprite, Texture } from 'pixi.js';
import { Component } from '../../engine/component';
import type { Drawing } from './art/drawing';
import { drawingTexture } from './textures';

type ComposeDrawing = (width: number, height: number) => Drawing;

/** Painted drawing that all components with the same drawing and size share. */
interface SharedPainting {
  compose: ComposeDrawing;
  /** The drawing as text, to recognise an equal one that was composed again. */
  content: string;
  width: number;
  height: number;
  radius: number;
  texture: Texture;
  /** Number of components that show the texture. */
  useCount: number;
}

/** Number of unused textures that are kept: a dialog that opens again finds its own. */
const MAX_UNUSED = 8;
/** All painted drawings. Those that were released last stand at the end. */
const sharedPaintings: SharedPainting[] = [];

function findOrPaint(compose: ComposeDrawing, width: number, height: number, radius: number): SharedPainting {
  const fitting = sharedPaintings.filter(
    (one) => one.width === width && one.height === height && one.radius === radius,
  );
  const known = fitting.find((one) => one.compose === compose);
  if (known) return known;
  const drawing = compose(width, height);
  const content = JSON.stringify(drawing);
  const equal = fitting.find((one) => one.content === content);
  if (equal) return equal;
  const texture = drawingTexture(drawing, width, height, radius);
  const print = { compose, content, width, height, radius, texture, useCount: 0 };
  sharedPaintings.push(print);
  return print;
}

function releasePainting(print: SharedPainting): void {
  print.useCount--;
  sharedPaintings.push(...sharedPaintings.splice(sharedPaintings.indexOf(print), 1));
  for (const old of sharedPaintings.filter(({ useCount: places }) => !places).slice(0, -MAX_UNUSED)) {
    sharedPaintings.splice(sharedPaintings.indexOf(old), 1);
    old.texture.destroy(true);
  }
}

/** Drawing that fills its box, painted anew for each size. */
export class Painting extends Component {
  radius = 0;
  private readonly picture = this.node.addChild(new Sprite());
  private compose?: ComposeDrawing;
  private print?: SharedPainting;

  /** Function that composes the drawing for a box of a given size. */
  set makeDrawing(compose: ComposeDrawing) {
    this.compose = compose;
    this.onResize(this.node.width, this.node.height);
  }

  onResize(width: number, height: number): void {
    const before = this.print;
    this.print = width && height && this.compose ? findOrPaint(this.compose, width, height, this.radius) : undefined;
    if (this.print) this.print.useCount++;
    this.picture.texture = this.print?.texture ?? Texture.EMPTY;
    if (before) releasePainting(before);
  }

  onDestroy(): void {
    this.picture.texture = Texture.EMPTY;
    if (this.print) releasePainting(this.print);
  }
}
