/*
 * Asks for a new name, shows what it costs and sends it to the server. A tap on the button and the
 * submit event of the input both end in confirm, which checks the name in two steps, first for
 * being empty and then with isNameAllowed, before it sends the request. Success closes the dialog,
 * while a refusal leaves it open so that the player can correct the name.
 */
import { COST_MONEY_TYPE } from '../../core/constants/codes';
import { EventType } from '../../core/events/event-type';
import { ConfigManager } from '../../core/tables/config-manager';
import { make } from '../../engine/make';
import { MsgId } from '../../net/message-proto';
import { showRefusal } from '../../net/refusals';
import { sendRequest } from '../../net/send-request';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { Button } from '../../ui/kit/button';
import { Input } from '../../ui/kit/form';
import { Popup } from '../../ui/kit/frame';
import { RichText } from '../../ui/kit/rich-text';
import { MsgManager } from '../../ui/messages/msg-manager';
import { priceText } from '../../ui/popups/price-text';
import { isNameAllowed, MAX_NAME_INPUT } from '../roles/names';
import { nameRefusals } from '../roles/refusals';

/** Dialog in which the player renames his character for diamonds. */
export class ChangeNameDlg extends BaseDialog {
  override kind = 'popup' as const;
  /**
   * The type is written out because the initializer refers to the field itself, which keeps
   * TypeScript from inferring it.
   */
  private readonly edit: Input = make(Input, {
    name: 'inputName',
    placeholder: 'Enter Player Name',
    maxLength: MAX_NAME_INPUT,
    align: 'center',
    style: { width: 420 },
    onFocus: () => this.bindSensitiveCheck(this.edit),
    onChange: (text) => {
      this.btnOk.look = text.trim() ? 'primary' : 'disabled';
    },
    onSubmit: () => this.confirm(),
  });
  private readonly price = make(RichText, { look: 'heading', align: 'center' });
  private readonly btnOk = make(Button, {
    name: 'btnOk',
    text: 'Confirm',
    look: 'disabled',
    style: { width: 290 },
    onTap: () => this.confirm(),
    onLost: () => this.close(),
  });

  view = () => (
    <Popup title="Re-name" onClose={this.onClickCloseBtn}>
      {this.edit}
      {this.price}
      {this.btnOk}
    </Popup>
  );

  override onLoad(): void {
    super.onLoad();
    // The price is built again when attributes change, so the text doesn't go stale while the
    // dialog is open.
    this.on.addEvent(EventType.ATTR_CHANGE, this.showPrice, this);
    this.showPrice();
  }

  private showPrice(): void {
    const count = ConfigManager.getConstantIntVal('changeNameCost');
    this.price.text = priceText({ tempId: `${COST_MONEY_TYPE.GOLD}`, count });
  }

  private async confirm(): Promise<void> {
    const { btnOk } = this;
    const str = this.edit.text.trim();
    if (!str) this.showRefusal('The name cannot be empty');
    if (!str || btnOk.busy) return;
    // Set before the await, so a second tap during the name check returns at the line above.
    btnOk.busy = true;
    const isAllowed = await isNameAllowed(str);
    btnOk.busy = false;
    if (isAllowed) sendRequest(btnOk, MsgId.C2S_5, { str }, this.onClickCloseBtn, (code) => this.handleRefusal(code));
  }

  /**
   * Codes listed in nameRefusals concern the name, so they also mark the input as invalid. For
   * example, -2 tells the player that the name exists already. Other codes go to the imported
   * showRefusal, not to the method of the same name.
   */
  private handleRefusal(code: number): void {
    const text = nameRefusals[code];
    if (text) this.showRefusal(text);
    else showRefusal(code);
  }

  private showRefusal(why: string): void {
    this.edit.markInvalid();
    MsgManager.showErrorText(why);
  }
}
