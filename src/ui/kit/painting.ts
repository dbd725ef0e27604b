import { Sprite, Texture } from 'pixi.js';
import { Component } from '../../engine/component';
import type { Drawing } from './art/drawing';
import { drawingTexture } from './textures';

type Compose = (width: number, height: number) => Drawing;

interface Print {
  compose: Compose;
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

function hang(compose: Compose, width: number, height: number, radius: number): Print {
  const isIt = (one: Print) =>
    one.compose === compose && one.width === width && one.height === height && one.radius === radius;
  let print = prints.find(isIt);
  if (!print) {
    const texture = drawingTexture(compose(width, height), width, height, radius);
    print = { ...{ compose, width, height, radius, texture }, places: 0 };
    prints.push(print);
  }
  print.places++;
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
    this.print = width && height && this.compose ? hang(this.compose, width, height, this.radius) : undefined;
    this.picture.texture = this.print?.texture ?? Texture.EMPTY;
    if (before) takeDown(before);
  }

  onDestroy(): void {
    this.picture.texture = Texture.EMPTY;
    if (this.print) takeDown(this.print);
  }
}
