import { Component } from '../../engine/component';
import { GDcManager } from './manager';
import type { GDcRect } from './records';
import { GDcTool } from './tool';
import { GDcCutType } from './types';

/** Marks a node as a cover: nodes behind it aren't drawn. */
export class GDcConfig extends Component {
  cover: GDcCutType = GDcCutType.No;
  /** Whether the node only counts as a cover while it is opaque. */
  alphaStop = true;
  /** Size of the covered area in pixels, or in percent for `RectScale`. */
  coverWidth = 0;
  coverHeight = 0;

  get isUsable(): boolean {
    return this.cover !== GDcCutType.No && (!this.alphaStop || this.node.alpha >= 1);
  }

  override onEnable(): void {
    GDcManager.instance.addCnf(this);
  }

  override onDisable(): void {
    GDcManager.instance.delCnf(this);
  }

  /** Area of the screen that the node covers. `undefined`: everything. */
  getCut(): GDcRect | undefined {
    const { node, cover, coverWidth, coverHeight } = this;
    if (cover === GDcCutType.Rect) return GDcTool.getRectWH(node, coverWidth, coverHeight);
    if (cover === GDcCutType.RectScale) return GDcTool.getRectScale(node, coverWidth, coverHeight);
    return cover === GDcCutType.UITransform ? GDcTool.getRect(node) : undefined;
  }
}
