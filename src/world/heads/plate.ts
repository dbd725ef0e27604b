import type { Node } from '../../engine/node';
import { PlateDetail } from '../things/head';
import './icons';
import './skins';

/** Distance between a figure and its name plate. Hats reach higher than the measured height of the model. */
export const PLATE_GAP = 14;
/** Distance between two parts beside each other. */
const PART_SPACING = 7;

/** Anything that can be positioned and hidden. */
interface PlateView {
  x: number;
  y: number;
  visible: boolean;
  destroy(): void;
}

/** Part of a name plate. Its views are created when it is first shown, because most figures need only a few parts. */
export abstract class PlatePart<V extends PlateView = PlateView> {
  /** The part is shown from this level of detail on. */
  needs: PlateDetail = PlateDetail.bars;
  protected views: readonly V[] = [];
  private isWanted = false;
  private partHeight: number;

  constructor(
    protected readonly plate: PlateLayout,
    height: number,
  ) {
    this.partHeight = height;
  }

  get visible(): boolean {
    return this.showsAt(this.plate.detail);
  }

  /** Shows or hides the part. It stays hidden while the plate shows less detail. */
  set visible(visible: boolean) {
    if (visible === this.isWanted) return;
    this.isWanted = visible;
    if (!this.views.length) this.views = this.createViews();
    this.plate.updateLayout();
  }

  showsAt(detail: PlateDetail): boolean {
    return this.isWanted && detail >= this.needs;
  }

  get height(): number {
    return this.partHeight;
  }

  set height(height: number) {
    if (height === this.partHeight) return;
    this.partHeight = height;
    if (this.visible) this.plate.updateLayout();
  }

  abstract get width(): number;

  /** Moves the centre of the part to a position. */
  abstract place(x: number, y: number): void;

  /** Updates the visibility of the views. */
  update(): void {
    const { visible } = this;
    for (const view of this.views) view.visible = visible;
  }

  /** Releases pictures and other resources. */
  release(): void {}

  protected abstract createViews(): V[];

  /** Hides the part, and destroys its views. */
  protected destroyViews(): void {
    this.visible = false;
    for (const view of this.views) view.destroy();
    this.views = [];
  }
}

/** Parts beside each other. The middle one is centred above the figure, the others are attached to its sides. */
interface PlateRow {
  middle: PlatePart;
  left?: readonly PlatePart[];
  right?: readonly PlatePart[];
  /** Level of detail from which the middle part is shown. The others need `PlateDetail.all`. */
  needs?: PlateDetail;
}

const partsOf = ({ middle, left = [], right = [] }: PlateRow): PlatePart[] => [middle, ...left, ...right];

/** Layout of a name plate: rows above each other. Hidden rows take no space. */
export class PlateLayout {
  /** Distance between the figure and the top of the plate. */
  height = 0;
  private list: readonly PlateRow[] = [];
  private currentDetail: PlateDetail = PlateDetail.all;

  constructor(readonly node: Node) {}

  /** Rows from the lowest to the topmost. */
  get rows(): readonly PlateRow[] {
    return this.list;
  }

  set rows(rows: readonly PlateRow[]) {
    this.list = rows;
    for (const row of rows) {
      for (const part of partsOf(row)) part.needs = PlateDetail.all;
      row.middle.needs = row.needs ?? PlateDetail.name;
    }
  }

  get detail(): PlateDetail {
    return this.currentDetail;
  }

  set detail(detail: PlateDetail) {
    if (detail === this.currentDetail) return;
    this.currentDetail = detail;
    this.updateLayout();
  }

  updateLayout(): void {
    let y = -PLATE_GAP;
    for (const row of this.list) {
      const { middle, left = [], right = [] } = row;
      for (const part of partsOf(row)) part.update();
      const height = middle.visible ? middle.height : maxHeightOf([...left, ...right]);
      // Aligned to whole pixels, like the plate itself.
      const centre = Math.round(y - height / 2);
      if (middle.visible) middle.place(0, centre);
      placeBeside(middle, left, centre, -1);
      placeBeside(middle, right, centre, 1);
      y -= height;
    }
    this.height = -y;
  }

  /** Size of the plate at a level of detail: half its width, and its height. */
  sizeAt(detail: PlateDetail): { aside: number; up: number } {
    let aside = 0;
    let up = PLATE_GAP;
    for (const row of this.list) {
      let height = 0;
      for (const part of partsOf(row)) if (part.showsAt(detail)) height = Math.max(height, part.height);
      if (!height) continue;
      const { middle, left = [], right = [] } = row;
      const half = middle.showsAt(detail) ? middle.width / 2 : 0;
      aside = Math.max(aside, half + Math.max(widthAt(left, detail), widthAt(right, detail)));
      up += height;
    }
    return { aside, up };
  }

  release(): void {
    this.detail = PlateDetail.all;
    for (const row of this.list) for (const part of partsOf(row)) part.release();
  }
}

const widthAt = (parts: readonly PlatePart[], detail: PlateDetail): number =>
  parts.reduce((sum, part) => sum + (part.showsAt(detail) ? PART_SPACING + part.width : 0), 0);

const maxHeightOf = (parts: readonly PlatePart[]): number =>
  Math.max(0, ...parts.map((part) => (part.visible ? part.height : 0)));

function placeBeside(middle: PlatePart, parts: readonly PlatePart[], y: number, side: 1 | -1): void {
  let edge = middle.visible ? middle.width / 2 : 0;
  for (const part of parts) {
    if (!part.visible) continue;
    part.place(side * (edge + PART_SPACING + part.width / 2), y);
    edge += PART_SPACING + part.width;
  }
}
