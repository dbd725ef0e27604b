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

const DRAGGED_ALPHA = 0.35;

/** Component around some cells that decides which of them gets what is dropped beside them. */
export interface DropArea {
  cellNear(place: Point): DragBase | undefined;
}

const isCell = (component: NodeComponent): component is DragBase => 'onItemDrop' in component;
const isDropArea = (component: NodeComponent): component is NodeComponent & DropArea => 'cellNear' in component;

/** Moves what a finger has picked up to another cell. */
export class DragDropManager extends Singleton {
  private cell?: DragBase;
  private target?: DragBase;
  /** Item that was picked up. If the cell shows another item when the finger is lifted, nothing is dropped. */
  private item: unknown;
  private image?: DragImage;

  /** Cell whose content is being dragged. */
  get sourceCell(): DragBase | undefined {
    return this.cell;
  }

  /** Cell over which the content is held, unless the content comes from that cell. */
  get targetCell(): DragBase | undefined {
    return this.target;
  }

  /**
   * Starts to drag the content of a cell. Returns false if there is nothing to show, or if another finger drags
   * something.
   */
  pickUp(cell: DragBase, place: Point): boolean {
    const layer = Main.instance?.layers.ToastLayer;
    const picture = this.cell || !layer ? undefined : cell.makeCarried();
    if (!layer || !picture) return false;
    this.cell = cell;
    this.item = cell.dataSource;
    this.image = new DragImage(picture);
    layer.children = this.image;
    cell.node.alpha = DRAGGED_ALPHA;
    this.moveTo(place);
    return true;
  }

  moveTo(place: Point): void {
    const target = cellAt(place);
    this.target = target === this.cell ? undefined : target;
    this.image?.moveTo(place);
    this.image?.frameCell(this.target?.node, target?.isRound);
  }

  dropContent(place: Point): void {
    const { cell, item } = this;
    const target = cellAt(place);
    this.cancelDrag();
    if (!cell || cell.dataSource !== item || target === cell) return;
    if (target) target.onItemDrop(cell);
    else if (!isCovered(cell)) cell.onItemDelete();
  }

  /** Ends dragging without dropping anything. */
  cancelDrag(): void {
    this.image?.endDrag();
    if (this.cell) this.cell.node.alpha = 1;
    this.cell = this.target = this.image = undefined;
  }
}

/** Whether something has opened over the cell. Then the player hasn't dropped anything on purpose. */
function isCovered(cell: DragBase): boolean {
  const { width, height } = cell.node;
  return cellAt(cell.node.toGlobal({ x: width / 2, y: height / 2 })) !== cell;
}

function cellAt(place: Point): DragBase | undefined {
  for (let node = nodeAt(stage, place); node; node = node.parentNode) {
    const cell = node.components.find(isCell) ?? node.components.find(isDropArea)?.cellNear(place);
    if (cell) return cell;
  }
  return undefined;
}
