/*
 * Displays a thrown number, either at once or after a short tumble. `number` is the state behind
 * it, with 0 for no throw, and `settle` derives text and angle from it. Each throw starts from
 * that settled state, so throws can't pile up.
 */
import { make } from '../../engine/make';
import { move, stopMotions } from '../../engine/motion';
import type { Node } from '../../engine/node';
import { motion } from '../../ui/kit/appear';
import { Row } from '../../ui/kit/box';
import { Label } from '../../ui/kit/label';
import { color } from '../../ui/kit/theme';
import './skins';

const SECONDS = 0.6;
/** Numbers that run past before the one that counts. */
const FACES = 9;
const ASKEW = 0.09;

/** What somebody has thrown. */
export class Die extends Row {
  private readonly label = make(Label, { look: 'step', color: color.ink8 });
  private number = 0;
  private stop = () => {};

  constructor(node?: Node) {
    super(node);
    this.style = { width: 62, height: 62, justifyContent: 'center', paddingBottom: 6 };
    this.append(this.label);
    this.clear();
  }

  /**
   * The number is reset before `settle`, which would otherwise write the old one again.
   */
  clear(): void {
    this.skin = 'dieNone';
    this.number = 0;
    this.settle();
  }

  /** A number that is news is thrown before everybody's eyes. */
  show(number: number, isGreed: boolean, isNews: boolean): void {
    // Set before the comparison, so that the skin follows `isGreed` even if the number is
    // unchanged.
    this.skin = isGreed ? 'dieGreed' : 'dieNeed';
    if (number === this.number) return;
    this.number = number;
    if (isNews) this.roll();
    else this.settle();
  }

  /**
   * Throws the current number again. With reduced motion, or without a number, the die just stays
   * settled.
   */
  roll(): void {
    this.settle();
    if (motion.isReduced || !this.number) return;
    const { node } = this;
    let left = FACES;
    const turn = () => {
      this.label.text = `${left-- ? 1 + Math.floor(Math.random() * 100) : this.number}`;
    };
    turn();
    // Nine intervals of 0.6 / 9 seconds, about 0.067 each, so the last face appears as the spin
    // ends.
    this.stop = this.schedule(turn, SECONDS / FACES, FACES);
    node.rotation -= Math.PI * 2;
    move(node, this)
      .together(
        move(node).to(SECONDS, { rotation: ASKEW }, 'cubicOut'),
        move(node)
          .to(SECONDS / 2, { scale: 1.2 }, 'cubicOut')
          .to(SECONDS / 2, { scale: 1 }, 'cubicOut'),
      )
      .start();
  }

  /**
   * Stops the timer as well as the motions, as a face that comes late would overwrite the text set
   * here.
   */
  private settle(): void {
    this.stop();
    stopMotions(this);
    this.node.scale.set(1);
    this.node.rotation = this.number ? ASKEW : 0;
    this.label.text = this.number ? `${this.number}` : '';
  }
}
