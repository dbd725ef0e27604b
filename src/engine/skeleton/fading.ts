import { AlphaFilter, Rectangle } from 'pixi.js';
import { move, stopMotions } from '../motion';
import type { Node } from '../node';

const WHOLE = 255;

/**
 * Lets all that a node holds become translucent as one picture: faded one by one, the parts of a figure would be seen
 * through each other. The picture is drawn apart, which costs something; so there is none while the node is whole.
 */
export class Fading {
  private filter?: AlphaFilter;
  private shown = WHOLE;
  private goal = WHOLE;

  /**
   * `area` is what is drawn apart, round the node's origin, and nothing beyond it: to measure the parts of a figure in
   * every frame takes long.
   */
  constructor(
    private readonly node: Node,
    readonly area = new Rectangle(),
  ) {}

  /** 0 to 255. */
  get opacity(): number {
    return this.shown;
  }

  set opacity(opacity: number) {
    const wasWhole = this.shown >= WHOLE;
    const isWhole = opacity >= WHOLE;
    this.shown = opacity;
    if (!isWhole && !this.filter) {
      this.filter = new AlphaFilter({ alpha: 1, resolution: 'inherit' });
      this.node.filterArea = this.area;
    }
    if (this.filter) this.filter.alpha = opacity / WHOLE;
    if (isWhole !== wasWhole) this.node.filters = isWhole ? [] : [this.filter!];
  }

  /** At once, or in so many seconds. */
  fadeTo(opacity: number, seconds = 0): void {
    if (opacity === this.goal) return;
    this.goal = opacity;
    stopMotions(this);
    if (seconds) move<Fading>(this, this.node).to(seconds, { opacity }).start();
    else this.opacity = opacity;
  }
}
