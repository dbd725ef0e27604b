import { Component } from '../../../engine/component';
import type { RuneStone } from './rune-stone';

/** Ring of stones that turns, while the stones stay upright. */
export class RuneRing extends Component {
  private angle = -0.25;

  constructor(
    readonly stones: readonly RuneStone[],
    private readonly radius: number,
    /** Speed of the ring in turns per second. */
    public speed: number,
  ) {
    super();
    for (const { node } of stones) this.node.addChild(node);
    this.placeStones();
  }

  update(seconds: number): void {
    this.angle += seconds * this.speed;
    this.placeStones();
  }

  private placeStones(): void {
    for (const [i, { node }] of this.stones.entries()) {
      const turn = (this.angle + i / this.stones.length) * Math.PI * 2;
      node.position.set(Math.cos(turn) * this.radius, Math.sin(turn) * this.radius);
    }
  }
}
