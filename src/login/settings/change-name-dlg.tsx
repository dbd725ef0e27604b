import { COST_MONEY_TYPE } from '../../core/constants/codes';
import { EventType } from '../../core/events/event-type';
import { ConfigManager } from '../../core/tables/config-manager';
import { make } from '../../engine/make';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { tellRefusal } from '../../net/refusals';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { Button } from '../../ui/kit/button';
import { Input } from '../../ui/kit/form';
import { Popup } from '../../ui/kit/frame';
import { RichText } from '../../ui/kit/rich-text';
import { MsgManager } from '../../ui/messages/msg-manager';
import { priceText } from '../../ui/popups/price-text';
import { isNameAllowed, LONGEST } from '../roles/names';
import { nameRefusals } from '../roles/refusals';

/** Gives the character another name, for diamonds. */
export class ChangeNameDlg extends BaseDialog {
  override kind = 'popup' as const;
  private readonly edit: Input = make(Input, {
    name: 'inputName',
    placeholder: 'Enter Player Name',
    maxLength: LONGEST,
    align: 'center',
    style: { width: 420 },
    onFocus: () => this.bindSensitiveCheck(this.edit),
    onSubmit: () => this.confirm(),
  });
  private readonly price = make(RichText, { look: 'heading', align: 'center' });
  private isAsking = false;

  view = () => (
    <Popup title="Re-name" onClose={this.onClickCloseBtn}>
      {this.edit}
      {this.price}
      <Button name="btnOk" text="Confirm" look="primary" style={{ width: 290 }} onTap={() => this.confirm()} />
    </Popup>
  );

  override onLoad(): void {
    super.onLoad();
    this.on.addEvent(EventType.ATTR_CHANGE, this.showPrice, this);
    // The answer was lost with the connection.
    this.on.addEvent(EventType.SOCKET_RECONNECT_SUCCEED, () => {
      this.isAsking = false;
    });
    this.showPrice();
  }

  private showPrice(): void {
    const count = ConfigManager.getConstantIntVal('changeNameCost');
    this.price.text = priceText({ tempId: `${COST_MONEY_TYPE.GOLD}`, count });
  }

  /** One touch is one request. */
  private async confirm(): Promise<void> {
    const name = this.edit.text.trim();
    if (!name) this.refuse('The name cannot be empty');
    if (!name || this.isAsking) return;
    this.isAsking = true;
    if (await isNameAllowed(name)) this.ask(name);
    else this.isAsking = false;
  }

  private ask(name: string): void {
    NetClient.sendMsgCallBack(MsgId.C2S_5, { str: name }, (_body, code) => {
      if (!this.isValid) return;
      this.isAsking = false;
      const text = nameRefusals[code];
      if (code === 0) this.onClickCloseBtn();
      else if (text) this.refuse(text);
      else tellRefusal(code);
    });
  }

  private refuse(why: string): void {
    this.edit.refuse();
    MsgManager.showErrorText(why);
  }
}
