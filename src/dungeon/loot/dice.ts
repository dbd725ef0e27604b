/*
 * Shows a rolled number on a die, with or without a rolling animation. `show` stores the number
 * first, as both `roll` and `stopRolling` read it. `stopRolling` is also the first step of each
 * roll: it ends the previous timer and motions and puts the die into its resting state.
 */
import { make } from '../../engine/make';
import { animate, stopMotions } from '../../engine/motion';
import type { Node } from '../../engine/node';
import { motion } from '../../ui/kit/appear';
import { Row } from '../../ui/kit/box';
import { Label } from '../../ui/kit/label';
import { color } from '../../ui/kit/theme';
import './skins';

const ROLL_SECONDS = 0.6;
/** Number of random values that the die shows before the real one. */
const ROLL_STEPS = 9;
const RESTING_ROTATION = 0.09;

/** Die in the loot sheet with the number that a member has rolled. */
export class LootDice extends Row {
  private readonly label = make(Label, { look: 'step', color: color.ink8 });
  private number = 0;
  /**
   * Does nothing until the first roll, so the constructor can already reach `stopRolling`.
   */
  private stop = () => {};

  constructor(node?: Node) {
    super(node);
    this.style = { width: 62, height: 62, justifyContent: 'center', paddingBottom: 6 };
    this.append(this.label);
    this.clearNumber();
  }

  clearNumber(): void {
    this.skin = 'dieNone';
    this.number = 0;
    this.stopRolling();
  }

  /** Shows a number. `isNews`: the die rolls first. */
  show(number: number, isGreed: boolean, isNews: boolean): void {
    this.skin = isGreed ? 'dieGreed' : 'dieNeed';
    // A repeated number neither restarts nor cuts short a roll that is under way.
    if (number === this.number) return;
    this.number = number;
    if (isNews) this.roll();
    else this.stopRolling();
  }

  roll(): void {
    this.stopRolling();
    if (motion.isReduced || !this.number) return;
    const { node } = this;
    let left = ROLL_STEPS;
    const turn = () => {
      // `left` goes from 9 to 0: nine calls show random values from 1 to 100, and the tenth shows
      // the real number. One call is made directly, the other nine come from the timer.
      this.label.text = `${left-- ? 1 + Math.floor(Math.random() * 100) : this.number}`;
    };
    turn();
    this.stop = this.schedule(turn, ROLL_SECONDS / ROLL_STEPS, ROLL_STEPS);
    // A full turn back looks the same, but makes the die spin once on its way to the resting
    // angle.
    node.rotation -= Math.PI * 2;
    animate(node, this)
      .together(
        animate(node).to(ROLL_SECONDS, { rotation: RESTING_ROTATION }, 'cubicOut'),
        animate(node)
          .to(ROLL_SECONDS / 2, { scale: 1.2 }, 'cubicOut')
          .to(ROLL_SECONDS / 2, { scale: 1 }, 'cubicOut'),
      )
      .start();
  }

  private stopRolling(): void {
    this.stop();
    stopMotions(this);
    this.node.scale.set(1);
    this.node.rotation = this.number ? RESTING_ROTATION : 0;
    this.label.text = this.number ? `${this.number}` : '';
  }
}
