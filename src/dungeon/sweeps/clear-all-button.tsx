import type { Node } from '../../engine/node';
import { MsgId } from '../../net/message-proto';
import { sendRequest } from '../../net/send-request';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { Row } from '../../ui/kit/box';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { RedPointManager } from '../../ui/red-dots/red-point-manager';
import './icons';
import { Sweeps } from './sweeps';

/** Button in the corner of a dungeon's picture that sweeps all dungeons whose sweep is free. */
export class ClearAllButton extends Row {
  constructor(node?: Node) {
    super(node);
    this.name = 'button_qingjiao';
    this.skin = 'toast';
    this.style = { position: 'absolute', left: 14, top: 82, height: 56, gap: 8, paddingHorizontal: 16 };
    this.append([<Icon icon="sweep" size={36} />, <Label look="caption" color="#FFF6E0" text="Clear all" />]);
    this.onTap = () =>
      sendRequest(this, MsgId.C2S_337, {}, (result) => {
        LayerManager.showDlgById(DialogName.FubenQingJiaoAllDlg, result);
        // Requests the new state: the dungeons are swept even if the player doesn't claim the rewards.
        Sweeps.requestSweeps();
      });
    RedPointManager.showOrHideRed(this, true);
  }
}
