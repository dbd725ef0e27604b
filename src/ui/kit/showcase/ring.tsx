import { move, stopMotions } from '../../../engine/motion';
import type { Node } from '../../../engine/node';
import { Pressable } from '../../../engine/touch/pressable';
import { Swipe } from '../../../engine/touch/swipe';
import { motion } from '../appear';
import { RoundButton } from '../frame';
import { SkinPicture } from '../icon';
import type { Theatre } from './theatre';

/** Whoever or whatever stands in a ring. */
export interface Figure {
  readonly node: Node;
  /** What is touched of it; without one the node itself. */
  readonly body?: Node;
  /** The one in the middle was touched. */
  act(): void;
  /** It has come to the middle, or left it. */
  step(isFirst: boolean): void;
}

/** In sizes of a model. The last place is behind the middle one, where figures change. */
const places = [
  { x: 0, y: 0, size: 1, alpha: 1 },
  { x: 70, y: -16, size: 0.5, alpha: 1 },
  { x: 0, y: -34, size: 0.4, alpha: 0 },
  { x: -70, y: -16, size: 0.5, alpha: 1 },
] as const;
const SECONDS = 0.34;

/** Figures in a ring on a stage, of which three are seen. A swipe turns it. */
export class Ring {
  onTurn?: () => void;
  private at = 0;

  constructor(
    theatre: Theatre,
    private readonly figures: readonly Figure[],
  ) {
    for (const [i, { node, body = node }] of figures.entries()) {
      theatre.place.addChild(node);
      Object.assign(body.addComponent(Pressable), { firm: true, onTap: () => this.touch(i) });
    }
    theatre.faces = false;
    theatre.node.addComponent(Swipe).onSwipe = (way) => this.turnTo(this.at + way);
    this.turnTo(0, 0);
  }

  get chosen(): number {
    return this.at;
  }

  turnTo(index: number, seconds = SECONDS): void {
    const count = this.figures.length;
    if (!count) return;
    this.at = (index + count) % count;
    for (const [i, figure] of this.figures.entries()) {
      const { x, y, size, alpha } = places[this.placeOf(i)]!;
      const { node } = figure;
      stopMotions(node);
      move(node)
        .to(motion.isReduced ? 0 : seconds, { x, y, scale: size, alpha }, 'cubicOut')
        .start();
      figure.step(i === this.at);
    }
    const { node } = this.figures[this.at]!;
    node.parentNode!.addChild(node);
    this.onTurn?.();
  }

  private touch(index: number): void {
    if (index === this.at) this.figures[index]!.act();
    else this.turnTo(index);
  }

  private placeOf(index: number): number {
    const count = this.figures.length;
    const steps = (index - this.at + count) % count;
    return steps < 2 ? steps : steps === count - 1 ? 3 : 2;
  }
}

interface RingArrowProps {
  name: string;
  isLeft?: boolean;
  top?: `${number}%`;
  onTap: () => void;
}

/** Turns a ring by one figure, at the edge of its stage. */
export const RingArrow = ({ name, isLeft = false, top = '42%', onTap }: RingArrowProps) => (
  <RoundButton name={name} side={{ top, [isLeft ? 'left' : 'right']: 12 }} onTap={onTap}>
    <SkinPicture skin="more" mirrored={isLeft} />
  </RoundButton>
);
