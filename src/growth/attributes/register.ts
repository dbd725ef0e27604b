/*
 * Registers the attribute dialog under its name and supplies the HUD with scores, each paired with
 * the score recommended at the player's level.
 */
import { provideServices } from '../../core/declare-services';
import { hudServices } from '../../hud/services';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { AttrDlg } from './attr-dlg';
import { getPingfen, getRecommendPingfen } from './zhandou-pingfen-manager';

dialogs.add(DialogName.AttrDlg, () => new AttrDlg());

provideServices(hudServices, {
  scoreOf: (kind) => ({ now: getPingfen(kind), recommended: getRecommendPingfen(kind) }),
});
