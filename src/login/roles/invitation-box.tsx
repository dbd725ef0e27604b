import { Component } from '../../engine/component';
import { make } from '../../engine/make';
import { MsgId } from '../../net/message-proto';
import { sendRequest } from '../../net/send-request';
import { Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Input } from '../../ui/kit/form';
import { Popup } from '../../ui/kit/frame';
import { Label } from '../../ui/kit/label';
import { Veil } from '../../ui/kit/overlays';

const invitationRefusals: Readonly<Record<number, string>> = {
  [-4]: 'Invitation code error',
  10600: 'The invitation code has expired',
};

/** Popup that asks for an invitation code, on servers that accept new players only with one. */
export class InvitationBox extends Component {
  onAccept?: (code: string) => void;
  onBack?: () => void;
  onRefuse?: (why: string) => void;
  private readonly edit = make(Input, { name: 'edit_yaoqing', align: 'center', style: { width: 420 } });
  private readonly btnOk = make(Button, {
    name: 'btn_yaoqing_qd',
    text: 'Confirm',
    look: 'primary',
    grow: 1,
    rest: 1,
    onTap: () => this.confirm(),
  });

  view = () => {
    this.style = { position: 'absolute', left: 0, right: 0, top: 0, bottom: 0 };
    this.style = { paddingTop: '14%', alignItems: 'center', justifyContent: 'center' };
    return [
      make(Veil, { strength: 0.58 }),
      <Popup title="Invitation">
        <Label
          look="popup"
          align="center"
          wrap
          text="Registration closed. Enter an invitation code from existing players to continue."
        />
        {this.edit}
        <Row gap={22} style={{ alignSelf: 'stretch' }}>
          <Button name="btn_yaoqing_fh" text="Back" grow={1} onTap={() => this.onBack?.()} />
          {this.btnOk}
        </Row>
      </Popup>,
    ];
  };

  private confirm(): void {
    const code = this.edit.text.trim();
    if (!code) this.onRefuse?.('Enter Invitation Code');
    else {
      const accept = () => this.onAccept?.(code);
      const refuse = (result: number) => this.onRefuse?.(invitationRefusals[result] ?? '');
      sendRequest(this.btnOk, MsgId.C2S_1132, { str: code }, accept, refuse);
    }
  }
}
