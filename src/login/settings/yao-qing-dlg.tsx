/*
 * Shows one of two states, with or without an invitation code, from the record that YaoQingManager
 * holds. The widgets that change are fields: view places them once, and refresh alone sets their
 * texts, colours and visibility. A request for a code stores its answer in the manager and then
 * calls refresh, so the dialog draws from the manager and not from the answer itself.
 */
import { GameUtils } from '../../core/game-utils';
import { make } from '../../engine/make';
import { MsgId } from '../../net/message-proto';
import { sendRequest } from '../../net/send-request';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { ProgressBar } from '../../ui/kit/bar';
import { Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { DialogFrame } from '../../ui/kit/frame';
import { Label } from '../../ui/kit/label';
import { EmptyState, Heading, Panel } from '../../ui/kit/panel';
import { textColor } from '../../ui/kit/theme';
import { MsgManager } from '../../ui/messages/msg-manager';
import { List } from '../../ui/widgets/list';
import { PlatformManager } from '../platform/platform-manager';
import { INVITATION_PRICE } from './invitation-price';
import { YaoQingItem } from './yao-qing-item';
import { YaoQingManager } from './yao-qing-manager';

const { text, muted } = textColor.vellum;

/**
 * A function and not a constant, so the platform is asked at each use and not once while the
 * module loads.
 */
const conditionText = () =>
  PlatformManager.isHaiwai() ? '$139.99 Required' : `Generate after spending ¥${INVITATION_PRICE} on this server`;

/** Dialog with the player's invitation code, the progress towards one, and the players who have used the code. */
export class YaoQingDlg extends BaseDialog {
  private readonly txtCode = make(Label, { name: 'txtCode', fit: true });
  private readonly btnCopy = make(Button, {
    name: 'btnCopy',
    text: 'Copy',
    grow: 1,
    onTap: () => this.copyInvitationCode(),
  });
  private readonly btnMake = make(Button, {
    name: 'btnMake',
    text: 'Generate Invite Code',
    look: 'primary',
    grow: 1,
    onTap: (button: Button) => this.requestInvitationCode(button),
    // Gives the same condition that refresh writes below the progress bar while there is no code.
    onRefuse: () => MsgManager.showText(conditionText()),
  });
  private readonly spent = make(ProgressBar, { name: 'spent', kind: 'progress' });
  private readonly txtCondition = make(Label, { look: 'caption', color: muted, align: 'center' });
  private readonly list = new List({ name: 'guests', cell: YaoQingItem });
  private readonly empty = <EmptyState icon="mail" text="Nobody has used your code yet" />;

  view = () => (
    <DialogFrame title="Invitation Code" pageStyle={{ gap: 16 }} onClose={this.onClickCloseBtn}>
      <Panel style={{ gap: 18, padding: 24 }}>
        <Column align="center" gap={14}>
          {this.txtCode}
          <Label look="caption" color={muted} text="Friends can use this code to create new accounts" />
        </Column>
        <Row>
          {this.btnCopy}
          {this.btnMake}
        </Row>
      </Panel>
      <Column gap={12} style={{ paddingHorizontal: 8 }}>
        <Label look="heavy" text="Total Server Spending:" />
        {this.spent}
        {this.txtCondition}
      </Column>
      <Heading text="Invited">
        <Label look="small" color={muted} text="Players with your code" />
      </Heading>
      {this.list}
      {this.empty}
    </DialogFrame>
  );

  /**
   * The first entry of the list is the player's own: its text is the code and its number the
   * amount spent. The entries after it are guests. Before any data has come, the defaults give no
   * code, 0 spent and no guests, so the dialog can still be drawn.
   */
  override refresh(): void {
    const [own, ...guests] = YaoQingManager.getInstance().infoData?.list ?? [];
    const { strValue: code = '', intValue: spent = 0 } = own ?? {};
    this.txtCode.text = code || 'No Invite Code Yet';
    this.txtCode.look = code ? 'buttonLarge' : 'step';
    this.txtCode.color = code ? text : muted;
    this.btnCopy.visible = !!code;
    this.btnMake.visible = !code;
    // Spending exactly the price is enough. The button is hidden anyway once a code exists.
    this.btnMake.active = spent >= INVITATION_PRICE;
    // A fraction, not a percentage: half the price gives 0.5. Spending above the price gives more
    // than 1, as nothing limits it here.
    this.spent.part = spent / INVITATION_PRICE;
    this.spent.text = `¥${spent} / ¥${INVITATION_PRICE}`;
    this.txtCondition.text = code ? 'Your code is unlocked' : conditionText();
    this.list.visible = guests.length > 0;
    this.empty.visible = !guests.length;
    this.list.setData(guests);
  }

  /** Requests the code, which the server creates as soon as the player has spent enough. */
  private requestInvitationCode(button: Button): void {
    sendRequest(button, MsgId.C2S_1131, {}, (info) => {
      // Must come before refresh, which reads the manager and would otherwise draw the old state
      // again.
      YaoQingManager.getInstance().infoData = info;
      this.refresh();
    });
  }

  /**
   * Takes the code from the label, which holds a placeholder while there is no code. Refresh hides
   * btnCopy in that state, so the two must stay in step.
   */
  private copyInvitationCode(): void {
    GameUtils.Copy(this.txtCode.text);
    MsgManager.showText('Copied');
  }
}
