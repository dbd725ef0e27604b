import { EventType } from '../../core/events/event-type';
import { MsgId } from '../../net/message-proto';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { redDots } from '../../ui/red-dots/red-dots';
import { RedPointId } from '../../ui/red-dots/red-point-id';
import { FubenManager } from '../rooms/fuben-manager';
import { FubenDropsDlg } from './fuben-drops-dlg';

dialogs.add(DialogName.FubenDropsDlg, () => new FubenDropsDlg());

redDots.add('checkFubenFirstKill', {
  ids: [RedPointId.fubenFirstKill],
  gate: 'so_fuben',
  on: [MsgId.S2C_4, EventType.FUBEN_BOSSINFO_UP],
  check: () => FubenManager.setFubenRed(),
});
