/*
 * Shows one question at a time in a popup over a veil. `show` creates the component if there is no
 * valid one, and `refresh` then fills in the text and both buttons. A tap on either button goes
 * through `closeAndRun`, which gives up the shared reference, fades the popup out and runs the
 * callback of that button.
 */
import { Main } from '../../core/start/main';
import { MyComponent } from '../../core/start/my-component';
import { stage, touches } from '../../engine/game';
import { make } from '../../engine/make';
import { appear, vanish } from '../kit/appear';
import { Popup } from '../kit/frame';
import { Veil } from '../kit/overlays';
import { PopButtons } from './pop-buttons';
import type { PopRequest } from './pop-manager';
import { PopupText } from './popup-text';

/** Question above everything else, in any scene, such as for a lost connection. */
export class TopPopup extends MyComponent {
  private static shown?: TopPopup;
  private readonly content = new PopupText();
  private readonly buttons = new PopButtons();
  private readonly veil = make(Veil, { strength: 0.58 });
  private readonly popup = (
    <Popup title="Reminder">
      {this.content}
      {this.buttons}
    </Popup>
  );

  /** Shows a question, replacing one that is open. */
  static show(request: PopRequest): void {
    // The reference can outlast its component if that was destroyed without a tap on a button, so
    // its presence alone isn't enough.
    if (!TopPopup.shown?.isValid) {
      TopPopup.shown = make(TopPopup, { name: 'TopPopup' });
      // The running scene is the lowest node on the stage.
      const above = Main.instance?.layers.TopPopupLayer.node ?? stage.nodes[0] ?? stage;
      above.addChild(TopPopup.shown.node);
    }
    TopPopup.shown.refresh(request);
  }

  override view = () => {
    this.style = { position: 'absolute', left: 0, right: 0, top: 0, bottom: 0 };
    this.style = { paddingTop: '14%', alignItems: 'center', justifyContent: 'center' };
    return [this.veil, this.popup];
  };

  override onLoad(): void {
    appear(this.veil.node, 'veil');
    appear(this.popup.node, 'popup');
  }

  private refresh({ msg, okFun, cancelFun, params }: PopRequest): void {
    touches.ignoreTapsOn(this.node);
    const { buttons } = this;
    this.content.text = msg;
    buttons.show(params ?? {});
    // Both handlers are overwritten, so the callbacks of a replaced question are never run.
    buttons.btnOk.onTap = () => this.closeAndRun(okFun);
    buttons.btnCancel.onTap = () => this.closeAndRun(cancelFun);
  }

  private closeAndRun(run: PopRequest['okFun']): void {
    // Cleared before the callback runs: if that asks the next question, `show` creates a new popup
    // instead of filling the one that is fading out.
    TopPopup.shown = undefined;
    // The node remains while it fades, and a second tap would run a callback again.
    this.node.ignoresTouch = true;
    vanish(this.veil.node, 'veil', () => {});
    vanish(this.popup.node, 'popup', () => this.destroy());
    run?.();
  }
}
