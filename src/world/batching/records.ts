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

/** Properties of PixiJS views that are read here. */
interface ViewProperties {
  renderPipeId: string;
  bounds: { minX: number; minY: number; maxX: number; maxY: number };
  texture: { source: object };
  text: string;
  style: object;
  skeleton: { data: object };
}

/** A node of the game, or a PixiJS view on it. */
export type GDcNode = Node['children'][number] &
  Partial<ViewProperties & Pick<Node, 'ignoresTouch'>> & {
    GDCData?: GDcDataNode;
  };

/** Data about a node, while a frame is drawn. */
export class GDcDataNode {
  static readonly pool = new Pool(() => new GDcDataNode());
  /** Opacity of the node itself. Slightly below 1 if a parent is translucent. */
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

/** Replaces the children of a node while a frame is drawn. */
export class GDcDataBack {
  static readonly pool = new Pool(() => new GDcDataBack());
  node?: GDcNode;
  /** Original children of the node. */
  res: GDcNode[] = [];
  /** Children of the node while the frame is drawn. */
  readonly run: GDcNode[] = [];

  reset(): void {
    this.node = undefined;
    this.res = [];
    this.run.length = 0;
  }
}

/** Statistics of a frame. */
export class GDcCount {
  /** Number of layers. */
  runs = 0;
  /** Number of draw calls that would be needed without sorting. */
  dcBeforeBreak = 0;
  /** Number of nodes that weren't drawn, for any of the reasons below. */
  cuts = 0;
  /** Nodes outside the clipping area, together with everything below them. */
  cutRunCut = 0;
  /** Nodes outside the clipping area, but with nodes inside it below them. */
  cutSelf = 0;
  /** Nodes without anything to draw. */
  cutDisNo = 0;
  /** Fully transparent nodes. */
  cutDisAlpha = 0;
  /** Nodes behind a cover. */
  cutCnfCut = 0;
}
