import type { Node } from '../../engine/node';
import { Pool } from './pool';
import { GDcDisType, GDcMask } from './types';

/** A rectangle on the screen. */
export class GDcRect {
  static readonly pool = new Pool(() => new GDcRect());
  x1 = 0;
  y1 = 0;
  x2 = 0;
  y2 = 0;

  reset(): void {
    this.x1 = this.y1 = this.x2 = this.y2 = 0;
  }
}

/** What is asked of a view, which draws something. */
interface View {
  renderPipeId: string;
  bounds: { minX: number; minY: number; maxX: number; maxY: number };
  texture: { source: object };
  text: string;
  style: object;
  skeleton: { data: object };
}

/** Whatever stands in the tree: the game's own nodes, and the views on them. */
export type GDcNode = Node['children'][number] &
  Partial<View & Pick<Node, 'ignoresTouch'>> & {
    GDCData?: GDcDataNode;
  };

/** What is known of a node while a frame is drawn. */
export class GDcDataNode {
  static readonly pool = new Pool(() => new GDcDataNode());
  /** Its own; a little less than 1 when what lies above it is seen through. */
  alpha = 0;
  isMask: GDcMask = GDcMask.No;
  disType: GDcDisType = GDcDisType.No;
  readonly rect = new GDcRect();

  reset(): void {
    this.alpha = 0;
    this.isMask = GDcMask.No;
    this.disType = GDcDisType.No;
    this.rect.reset();
  }
}

/** A node that has other children while a frame is drawn. */
export class GDcDataBack {
  static readonly pool = new Pool(() => new GDcDataBack());
  node?: GDcNode;
  /** Its own children, */
  res: GDcNode[] = [];
  /** and those that it has for the draw. */
  readonly run: GDcNode[] = [];

  reset(): void {
    this.node = undefined;
    this.res = [];
    this.run.length = 0;
  }
}

/** What was done in a frame. */
export class GDcCount {
  /** Layers. */
  runs = 0;
  /** Draws that they would have taken unsorted. */
  dcBeforeBreak = 0;
  /** Nodes that weren't drawn: */
  cuts = 0;
  /** outside the clip with all below, */
  cutRunCut = 0;
  /** or alone, */
  cutSelf = 0;
  /** nothing to draw, */
  cutDisNo = 0;
  /** wholly transparent, */
  cutDisAlpha = 0;
  /** behind a cover. */
  cutCnfCut = 0;
}
