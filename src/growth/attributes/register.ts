import { answer } from '../../core/questions';
import { hudServices } from '../../hud/services';
import { itemServices } from '../../items/services';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { AttrDlg } from './attr-dlg';
import { getPingfen, getRecommendPingfen, PingfenType } from './zhandou-pingfen-manager';

dialogs.add(DialogName.AttrDlg, () => new AttrDlg());

answer(itemServices, { getPingfen, getRecommendPingfen });
answer(hudServices, {
  scoreOf: (kind) => ({ now: getPingfen(PingfenType[kind]), recommended: getRecommendPingfen(PingfenType[kind]) }),
});
