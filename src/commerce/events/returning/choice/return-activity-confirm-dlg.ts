import { CommonPopDlg } from '../../../../ui/popups/common-pop-dlg';
import type { PopRequest } from '../../../../ui/popups/pop-manager';

/** Seconds until the player can confirm a choice that can't be undone. */
const CONFIRM_DELAY_SECONDS = 3;

export class ReturnActivityConfirmDlg extends CommonPopDlg {
  override refresh({ msg, okFun }: PopRequest = { msg: '' }): void {
    super.refresh({ msg, okFun, params: { delayTime: CONFIRM_DELAY_SECONDS } });
  }
}
