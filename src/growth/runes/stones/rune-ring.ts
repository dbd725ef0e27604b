import { Component } from '../../../engine/component';
import type { RuneStone } from './rune-stone';

/** Stones in a ring that turns; they themselves stay upright. */
export class RuneRing extends Component {
  private angle = -0.25;

  constructor(
    readonly stones: readonly RuneStone[],
    private readonly radius: number,
    /** Turns a second. */
    public speed: number,
  ) {
    super();
    for (const { node } of stones) this.node.addChild(node);
    this.place();
  }

  update(seconds: number): void {
    this.angle += seconds * this.speed;
    this.place();
  }

  private place(): void {
    for (const [i, { node }] of this.stones.entries()) {
      const turn = (this.angle + i / this.stones.length) * Math.PI * 2;
      node.position.set(Math.cos(turn) * this.radius, Math.sin(turn) * this.radius);
    }
  }
}
