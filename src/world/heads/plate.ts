import type { Node } from '../../engine/node';
import './icons';
import './skins';

/** Between a figure and what hangs over it: hats reach higher than the figure says. */
export const GAP = 14;
/** Between a part and what stands beside it. */
const BESIDE = 7;

/** Anything with a middle. */
interface View {
  x: number;
  y: number;
  visible: boolean;
  destroy(): void;
}

/** A part of a plate. It is made when it is first shown, since most figures need but a few. */
export abstract class Part<V extends View = View> {
  protected views: readonly V[] = [];
  private isShown = false;
  private tall: number;

  constructor(
    protected readonly plate: Plate,
    height: number,
  ) {
    this.tall = height;
  }

  get visible(): boolean {
    return this.isShown;
  }

  set visible(visible: boolean) {
    if (visible === this.isShown) return;
    this.isShown = visible;
    if (!this.views.length) this.views = this.make();
    for (const view of this.views) view.visible = visible;
    this.plate.arrange();
  }

  get height(): number {
    return this.tall;
  }

  set height(height: number) {
    if (height === this.tall) return;
    this.tall = height;
    if (this.isShown) this.plate.arrange();
  }

  abstract get width(): number;

  /** Puts its middle there. */
  abstract place(x: number, y: number): void;

  /** Gives back what it holds. */
  release(): void {}

  protected abstract make(): V[];

  /** Keeps nothing of what it showed. */
  protected drop(): void {
    this.visible = false;
    for (const view of this.views) view.destroy();
    this.views = [];
  }
}

/** Parts beside each other; the outer ones hang on to the middle one, which stays over the figure. */
interface Row {
  middle: Part;
  left?: readonly Part[];
  right?: readonly Part[];
}

/** What hangs over a figure: rows that stand on each other, as far as they are shown. */
export class Plate {
  /** From the lowest to the top-most. */
  rows: readonly Row[] = [];
  /** How far it reaches up from the figure. */
  height = 0;

  constructor(readonly node: Node) {}

  arrange(): void {
    let y = -GAP;
    for (const { middle, left = [], right = [] } of this.rows) {
      const height = middle.visible ? middle.height : tallest([...left, ...right]);
      // On whole pixels, like the plate itself.
      const centre = Math.round(y - height / 2);
      if (middle.visible) middle.place(0, centre);
      placeBeside(middle, left, centre, -1);
      placeBeside(middle, right, centre, 1);
      y -= height;
    }
    this.height = -y;
  }

  release(): void {
    for (const { middle, left = [], right = [] } of this.rows) {
      for (const part of [middle, ...left, ...right]) part.release();
    }
  }
}

const tallest = (parts: readonly Part[]): number =>
  Math.max(0, ...parts.map((part) => (part.visible ? part.height : 0)));

function placeBeside(middle: Part, parts: readonly Part[], y: number, side: 1 | -1): void {
  let edge = middle.visible ? middle.width / 2 : 0;
  for (const part of parts) {
    if (!part.visible) continue;
    part.place(side * (edge + BESIDE + part.width / 2), y);
    edge += BESIDE + part.width;
  }
}
