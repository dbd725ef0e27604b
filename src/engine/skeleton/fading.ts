import { AlphaFilter, Rectangle } from 'pixi.js';
import { animate, stopMotions } from '../motion';
import type { Node } from '../node';

const OPAQUE = 255;

/**
 * Makes everything in a node translucent as one picture. If the parts of a figure were faded one by one, they would be
 * seen through each other. The node is drawn into a texture for that, which takes time, so the filter is used only
 * while the node isn't opaque.
 */
export class Fading {
  private filter?: AlphaFilter;
  private shown = OPAQUE;
  private goal = OPAQUE;

  /**
   * `area` is the rectangle around the node's origin that is drawn into the texture, and nothing beyond it. Measuring
   * the parts of a figure in every frame would take long.
   */
  constructor(
    private readonly node: Node,
    readonly area = new Rectangle(),
  ) {}

  /** Opacity of the node, from 0 to 255. */
  get opacity(): number {
    return this.shown;
  }

  set opacity(opacity: number) {
    const wasWhole = this.shown >= OPAQUE;
    const isWhole = opacity >= OPAQUE;
    this.shown = opacity;
    if (!isWhole && !this.filter) {
      this.filter = new AlphaFilter({ alpha: 1, resolution: 'inherit' });
      this.node.filterArea = this.area;
    }
    if (this.filter) this.filter.alpha = opacity / OPAQUE;
    if (isWhole !== wasWhole) this.node.filters = isWhole ? [] : [this.filter!];
  }

  /** Changes the opacity at once, or within a number of seconds. */
  fadeTo(opacity: number, seconds = 0): void {
    if (opacity === this.goal) return;
    this.goal = opacity;
    stopMotions(this);
    if (seconds) animate<Fading>(this, this.node).to(seconds, { opacity }).start();
    else this.opacity = opacity;
  }
}
