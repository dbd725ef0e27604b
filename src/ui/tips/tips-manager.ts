import type { Node } from '../../engine/node';
import { DialogName } from '../dialogs/dialog-name';
import { LayerManager } from '../dialogs/layer-manager';
import type { TipsSource } from './base-tips';
import type { TipsViewType } from './tips-const';

export interface TipsRequest extends TipsSource {
  viewType?: TipsViewType;
  /** Node beside which the tip stands. Default: where the player has pressed last. */
  target?: Node;
}

export class TipsManager {
  static showTipsDlg(request: TipsRequest): void {
    LayerManager.instance?.showDlg(DialogName.TipsDlg, request);
  }
}
