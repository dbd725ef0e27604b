/*
 * Shows a message, with a monster's portrait if the request names one, and offers to go there or
 * to cancel. `refresh` stores the request, because the buttons need its callbacks later. Both ways
 * out end in `closeAndRun`, which closes the dialog and runs the matching callback, if there is
 * one.
 */
import { monsterPortraitUrl } from '../../core/content/monster-head';
import { make } from '../../engine/make';
import { BaseDialog } from '../dialogs/base-dialog';
import type { DialogLayer } from '../dialogs/layer-manager';
import { Row } from '../kit/box';
import { Button } from '../kit/button';
import { Checkbox } from '../kit/form';
import { Popup } from '../kit/frame';
import { Portrait } from '../kit/portrait';
import { PopManager, type PopRequest, RARE_MONSTER_CHECK } from './pop-manager';
import { PopupText } from './popup-text';

/** Dialog that says that a rare monster has come back, and offers to travel there at once. */
export class XiYouFuHuoPopDlg extends BaseDialog<PopRequest> {
  override kind = 'popup' as const;
  override level: DialogLayer = 'Tips';
  private readonly portrait = make(Portrait, { color: 'Rose' });
  private readonly txtContent = new PopupText();
  private readonly toggle = make(Checkbox, { name: 'button_isShow', text: "Don't Show Again" });
  /**
   * Has no callbacks, so closing before the first `refresh` runs nothing.
   */
  private request: PopRequest = { msg: '' };

  view = () => (
    <Popup title="Reminder" onClose={this.onClickCloseBtn}>
      {this.portrait}
      {this.txtContent}
      {this.toggle}
      <Row gap={22} style={{ alignSelf: 'stretch' }}>
        <Button name="btnCancel" text="Cancel" grow={1} onTap={this.onClickCloseBtn} />
        <Button name="btnGo" text="Go" look="primary" grow={1} onTap={() => this.travelToMonster()} />
      </Row>
    </Popup>
  );

  override refresh(request: PopRequest = { msg: '' }): void {
    this.request = request;
    this.txtContent.text = request.msg;
    const head = request.params?.monsteHead;
    this.portrait.visible = !!head;
    // The previous picture stays set, but its component is hidden.
    if (!head) return;
    this.portrait.src = monsterPortraitUrl(head);
  }

  /**
   * The close button of the frame and the Cancel button share this handler, so both run
   * `cancelFun`.
   */
  override onClickCloseBtn = (): void => this.closeAndRun(this.request.cancelFun);

  private travelToMonster(): void {
    if (this.toggle.on) PopManager.addPopCheck(RARE_MONSTER_CHECK);
    this.closeAndRun(this.request.okFun);
  }

  private closeAndRun(run: PopRequest['okFun']): void {
    // The callback was read from the request by the caller, so it runs with the dialog already
    // closed and doesn't depend on `request` any more.
    this.close();
    run?.();
  }
}
