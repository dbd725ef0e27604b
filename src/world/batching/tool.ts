/*
 * Measures nodes on the screen and keeps the result, with opacity, content and mask, in `GDCData`,
 * which the sorting and clipping code reads. `getNodeReSet` takes this record from a pool or
 * refreshes the existing one, and `delNodeData` gives it back. The measuring methods all end in
 * `getRectWH`, which fills the given rectangle or takes one from the pool.
 */
import { GDcDataNode, type GDcNode, GDcRect } from './records';
import { GDcDisType, GDcMask, GDcRunMode } from './types';
import type { GDcUnitConfig } from './unit';

const displayTypes: Partial<Record<string, GDcDisType>> = {
  sprite: GDcDisType.Sprite,
  nineSliceSprite: GDcDisType.Sprite,
  text: GDcDisType.Lable,
  bitmapText: GDcDisType.Lable,
  glyphs: GDcDisType.Lable,
  figure: GDcDisType.Spine,
  graphics: GDcDisType.Graphics,
};

/** Measures nodes on the screen, and compares rectangles. */
export class GDcTool {
  /**
   * Rectangles that only share an edge count as touching: 0 to 10 and 10 to 20 overlap on that
   * axis.
   */
  static rectWithRect(a: GDcRect, b: GDcRect): boolean {
    return a.x1 <= b.x2 && a.x2 >= b.x1 && a.y1 <= b.y2 && a.y2 >= b.y1;
  }

  static rectCoverRect(a: GDcRect, b: GDcRect): boolean {
    return a.x1 <= b.x1 && a.x2 >= b.x2 && a.y1 <= b.y1 && a.y2 >= b.y2;
  }

  /** Rectangle of a node's own content on the screen. */
  static getRect(node: GDcNode, rect?: GDcRect): GDcRect {
    return GDcTool.getRectScale(node, 100, 100, rect);
  }

  /** Rectangle around the anchor of a node, with a size in percent of its content. */
  static getRectScale(node: GDcNode, width: number, height: number, rect?: GDcRect): GDcRect {
    const { minX, minY, maxX, maxY } = contentOf(node);
    return GDcTool.getRectWH(node, ((maxX - minX) * width) / 100, ((maxY - minY) * height) / 100, rect);
  }

  static getRectWH(node: GDcNode, width: number, height: number, rect = GDcRect.pool.take()): GDcRect {
    const { minX, minY, maxX, maxY } = contentOf(node);
    const { pivot } = node;
    // The anchor keeps its relative place. With content from 0 to 200, a pivot of 50 and a width
    // of 100, `left` is 50 - 0.25 * 100 = 25. `|| 1` prevents a division by zero for empty
    // content.
    const left = pivot.x - ((pivot.x - minX) / (maxX - minX || 1)) * width;
    const top = pivot.y - ((pivot.y - minY) / (maxY - minY || 1)) * height;
    const { a, b, c, d, tx, ty } = node.worldTransform;
    const x = a * left + c * top + tx;
    const y = b * left + d * top + ty;
    // Rotation and mirroring make matrix entries negative, so each side adds its negative part to
    // the minimum and its positive part to the maximum. This gives the upright box around all four
    // corners.
    rect.x1 = x + Math.min(0, a * width) + Math.min(0, c * height);
    rect.x2 = x + Math.max(0, a * width) + Math.max(0, c * height);
    rect.y1 = y + Math.min(0, b * width) + Math.min(0, d * height);
    rect.y2 = y + Math.max(0, b * width) + Math.max(0, d * height);
    return rect;
  }

  /** Updates the clipping rectangle for this frame. */
  static getRectCnf({ mode, node, width, height, cutRect }: GDcUnitConfig): void {
    if (!node) return;
    if (mode === GDcRunMode.CutRect) GDcTool.getRectWH(node, width, height, cutRect);
    else if (mode === GDcRunMode.CutRectScale) GDcTool.getRectScale(node, width, height, cutRect);
    else GDcTool.getRect(node, cutRect);
  }

  /** Updates the data of a node for this frame. */
  static getNodeReSet(node: GDcNode): GDcDataNode {
    node.GDCData ??= GDcDataNode.pool.take();
    const data = node.GDCData;
    // An opaque node below a translucent ancestor gets 0.99, so that checks for `alpha < 1` treat
    // it as translucent too.
    data.alpha = node.alpha === 1 && node.getGlobalAlpha(false) !== 1 ? 0.99 : node.alpha;
    data.disType = disTypeOf(node);
    if (node.mask && node.children.length) data.isMask = node._maskOptions?.inverse ? GDcMask.Inverted : GDcMask.Mask;
    GDcTool.getRect(node, data.rect);
    return data;
  }

  static delNodeData(node: GDcNode): void {
    if (!node.GDCData) return;
    GDcDataNode.pool.give(node.GDCData);
    node.GDCData = undefined;
  }
}

const contentOf = (node: GDcNode) => node.bounds ?? { minX: 0, minY: 0, maxX: node.width, maxY: node.height };

function disTypeOf({ renderPipeId, text }: GDcNode): GDcDisType {
  if (!renderPipeId || text === '') return GDcDisType.No;
  return displayTypes[renderPipeId] ?? GDcDisType.UIRenderer;
}
