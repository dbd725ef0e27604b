import { Graphics } from 'pixi.js';
import { Component } from '../../engine/component';
import type { Node } from '../../engine/node';
import { whole } from './box';
import { color } from './theme';

/** A place on the screen, with the corners of what stands there. */
export interface Area {
  x: number;
  y: number;
  width: number;
  height: number;
  radius: number;
}

/** Dims the screen all round a window in it. */
export class WindowVeil extends Component {
  private readonly shade = new Graphics();
  private window?: Area;

  constructor(node?: Node) {
    super(node);
    this.style = whole;
    this.node.addChild(this.shade);
  }

  /** Without one the whole screen is dim. */
  set area(area: Area | undefined) {
    this.window = area;
    this.draw();
  }

  onResize(): void {
    this.draw();
  }

  private draw(): void {
    const { width, height } = this.node;
    this.shade.clear().rect(0, 0, width, height).fill({ color: color.veil, alpha: 0.62 });
    if (!this.window) return;
    const { x, y, width: w, height: h, radius } = this.window;
    this.shade.roundRect(x, y, w, h, radius).cut();
  }
}
