import { GlobalData } from '../../../core/record/global-data';
import { LanguageConst } from '../../../core/texts/language-const';
import { make } from '../../../engine/make';
import { MsgId } from '../../../net/message-proto';
import { sendRequest } from '../../../net/send-request';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { Button } from '../../../ui/kit/button';
import { Popup } from '../../../ui/kit/frame';
import { Label } from '../../../ui/kit/label';
import { RichText } from '../../../ui/kit/rich-text';
import { textColor } from '../../../ui/kit/theme';
import { MsgManager } from '../../../ui/messages/msg-manager';
import { ThingManager } from '../../things/thing-manager';

const WARNING_TEXT = 'Note: Cannot use during combat. Use with caution.';
const HELP_TEXT =
  '<outline width=2 color=black>If stuck, tap <color=#F38C3F>[Fix Stuck]</color> to ' +
  '<color=#2EE814>revive at safe zone</color>.</outline>';
/** Type of the revival in the request to the server. */
const REVIVAL_WHEN_STUCK = 9;

/** Dialog for a character who is stuck. He is revived in the safe zone. */
export class PlayerMoveBugDlg extends BaseDialog {
  override kind = 'popup' as const;
  override closesOutside = true;
  private readonly btnSolve = make(Button, {
    name: 'btnSolve',
    text: 'Fix stuck',
    look: 'primary',
    style: { width: 320 },
    onTap: () => this.reqSolveMoveBug(),
  });

  view = () => (
    <Popup title="Fix Stuck" onClose={this.onClickCloseBtn}>
      <RichText look="popup" align="center" text={HELP_TEXT} />
      <Label look="caption" align="center" color={textColor.vellum.muted} text={WARNING_TEXT} wrap />
      {this.btnSolve}
    </Popup>
  );

  private reqSolveMoveBug(): void {
    if (ThingManager.instance.getThing(GlobalData.selfId)?.IsCombat) {
      MsgManager.showErrorText(LanguageConst.fightingBan);
      return;
    }
    sendRequest(this.btnSolve, MsgId.C2S_22, { type: REVIVAL_WHEN_STUCK }, () => this.onClickCloseBtn());
  }
}
