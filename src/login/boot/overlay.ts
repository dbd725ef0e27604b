import { Component } from '../../engine/component';
import type { Node } from '../../engine/node';
import { appear, vanish } from '../../ui/kit/appear';
import { Veil } from '../../ui/kit/overlays';

/** Base class for dialogs and popups in the login scenes. An open one blocks touches on the scene. */
export abstract class Overlay extends Component {
  isOpen = false;
  protected kind: 'dialog' | 'popup' = 'popup';
  protected abstract readonly frame: Component;
  private readonly veil = new Veil();

  constructor(node?: Node) {
    super(node);
    this.style = { position: 'absolute', left: 0, right: 0, top: 0, bottom: 0 };
    this.visible = false;
  }

  view = () => {
    // Popups are placed lower, within reach of the thumb.
    if (this.kind === 'popup') this.style = { paddingTop: '14%', alignItems: 'center', justifyContent: 'center' };
    this.veil.strength = this.kind === 'popup' ? 0.58 : 0.72;
    return [this.veil, this.frame];
  };

  protected open(): void {
    this.isOpen = this.visible = true;
    this.node.ignoresTouch = false;
    appear(this.veil.node, 'veil');
    appear(this.frame.node, this.kind);
  }

  close(): void {
    this.isOpen = false;
    this.node.ignoresTouch = true;
    vanish(this.veil.node, 'veil', () => {
      this.visible = this.isOpen;
    });
    vanish(this.frame.node, this.kind, () => {});
  }
}
