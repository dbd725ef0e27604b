import { Component } from '../../engine/component';
import type { Node } from '../../engine/node';
import type { Touch, TouchListener } from '../../engine/touch/touch';
import { Button } from './button';
import { SkinPicture } from './icon';

/** Seconds until a press counts as held, and then from one step to the next. */
const HELD = 0.4;
const BEAT = 0.08;

/** Of the sign on a disabled button. */
const FAINT = 0.35;

/** Goes on for as long as the finger stays. */
class Repeater extends Component implements TouchListener {
  run = () => {};
  private stop?: () => void;

  onTouchStart(touch: Touch): void {
    this.stop = this.scheduleOnce(() => {
      // The release is no tap any more.
      touch.claim(this);
      this.stop = this.schedule(this.run, BEAT);
    }, HELD);
  }

  onTouchEnd(): void {
    this.stop?.();
  }

  onTouchCancel(): void {
    this.stop?.();
  }
}

/** More or less of something, or another page: step by step, or fast while it is held. */
export class StepButton extends Button {
  private readonly repeater = this.node.addComponent(Repeater);
  private readonly picture = new SkinPicture();

  constructor(node?: Node) {
    super(node);
    this.size = 'small';
    this.style = { width: 60, paddingHorizontal: 0 };
  }

  set sign(sign: 'plus' | 'minus' | 'back' | 'next') {
    this.picture.skin = sign;
    this.append(this.picture);
  }

  override get active(): boolean {
    return super.active;
  }

  override set active(active: boolean) {
    super.active = active;
    this.picture.node.alpha = active ? 1 : FAINT;
  }

  set onStep(run: (isHeld: boolean) => void) {
    this.onTap = () => run(false);
    this.repeater.run = () => run(true);
  }
}
