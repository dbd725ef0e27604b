import { make } from '../../engine/make';
import { ask } from '../../net/ask';
import { MsgId } from '../../net/message-proto';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { circle, type Drawing, fade, rect, type Shape } from '../../ui/kit/art/drawing';
import { rays } from '../../ui/kit/art/rays';
import { Box, Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Input } from '../../ui/kit/form';
import { Popup } from '../../ui/kit/frame';
import { Icon } from '../../ui/kit/icon';
import { Scene } from '../../ui/kit/scene';
import { MsgManager } from '../../ui/messages/msg-manager';

const HEIGHT = 280;
const CHEST = 176;
const LONGEST = 32;

const dusk = (width: number, height: number): Drawing => [
  { d: rect(0, 0, width, height), fill: fade(0, height, '#3B3170', '#7A4C92', '#E9A57C') },
  { d: rays(width / 2, height * 0.56, 20, width), fill: '#FFF1C9', alpha: 0.16 },
  ...[150, 104].map((r): Shape => ({ d: circle(width / 2, height * 0.56, r), fill: '#FFF1C9', alpha: 0.24 })),
  { d: `M0 ${height - 34}Q${width / 2} ${height - 62} ${width} ${height - 34}V${height}H0Z`, fill: '#4B2F5E' },
];

/** A chest that opens to a word. */
export class ExchangeGiftCodeDlg extends BaseDialog {
  override kind = 'popup' as const;
  private readonly field = make(Input, {
    name: 'code',
    placeholder: 'Enter Redeem Code',
    maxLength: LONGEST,
    onChange: () => this.check(),
  });
  private readonly btnOk = make(Button, {
    name: 'btnOk',
    text: 'Confirm',
    look: 'primary',
    grow: 1,
    onTap: (button) => this.redeem(button),
    onRefuse: () => {
      this.field.refuse();
      MsgManager.showText('Enter Redeem Code');
    },
  });

  view = () => (
    <Popup title="Redeem Code" onClose={this.onClickCloseBtn} pageStyle={{ padding: 24, gap: 20 }}>
      <Box style={{ alignSelf: 'stretch', height: HEIGHT }}>
        <Scene makeDrawing={dusk} />
        <Icon
          icon="chestClosed"
          size={CHEST}
          style={{ position: 'absolute', left: '50%', marginLeft: -CHEST / 2, bottom: 22 }}
        />
      </Box>
      <Column style={{ alignSelf: 'stretch' }}>{this.field}</Column>
      <Row style={{ alignSelf: 'stretch', marginHorizontal: 8, marginBottom: 4 }}>{this.btnOk}</Row>
    </Popup>
  );

  override refresh(): void {
    this.field.text = '';
    this.check();
  }

  private get code(): string {
    return this.field.text.trim();
  }

  private check(): void {
    this.btnOk.active = !!this.code;
  }

  /** A word that nobody knows stays in the field, to be mended. */
  private redeem(button: Button): void {
    const done = ({ intValue: count }: { intValue: number }) => {
      MsgManager.showText(`Code redeemed: ${count} gift${count === 1 ? '' : 's'} sent by mail`);
      this.close();
    };
    ask(button, MsgId.C2S_761, { str: this.code }, done, () => this.field.refuse());
  }
}
