import { animate, stopMotions } from '../../../engine/motion';
import type { Node } from '../../../engine/node';
import { Pressable } from '../../../engine/touch/pressable';
import { Swipe } from '../../../engine/touch/swipe';
import { motion } from '../appear';
import { RoundButton } from '../frame';
import { SkinPicture } from '../icon';
import type { Theatre } from './theatre';

/** Figure or thing that stands in a `Ring`. */
export interface RingFigure {
  readonly node: Node;
  /** Node that reacts to touches. Default: `node`. */
  readonly body?: Node;
  /** Called when the figure in the middle is tapped. */
  playAction(): void;
  /** Called after each turn of the ring. `isFirst`: the figure stands in the middle now. */
  handleRingTurn(isFirst: boolean): void;
}

/** Positions in the ring, in pixels of a model. At the third one, behind the middle, figures are invisible. */
const ringPositions = [
  { x: 0, y: 0, size: 1, alpha: 1 },
  { x: 70, y: -16, size: 0.5, alpha: 1 },
  { x: 0, y: -34, size: 0.4, alpha: 0 },
  { x: -70, y: -16, size: 0.5, alpha: 1 },
] as const;
const TURN_SECONDS = 0.34;

/** Figures in a ring on a stage, of which three are visible. A swipe turns the ring. */
export class Ring {
  onTurn?: () => void;
  private at = 0;

  constructor(
    theatre: Theatre,
    private readonly figures: readonly RingFigure[],
  ) {
    for (const [i, { node, body = node }] of figures.entries()) {
      theatre.place.addChild(node);
      Object.assign(body.addComponent(Pressable), { firm: true, onTap: () => this.tapFigure(i) });
    }
    theatre.faces = false;
    theatre.node.addComponent(Swipe).onSwipe = (way) => this.turnTo(this.at + way);
    this.turnTo(0, 0);
  }

  get chosenIndex(): number {
    return this.at;
  }

  turnTo(index: number, seconds = TURN_SECONDS): void {
    const count = this.figures.length;
    if (!count) return;
    this.at = (index + count) % count;
    for (const [i, figure] of this.figures.entries()) {
      const { x, y, size, alpha } = ringPositions[this.positionOf(i)]!;
      const { node } = figure;
      stopMotions(node);
      animate(node)
        .to(motion.isReduced ? 0 : seconds, { x, y, scale: size, alpha }, 'cubicOut')
        .start();
      figure.handleRingTurn(i === this.at);
    }
    const { node } = this.figures[this.at]!;
    node.parentNode!.addChild(node);
    this.onTurn?.();
  }

  private tapFigure(index: number): void {
    if (index === this.at) this.figures[index]!.playAction();
    else this.turnTo(index);
  }

  private positionOf(index: number): number {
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

/** Arrow at the edge of a stage that turns its ring by one figure. */
export const RingArrow = ({ name, isLeft = false, top = '42%', onTap }: RingArrowProps) => (
  <RoundButton name={name} side={{ top, [isLeft ? 'left' : 'right']: 12 }} onTap={onTap}>
    <SkinPicture skin="more" mirrored={isLeft} />
  </RoundButton>
);
