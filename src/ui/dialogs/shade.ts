import type { Component } from '../../engine/component';
import { stopMotions } from '../../engine/motion';
import { Pressable } from '../../engine/touch/pressable';
import { appear, vanish } from '../kit/appear';
import { Veil } from '../kit/float';
import { DialogFrame } from '../kit/frame';

const strengths = { dialog: 0.72, popup: 0.58, sheet: 0 };
/** Beside a frame that fills the screen only strips of the world would look out. */
const OPAQUE = 1;

interface Dimming extends Component {
  kind: keyof typeof strengths | 'plain';
  closesOutside: boolean;
  onClickCloseBtn(): void;
}

const isFull = ({ node }: Component): boolean => node.nodes.some((one) => one.getComponent(DialogFrame));

/** Lies below one dialog at a time, and comes and goes softly. */
class Layer {
  private readonly veil = new Veil();
  private readonly touch = this.veil.node.addComponent(Pressable);
  private above?: Dimming;

  constructor(onTap: () => void) {
    this.touch.firm = true;
    this.touch.silent = true;
    this.touch.onTap = onTap;
  }

  layBelow(dialog: Dimming | undefined, strength: number): void {
    const { node } = this.veil;
    const isNew = !this.above;
    this.above = dialog;
    // While it fades the player may already tap what it lay over.
    node.ignoresTouch = !dialog;
    if (!dialog) {
      vanish(node, 'veil', () => node.removeFromParent());
      return;
    }
    const layer = dialog.node.parentNode!;
    node.removeFromParent();
    layer.addChildAt(node, layer.getChildIndex(dialog.node));
    this.veil.strength = strength;
    if (isNew) appear(node, 'veil');
    else {
      stopMotions(node);
      node.alpha = 1;
    }
  }

  destroy(): void {
    this.veil.destroy();
  }
}

/**
 * Dims what lies behind the top-most dialog. Below one that fills the screen there is ink, and that stays when a question
 * opens over it: nobody wants to see the world come and go round his page.
 */
export class Shade {
  private readonly leave = () => {
    if (this.top?.closesOutside) this.top.onClickCloseBtn();
  };
  private readonly ink = new Layer(this.leave);
  private readonly veil = new Layer(this.leave);
  private top?: Dimming;

  /** From the lowest to the top-most. */
  layBelow(dialogs: readonly Dimming[]): void {
    this.top = dialogs.at(-1);
    const page = dialogs.findLast(isFull);
    const { top } = this;
    this.ink.layBelow(page, OPAQUE);
    this.veil.layBelow(top === page ? undefined : top, top && top.kind !== 'plain' ? strengths[top.kind] : 0);
  }

  destroy(): void {
    this.ink.destroy();
    this.veil.destroy();
  }
}
