/*
 * Connects the adventure guide to the game as soon as it is imported: it registers the start of
 * the manager, the dialog and a button of the main screen.
 */
import { EventType } from '../../core/events/event-type';
import { startup } from '../../core/start/main-manager';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { mainButtons } from '../../ui/main-screen/main-buttons';
import { MaoXianDlg } from './mao-xian-dlg';
import { MaoXianManger } from './mao-xian-manger';

// Starts the manager without waiting for the dialog, so that progress sent earlier is stored.
startup.add('MaoXianManger', { on: 'INIT_MANAGER', step: 17, start: () => MaoXianManger.getInstance() });
dialogs.add(DialogName.MaoXianDlg, () => new MaoXianDlg());

mainButtons.add('nodeMaoXian', {
  order: 110,
  icon: 'map',
  text: 'Guide',
  system: 'so_maoxianzhinan',
  dialog: DialogName.MaoXianDlg,
  asks: [EventType.MAOXIANINFO_UP],
  isShown: () => MaoXianManger.getInstance().isShowMainUIBtn(),
  dots() {
    const manager = MaoXianManger.getInstance();
    // `isShowRedPoint` is a stored flag, so it must be recomputed before it is read.
    manager.onUpdateRed();
    return manager.isShowRedPoint;
  },
});
