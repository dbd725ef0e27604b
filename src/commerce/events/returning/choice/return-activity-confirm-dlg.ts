import { CommonPopDlg } from '../../../../ui/popups/common-pop-dlg';
import type { PopRequest } from '../../../../ui/popups/pop-manager';

/** Seconds in which somebody can think about what he can't undo. */
const PAUSE = 3;

export class ReturnActivityConfirmDlg extends CommonPopDlg {
  override refresh({ msg, okFun }: PopRequest = { msg: '' }): void {
    super.refresh({ msg, okFun, params: { delayTime: PAUSE } });
  }
}
