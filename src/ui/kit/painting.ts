import { Sprite, Texture } from 'pixi.js';
import { Component } from '../../engine/component';
import type { Drawing } from './art/drawing';
import { drawingTexture } from './textures';

type Compose = (width: number, height: number) => Drawing;

interface Print {
  compose: Compose;
  /** All that is on it, as text: whoever composes it anew gets the same one. */
  content: string;
  width: number;
  height: number;
  radius: number;
  texture: Texture;
  /** In how many places it hangs. */
  places: number;
}

/** So many are kept that hang nowhere: whatever is opened again finds its own. */
const KEPT = 8;
/** Those that were taken down last stand at the end. */
const prints: Print[] = [];

function printOf(compose: Compose, width: number, height: number, radius: number): Print {
  const fitting = prints.filter((one) => one.width === width && one.height === height && one.radius === radius);
  const known = fitting.find((one) => one.compose === compose);
  if (known) return known;
  const drawing = compose(width, height);
  const content = JSON.stringify(drawing);
  const equal = fitting.find((one) => one.content === content);
  if (equal) return equal;
  const texture = drawingTexture(drawing, width, height, radius);
  const print = { compose, content, width, height, radius, texture, places: 0 };
  prints.push(print);
  return print;
}

function takeDown(print: Print): void {
  print.places--;
  prints.push(...prints.splice(prints.indexOf(print), 1));
  for (const old of prints.filter(({ places }) => !places).slice(0, -KEPT)) {
    prints.splice(prints.indexOf(old), 1);
    old.texture.destroy(true);
  }
}

/** A drawing that fills its box, painted anew for each size. */
export class Painting extends Component {
  /** Of its corners. */
  radius = 0;
  private readonly picture = this.node.addChild(new Sprite());
  private compose?: Compose;
  private print?: Print;

  /** Composes the picture for a box of that size. */
  set makeDrawing(compose: Compose) {
    this.compose = compose;
    this.onResize(this.node.width, this.node.height);
  }

  onResize(width: number, height: number): void {
    const before = this.print;
    this.print = width && height && this.compose ? printOf(this.compose, width, height, this.radius) : undefined;
    if (this.print) this.print.places++;
    this.picture.texture = this.print?.texture ?? Texture.EMPTY;
    if (before) takeDown(before);
  }

  onDestroy(): void {
    this.picture.texture = Texture.EMPTY;
    if (this.print) takeDown(this.print);
  }
}
