/*
 * Connects the hunting spots to the rest of the program: registers a factory for their dialog, and
 * a world service that returns the recommended monster's id.
 */
import { provideServices } from '../../core/declare-services';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { worldServices } from '../../world/services';
import { TuiJianGuajiDlg } from './tui-jian-guaji-dlg';
import { TuijianGuajiManager } from './tuijian-guaji-manager';

dialogs.add(DialogName.TuiJianGuaJi, () => new TuiJianGuajiDlg());
// The player's strength is read on each call, so the answer follows his current attributes.
provideServices(worldServices, { recommendedMonster: () => TuijianGuajiManager.getTuijianMonster()?.monsterId ?? '' });
