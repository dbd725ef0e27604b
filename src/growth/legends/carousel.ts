/*
 * Shows models in a ring that turns by tap or by index. `turnTo` sets the chosen index, sends the
 * figures to their places, and then lets `settle` tint and freeze those that aren't chosen. `at`
 * is the only state; places are derived from it.
 */
import { move, stopMotions } from '../../engine/motion';
import { Pressable } from '../../engine/touch/pressable';
import { motion } from '../../ui/kit/appear';
import type { Theatre } from '../../ui/kit/showcase/theatre';
import { UISpineComp } from '../../ui/model/ui-spine-comp';

/** In sizes of a model. The last place is behind the middle one, where figures change. */
const places = [
  { x: 0, y: 0, size: 1, alpha: 1 },
  { x: 70, y: -16, size: 0.5, alpha: 1 },
  { x: 0, y: -34, size: 0.4, alpha: 0 },
  { x: -70, y: -16, size: 0.5, alpha: 1 },
] as const;
const DIM = '#8C86B4';
const SECONDS = 0.34;

/** Figures in a ring, of which three are seen. Only the one in the middle moves. */
export class Carousel {
  onTurn?: () => void;
  private readonly figures: readonly UISpineComp[];
  private at = 0;

  constructor(
    theatre: Theatre,
    readonly models: readonly string[],
  ) {
    this.figures = models.map((model, i) => {
      const figure = UISpineComp.create(theatre.place);
      Object.assign(figure.node.addComponent(Pressable), { firm: true, onTap: () => this.touch(i) });
      // Settles again from this callback, so that a figure which becomes ready after a turn is
      // treated according to the current choice.
      figure.play(model, 'idle', () => this.settle());
      return figure;
    });
    // This first turn comes before a caller can set `onTurn`, so it isn't reported.
    this.turnTo(0);
  }

  get chosen(): number {
    return this.at;
  }

  turnTo(index: number): void {
    const count = this.models.length;
    // Wraps one step past either end: with five models, -1 becomes 4 and 5 becomes 0.
    this.at = (index + count) % count;
    for (const [i, { node }] of this.figures.entries()) {
      const { x, y, size, alpha } = places[this.placeOf(i)]!;
      stopMotions(node);
      move(node)
        .to(motion.isReduced ? 0 : SECONDS, { x, y, scale: size, alpha }, 'cubicOut')
        .start();
    }
    this.settle();
    this.onTurn?.();
  }

  private touch(index: number): void {
    if (index === this.at) this.figures[index]!.strike();
    else this.turnTo(index);
  }

  /**
   * With five figures and the first one chosen, figures 0 to 4 get places 0, 1, 2, 2 and 3: those
   * that are neither chosen nor neighbours share the hidden place.
   */
  private placeOf(index: number): number {
    const count = this.models.length;
    const steps = (index - this.at + count) % count;
    return steps < 2 ? steps : steps === count - 1 ? 3 : 2;
  }

  private settle(): void {
    for (const [i, figure] of this.figures.entries()) {
      const isFirst = i === this.at;
      figure.setColor(isFirst ? '#FFFFFF' : DIM);
      figure.skeleton.timeScale = isFirst ? 1 : 0;
      if (isFirst) figure.node.parentNode!.addChild(figure.node);
    }
  }
}
