import type { Node } from '../../engine/node';
import { Room } from '../things/head';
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
  /** It shows only where there is so much. */
  needs: Room = Room.bars;
  protected views: readonly V[] = [];
  private wanted = false;
  private tall: number;

  constructor(
    protected readonly plate: Plate,
    height: number,
  ) {
    this.tall = height;
  }

  get visible(): boolean {
    return this.showsAt(this.plate.room);
  }

  /** It may still lack the room. */
  set visible(visible: boolean) {
    if (visible === this.wanted) return;
    this.wanted = visible;
    if (!this.views.length) this.views = this.make();
    this.plate.arrange();
  }

  showsAt(room: Room): boolean {
    return this.wanted && room >= this.needs;
  }

  get height(): number {
    return this.tall;
  }

  set height(height: number) {
    if (height === this.tall) return;
    this.tall = height;
    if (this.visible) this.plate.arrange();
  }

  abstract get width(): number;

  /** Puts its middle there. */
  abstract place(x: number, y: number): void;

  /** Shows or hides what it has. */
  update(): void {
    const { visible } = this;
    for (const view of this.views) view.visible = visible;
  }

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
  /** For the middle one. Those beside it show only where there is room for all. */
  needs?: Room;
}

const partsOf = ({ middle, left = [], right = [] }: Row): Part[] => [middle, ...left, ...right];

/** What hangs over a figure: rows that stand on each other, as far as they are shown. */
export class Plate {
  /** How far it reaches up from the figure. */
  height = 0;
  private list: readonly Row[] = [];
  private given: Room = Room.all;

  constructor(readonly node: Node) {}

  /** From the lowest to the top-most. */
  get rows(): readonly Row[] {
    return this.list;
  }

  set rows(rows: readonly Row[]) {
    this.list = rows;
    for (const row of rows) {
      for (const part of partsOf(row)) part.needs = Room.all;
      row.middle.needs = row.needs ?? Room.name;
    }
  }

  get room(): Room {
    return this.given;
  }

  set room(room: Room) {
    if (room === this.given) return;
    this.given = room;
    this.arrange();
  }

  arrange(): void {
    let y = -GAP;
    for (const row of this.list) {
      const { middle, left = [], right = [] } = row;
      for (const part of partsOf(row)) part.update();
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

  /** With so much room: how far it reaches to both sides, and up. */
  reachAt(room: Room): { aside: number; up: number } {
    let aside = 0;
    let up = GAP;
    for (const row of this.list) {
      let height = 0;
      for (const part of partsOf(row)) if (part.showsAt(room)) height = Math.max(height, part.height);
      if (!height) continue;
      const { middle, left = [], right = [] } = row;
      const half = middle.showsAt(room) ? middle.width / 2 : 0;
      aside = Math.max(aside, half + Math.max(widthAt(left, room), widthAt(right, room)));
      up += height;
    }
    return { aside, up };
  }

  release(): void {
    this.room = Room.all;
    for (const row of this.list) for (const part of partsOf(row)) part.release();
  }
}

const widthAt = (parts: readonly Part[], room: Room): number =>
  parts.reduce((sum, part) => sum + (part.showsAt(room) ? BESIDE + part.width : 0), 0);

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
