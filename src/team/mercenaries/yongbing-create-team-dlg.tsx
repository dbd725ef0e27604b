/*
 * Lets the player name and found a mercenary company, below a drawing of a notice board. Each
 * change of the text decides whether the confirm button is active, by the same rule that
 * `createCompany` applies before it sends anything. Tapping the button, submitting the field and
 * tapping the inactive button all end in `createCompany`, so a bad name is explained whichever way
 * the player takes.
 */
import { make } from '../../engine/make';
import { MsgId } from '../../net/message-proto';
import { sendRequest } from '../../net/send-request';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { shake } from '../../ui/kit/animations';
import { circle, type Drawing, rect, verticalGradient } from '../../ui/kit/art/drawing';
import { Box, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Input } from '../../ui/kit/form';
import { Popup } from '../../ui/kit/frame';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { Scene } from '../../ui/kit/scene';
import { textColor, type } from '../../ui/kit/theme';
import { MsgManager } from '../../ui/messages/msg-manager';
import './icons';
import { isValidName, NAME_LENGTH, NAME_RULE } from './rules';

/** Drawing of a notice board outside an inn, with free space in the middle. */
const noticeBoard = (width: number, height: number): Drawing => {
  // The board is laid out from the horizontal center, so it stays in the middle at any width. At a
  // width of 640, x is 320 and the posts stand at 130 and 510.
  const x = width / 2;
  // Later shapes cover earlier ones, so the order runs from the sky to the notes on the board. The
  // posts are drawn twice, 28 wide in the dark color and then 16 wide in brown, which leaves an
  // outline of 6 on either side.
  return [
    { d: rect(0, 0, width, height), fill: verticalGradient(0, height, '#2E4A7E', '#7D8FB8', '#F4D6A6') },
    { d: circle(56, 150, 30), fill: '#FFF3D2', alpha: 0.7 },
    { d: `M0 ${height - 66}Q${x} ${height - 110} ${width} ${height - 60}V${height}H0Z`, fill: '#5C7F6A' },
    { d: `M${x - 190} ${height}V60M${x + 190} ${height}V60`, line: '#161C38', width: 28 },
    { d: `M${x - 190} ${height}V60M${x + 190} ${height}V60`, line: '#9A6A3E', width: 16 },
    {
      d: `M${x - 226} 54H${x + 226}V${height - 74}H${x - 226}Z`,
      fill: verticalGradient(54, height - 74, '#C98F5A', '#8A5636'),
      line: '#161C38',
      width: 7,
    },
    { d: `M${x - 226} 104H${x + 226}M${x - 226} 156H${x + 226}`, line: '#6E4228', width: 4, alpha: 0.6 },
    {
      d: `M${x - 250} 60L${x} 10L${x + 250} 60L${x + 236} 78L${x} 34L${x - 236} 78Z`,
      fill: '#B4504E',
      line: '#161C38',
      width: 6,
    },
    { d: `M${x - 196} 92h92v64h-92ZM${x + 108} 98h86v72h-86Z`, fill: '#FFF6DC', line: '#161C38', width: 4 },
    {
      d: `M${x - 184} 110h62M${x - 184} 124h68M${x - 184} 138h44M${x + 120} 116h58M${x + 120} 130h62M${x + 120} 144h40`,
      line: '#8A7350',
      width: 5,
    },
  ];
};

/** Dialog in which the player founds a mercenary company and names it. */
export class YongbingCreateTeamDlg extends BaseDialog {
  override kind = 'popup' as const;
  private readonly editName = make(Input, {
    name: 'editName',
    placeholder: 'Name your team',
    maxLength: NAME_LENGTH.most,
    font: type.heading,
    align: 'center',
    style: { height: 76 },
    onChange: () => this.drawButton(),
    // Submitting the field doesn't pass through the button, so its inactive state offers no
    // protection here. `createCompany` has to check the name itself.
    onSubmit: () => this.createCompany(),
  });
  private readonly btnConfirm = make(Button, {
    name: 'btnConfirm',
    text: 'Confirm',
    look: 'primary',
    grow: 1,
    onLost: () => this.close(),
    onTap: () => this.createCompany(),
    // Treated like a normal tap, so that the player sees the rule for names instead of a button
    // that does nothing.
    onRefuse: () => this.createCompany(),
  });

  view = () => (
    <Popup
      title="Mercenary Team"
      onClose={this.onClickCloseBtn}
      style={{ width: 690 }}
      pageStyle={{ gap: 18, padding: 26, alignItems: 'stretch' }}
    >
      <Box style={{ height: 290 }}>
        <Scene makeDrawing={noticeBoard} />
        <Row justify="center" style={{ position: 'absolute', left: 0, right: 0, top: 78 }}>
          <Icon icon="hired" size={112} />
        </Row>
      </Box>
      <Label
        look="caption"
        align="center"
        color={textColor.vellum.muted}
        wrap
        text="You earn Friendship Tokens when players hire your team."
      />
      <Label look="heading" align="center" text="Team Name" />
      {this.editName}
      <Row style={{ marginHorizontal: 8, marginBottom: 8 }}>{this.btnConfirm}</Row>
    </Popup>
  );

  override onLoad(): void {
    super.onLoad();
    // Belongs in `onLoad` because it binds the field, which stays the same however often the
    // dialog is refreshed.
    this.bindSensitiveCheck(this.editName);
  }

  override refresh(): void {
    // A name from an earlier visit is dropped. The button is then drawn explicitly, whether or not
    // setting the text counts as a change.
    this.editName.text = '';
    this.drawButton();
  }

  private drawButton(): void {
    // Trimmed just as in `createCompany`, so button and request agree. Without it, the space typed
    // after a first word would switch the button off, as the pattern allows spaces only between
    // words.
    this.btnConfirm.active = isValidName(this.editName.text.trim());
  }

  /** Creates the company, whose dialog opens with the answer. Invalid names aren't sent to the server. */
  private createCompany(): void {
    // "  Night Shift " is sent as "Night Shift". "A" is too short, "Team 7" has a digit and a
    // double space between words doesn't match either, so these three get the message with the
    // rule.
    const str = this.editName.text.trim();
    if (isValidName(str)) {
      // There is nothing to do here on success, hence the `undefined`. The last callback marks the
      // name if the request fails, and the dialog stays open for another try.
      sendRequest(this.btnConfirm, MsgId.C2S_1002, { str }, undefined, () => this.editName.markInvalid());
      return;
    }
    this.editName.markInvalid();
    shake(this.editName.node);
    MsgManager.showText(NAME_RULE);
  }
}
