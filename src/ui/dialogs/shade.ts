import type { Component } from '../../engine/component';
import { stopMotions } from '../../engine/motion';
import { Pressable } from '../../engine/touch/pressable';
import { appear, vanish } from '../kit/appear';
import { DialogFrame } from '../kit/frame';
import { Veil } from '../kit/overlays';

const shadeAlphas = { dialog: 0.72, popup: 0.58, sheet: 0 };
/**
 * Alpha below a dialog that fills the screen: a translucent shade would only show strips of the world beside the frame.
 */
const OPAQUE_ALPHA = 1;

interface DimmingDialog extends Component {
  kind: keyof typeof shadeAlphas | 'plain';
  closesOutside: boolean;
  onClickCloseBtn(): void;
}

const fillsScreen = ({ node }: Component): boolean => node.nodes.some((one) => one.getComponent(DialogFrame));

/** Shade that lies below one dialog at a time. Fades in and out. */
class ShadeLayer {
  private readonly veil = new Veil();
  private readonly touch = this.veil.node.addComponent(Pressable);
  private above?: DimmingDialog;

  constructor(onTap: () => void) {
    this.touch.firm = true;
    this.touch.silent = true;
    this.touch.onTap = onTap;
  }

  placeBelow(dialog: DimmingDialog | undefined, strength: number): void {
    const { node } = this.veil;
    const isNew = !this.above;
    this.above = dialog;
    // While the shade fades out, the player may already tap what lies behind it.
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
 * Dims what lies behind the top-most dialog. Below a dialog that fills the screen the shade is opaque, and stays when a
 * question opens over the dialog: otherwise the world would appear and disappear around the page.
 */
export class Shade {
  private readonly closeTop = () => {
    if (this.top?.closesOutside) this.top.onClickCloseBtn();
  };
  private readonly opaqueLayer = new ShadeLayer(this.closeTop);
  private readonly translucentLayer = new ShadeLayer(this.closeTop);
  private top?: DimmingDialog;

  /** Puts the shade below the top-most dialog. `dialogs`: all open dialogs, from bottom to top. */
  placeBelow(dialogs: readonly DimmingDialog[]): void {
    this.top = dialogs.at(-1);
    const page = dialogs.findLast(fillsScreen);
    const { top } = this;
    this.opaqueLayer.placeBelow(page, OPAQUE_ALPHA);
    this.translucentLayer.placeBelow(
      top === page ? undefined : top,
      top && top.kind !== 'plain' ? shadeAlphas[top.kind] : 0,
    );
  }

  destroy(): void {
    this.opaqueLayer.destroy();
    this.translucentLayer.destroy();
  }
}
