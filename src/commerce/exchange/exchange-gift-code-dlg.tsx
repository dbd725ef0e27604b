import { make } from '../../engine/make';
import { MsgId } from '../../net/message-proto';
import { sendRequest } from '../../net/send-request';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { circle, type Drawing, rect, type Shape, verticalGradient } from '../../ui/kit/art/drawing';
import { raysPath } from '../../ui/kit/art/rays';
import { Box, Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Input } from '../../ui/kit/form';
import { Popup } from '../../ui/kit/frame';
import { Icon } from '../../ui/kit/icon';
import { Scene } from '../../ui/kit/scene';
import { MsgManager } from '../../ui/messages/msg-manager';

const SCENE_HEIGHT = 280;
const CHEST_SIZE = 176;
const MAX_CODE_LENGTH = 32;

const drawSky = (width: number, height: number): Drawing => [
  { d: rect(0, 0, width, height), fill: verticalGradient(0, height, '#3B3170', '#7A4C92', '#E9A57C') },
  { d: raysPath(width / 2, height * 0.56, 20, width), fill: '#FFF1C9', alpha: 0.16 },
  ...[150, 104].map((r): Shape => ({ d: circle(width / 2, height * 0.56, r), fill: '#FFF1C9', alpha: 0.24 })),
  { d: `M0 ${height - 34}Q${width / 2} ${height - 62} ${width} ${height - 34}V${height}H0Z`, fill: '#4B2F5E' },
];

/** Dialog in which the player redeems a gift code. */
export class ExchangeGiftCodeDlg extends BaseDialog {
  override kind = 'popup' as const;
  private readonly field = make(Input, {
    name: 'code',
    placeholder: 'Enter Redeem Code',
    maxLength: MAX_CODE_LENGTH,
    onChange: () => this.updateButton(),
  });
  private readonly btnOk = make(Button, {
    name: 'btnOk',
    text: 'Confirm',
    look: 'primary',
    grow: 1,
    onTap: (button) => this.redeem(button),
    onRefuse: () => {
      this.field.markInvalid();
      MsgManager.showText('Enter Redeem Code');
    },
  });

  view = () => (
    <Popup title="Redeem Code" onClose={this.onClickCloseBtn} pageStyle={{ padding: 24, gap: 20 }}>
      <Box style={{ alignSelf: 'stretch', height: SCENE_HEIGHT }}>
        <Scene makeDrawing={drawSky} />
        <Icon
          icon="chestClosed"
          size={CHEST_SIZE}
          style={{ position: 'absolute', left: '50%', marginLeft: -CHEST_SIZE / 2, bottom: 22 }}
        />
      </Box>
      <Column style={{ alignSelf: 'stretch' }}>{this.field}</Column>
      <Row style={{ alignSelf: 'stretch', marginHorizontal: 8, marginBottom: 4 }}>{this.btnOk}</Row>
    </Popup>
  );

  override refresh(): void {
    this.field.text = '';
    this.updateButton();
  }

  private get code(): string {
    return this.field.text.trim();
  }

  private updateButton(): void {
    this.btnOk.active = !!this.code;
  }

  /** Redeems the code. A refused code stays in the field, so that the player can correct it. */
  private redeem(button: Button): void {
    const done = ({ intValue: count }: { intValue: number }) => {
      MsgManager.showText(`Code redeemed: ${count} gift${count === 1 ? '' : 's'} sent by mail`);
      this.close();
    };
    sendRequest(button, MsgId.C2S_761, { str: this.code }, done, () => this.field.markInvalid());
  }
}
