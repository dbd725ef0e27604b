import { Component } from '../../engine/component';
import type { Node } from '../../engine/node';
import type { Touch, TouchListener } from '../../engine/touch/touch';
import { Button } from './button';
import { SkinPicture } from './icon';

/** Seconds until a press counts as held, and seconds from one step to the next while it is held. */
const HOLD_SECONDS = 0.4;
const REPEAT_SECONDS = 0.08;

/** Alpha of the sign on a disabled button. */
const DISABLED_ALPHA = 0.35;

/** Calls a function again and again while a finger stays on the node. */
class Repeater extends Component implements TouchListener {
  run = () => {};
  private stop?: () => void;

  onTouchStart(touch: Touch): void {
    this.stop = this.scheduleOnce(() => {
      // The release doesn't count as a tap any more.
      touch.claim(this);
      this.stop = this.schedule(this.run, REPEAT_SECONDS);
    }, HOLD_SECONDS);
  }

  onTouchEnd(): void {
    this.stop?.();
  }

  onTouchCancel(): void {
    this.stop?.();
  }
}

/** Button for more or less of something, or for another page. While it is held, it repeats its step. */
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
    this.picture.node.alpha = active ? 1 : DISABLED_ALPHA;
  }

  set onStep(run: (isHeld: boolean) => void) {
    this.onTap = () => run(false);
    this.repeater.run = () => run(true);
  }
}
