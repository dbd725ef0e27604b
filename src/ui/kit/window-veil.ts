import { Graphics } from 'pixi.js';
import { Component } from '../../engine/component';
import type { Node } from '../../engine/node';
import { fillParent } from './box';
import { color } from './theme';

/** Area of the screen with round corners. */
export interface Area {
  x: number;
  y: number;
  width: number;
  height: number;
  radius: number;
}

/** Dims the screen except for one area. */
export class WindowVeil extends Component {
  private readonly shade = new Graphics();
  private window?: Area;

  constructor(node?: Node) {
    super(node);
    this.style = fillParent;
    this.node.addChild(this.shade);
  }

  /** Area that isn't dimmed. `undefined`: the whole screen is dimmed. */
  set area(area: Area | undefined) {
    this.window = area;
    this.drawShade();
  }

  onResize(): void {
    this.drawShade();
  }

  private drawShade(): void {
    const { width, height } = this.node;
    this.shade.clear().rect(0, 0, width, height).fill({ color: color.veil, alpha: 0.62 });
    if (!this.window) return;
    const { x, y, width: w, height: h, radius } = this.window;
    this.shade.roundRect(x, y, w, h, radius).cut();
  }
}
