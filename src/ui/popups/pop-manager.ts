import { Singleton } from '../../core/start/singleton';
import { DialogName } from '../dialogs/dialog-name';
import { LayerManager } from '../dialogs/layer-manager';

/** Asks the player, and shows panels of rules and rewards. */
export class PopManager extends Singleton {
  static showRule(text: string, title = 'Tip:'): void {
    LayerManager.instance?.showOrHideDlg(DialogName.RuleDlg, { msg: text, title });
  }
}
