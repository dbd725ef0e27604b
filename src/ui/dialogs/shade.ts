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

/** One veil for all dialogs: it lies below the top-most of those that dim what is behind them. */
export class Shade {
  private readonly veil = new Veil();
  private readonly touch = this.veil.node.addComponent(Pressable);
  private above?: Dimming;

  constructor() {
    this.touch.firm = true;
    this.touch.silent = true;
    this.touch.onTap = () => {
      if (this.above?.closesOutside) this.above.onClickCloseBtn();
    };
  }

  layBelow(dialog: Dimming | undefined): void {
    const { node } = this.veil;
    const isNew = !this.above;
    this.above = dialog;
    if (!dialog || dialog.kind === 'plain') {
      vanish(node, 'veil', () => node.removeFromParent());
      return;
    }
    const layer = dialog.node.parentNode!;
    node.removeFromParent();
    layer.addChildAt(node, layer.getChildIndex(dialog.node));
    this.veil.strength = isFull(dialog) ? OPAQUE : strengths[dialog.kind];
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
