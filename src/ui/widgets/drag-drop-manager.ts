import { Main } from '../../core/start/main';
import { Singleton } from '../../core/start/singleton';
import { stage } from '../../engine/game';
import type { NodeComponent } from '../../engine/node';
import { nodeAt } from '../../engine/touch/touch';
import { DragImage } from '../kit/drag-image';
import type { DragBase } from './drag-base';

interface Point {
  x: number;
  y: number;
}

const FADED = 0.35;

/** What lies round some cells: it says for which of them something is meant that falls beside them. */
export interface CellKeeper {
  cellNear(place: Point): DragBase | undefined;
}

const isCell = (component: NodeComponent): component is DragBase => 'onItemDrop' in component;
const isKeeper = (component: NodeComponent): component is NodeComponent & CellKeeper => 'cellNear' in component;

/** Carries what a finger has picked up to another cell. */
export class DragDropManager extends Singleton {
  private cell?: DragBase;
  private target?: DragBase;
  /** A row may show another item by the time the finger is lifted: then nothing is dropped. */
  private item: unknown;
  private image?: DragImage;

  /** The cell whose content a finger carries. */
  get carried(): DragBase | undefined {
    return this.cell;
  }

  /** The other cell over which he holds it. */
  get aimed(): DragBase | undefined {
    return this.target;
  }

  /** False when there is nothing to show, or another finger carries something. */
  pickUp(cell: DragBase, place: Point): boolean {
    const layer = Main.instance?.layers.ToastLayer;
    const picture = this.cell || !layer ? undefined : cell.makeCarried();
    if (!layer || !picture) return false;
    this.cell = cell;
    this.item = cell.dataSource;
    this.image = new DragImage(picture);
    layer.children = this.image;
    cell.node.alpha = FADED;
    this.moveTo(place);
    return true;
  }

  moveTo(place: Point): void {
    const target = cellAt(place);
    this.target = target === this.cell ? undefined : target;
    this.image?.moveTo(place);
    this.image?.frameCell(this.target?.node, target?.isRound);
  }

  drop(place: Point): void {
    const { cell, item } = this;
    const target = cellAt(place);
    this.putBack();
    if (!cell || cell.dataSource !== item || target === cell) return;
    if (target) target.onItemDrop(cell);
    else if (!isCovered(cell)) cell.onItemDelete();
  }

  /** Ends it as if nothing had happened. */
  putBack(): void {
    this.image?.endDrag();
    if (this.cell) this.cell.node.alpha = 1;
    this.cell = this.target = this.image = undefined;
  }
}

/** Something has opened over it: nobody has dropped anything there. */
function isCovered(cell: DragBase): boolean {
  const { width, height } = cell.node;
  return cellAt(cell.node.toGlobal({ x: width / 2, y: height / 2 })) !== cell;
}

function cellAt(place: Point): DragBase | undefined {
  for (let node = nodeAt(stage, place); node; node = node.parentNode) {
    const cell = node.components.find(isCell) ?? node.components.find(isKeeper)?.cellNear(place);
    if (cell) return cell;
  }
  return undefined;
}
