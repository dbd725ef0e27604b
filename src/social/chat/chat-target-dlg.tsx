/*
 * Looks up the player behind a typed name on the server and emits him as the new whisper target.
 * The input field and the button both end in `confirm`, which trims the name and sends the
 * request. The dialog closes itself only when the answer brings the player's ids; otherwise it
 * stays open with the field marked, so that the name can be corrected.
 */
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { make } from '../../engine/make';
import { MsgId } from '../../net/message-proto';
import { sendRequest } from '../../net/send-request';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { Button } from '../../ui/kit/button';
import { Input } from '../../ui/kit/form';
import { Popup } from '../../ui/kit/frame';
import { Label } from '../../ui/kit/label';
import type { MenuPlayer } from '../../ui/services';

/** Dialog in which the player enters the name of a whisper target. */
export class ChatTargetDlg extends BaseDialog<MenuPlayer | null> {
  override kind = 'popup' as const;
  private readonly inputName = make(Input, {
    name: 'inputName',
    placeholder: 'Enter Player Name',
    style: { alignSelf: 'stretch' },
    onChange: () => this.drawButton(),
    onSubmit: () => this.confirm(),
  });
  private readonly btnConfirm = make(Button, {
    name: 'btnConfirm',
    text: 'Confirm',
    look: 'primary',
    onTap: () => this.confirm(),
    // `confirm` marks the field if the name is empty, so a refused tap still shows what is
    // missing.
    onRefuse: () => this.confirm(),
  });

  view = () => (
    <Popup title="PM" onClose={this.onClickCloseBtn}>
      <Label look="heading" text="Role Name" />
      {this.inputName}
      {this.btnConfirm}
    </Popup>
  );

  /** The field is empty at first, as the chat already shows the current target. */
  override refresh(): void {
    this.inputName.text = '';
    this.drawButton();
  }

  private drawButton(): void {
    // Spaces alone count as no name, by the same test as in `confirm`.
    this.btnConfirm.active = !!this.inputName.text.trim();
  }

  private confirm(): void {
    const name = this.inputName.text.trim();
    if (!name) {
      this.inputName.markInvalid();
      return;
    }
    sendRequest(
      this.btnConfirm,
      MsgId.C2S_355,
      { str: name },
      ({ strValue: id, strValue2: serverId }) => {
        this.close();
        // The server id goes in front of the typed name: "Bram" on server "s1" becomes "s1.Bram".
        EventCenter.instance.emit(EventType.CHAT_SEND_TARGET, { id, name: `${serverId}.${name}`, serverId });
      },
      () => this.inputName.markInvalid(),
    );
  }
}
