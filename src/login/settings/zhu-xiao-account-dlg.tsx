/*
 * Warns the player of what a deletion means and sends the request once he confirms. The view is
 * fixed, so nothing needs a refresh. Confirming passes the button and the account id to
 * sendRequest, and server selection opens from the callback, not from the tap.
 */
import { GameUtils } from '../../core/game-utils';
import { make } from '../../engine/make';
import { MsgId } from '../../net/message-proto';
import { sendRequest } from '../../net/send-request';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Popup } from '../../ui/kit/frame';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { PlatformManager } from '../platform/platform-manager';

/**
 * Shown in this order, one centred label each. The 14 days are only text here: this dialog counts
 * no time, so a different period would need these lines and the heading in the view changed by
 * hand.
 */
const consequences = [
  'After deletion, you will return to server selection. Account enters a deletion CD.',
  'Logging in in 14 days cancels deletion.',
  'After 14 days, all account data will be permanently erased.',
];

/** Dialog in which the player deletes his account. A login within 14 days cancels the deletion. */
export class ZhuXiaoAccountDlg extends BaseDialog {
  override kind = 'popup' as const;
  /**
   * Kept in a field, unlike the cancel button, because confirm hands it to sendRequest as the one
   * that asks.
   */
  private readonly btnOk = make(Button, {
    name: 'btnOk',
    text: 'Confirm Deletion',
    look: 'danger',
    grow: 1.5,
    rest: 1,
    onTap: () => this.confirm(),
  });

  view = () => (
    <Popup title="Delete Account" onClose={this.onClickCloseBtn}>
      <Icon icon="warning" size={64} />
      <Column gap={16} style={{ alignSelf: 'stretch' }}>
        <Label look="heavy" text="Deletion takes 14 days." align="center" wrap />
        {consequences.map((text) => (
          <Label color={textColor.vellum.muted} text={text} align="center" wrap />
        ))}
      </Column>
      <Row gap={22} style={{ alignSelf: 'stretch' }}>
        <Button name="btnCancel" text="Cancel" grow={1} onTap={this.onClickCloseBtn} />
        {this.btnOk}
      </Row>
    </Popup>
  );

  /**
   * Leaves for server selection only in the callback, so the dialog doesn't move on before the
   * request has been answered.
   */
  private confirm(): void {
    sendRequest(this.btnOk, MsgId.C2S_38, { str: PlatformManager.accountId }, () => GameUtils.selectServer());
  }
}
