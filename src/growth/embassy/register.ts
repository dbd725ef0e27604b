/*
 * Connects the embassies with the rest of the program when it is imported: dialogs, server
 * messages, the service that names the current embassy, and the red dot. The calls only store
 * callbacks, so all the values are read later, when they are needed.
 */
import { provideServices } from '../../core/declare-services';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { NET_ATT } from '../../core/record/net-att';
import { itemServices } from '../../items/services';
import { MsgId } from '../../net/message-proto';
import { messages } from '../../net/messages';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { featureDots } from '../../ui/dialogs/features';
import { redDots } from '../../ui/red-dots/red-dots';
import { RedPointId } from '../../ui/red-dots/red-point-id';
import { DaShiGuanDlg } from './da-shi-guan-dlg';
import { DaShiGuanUpLvDlg } from './da-shi-guan-up-lv-dlg';
import { canRaiseEmbassy, setEmbassyPoints } from './embassies';

dialogs.add(DialogName.DaShiGuanDlg, () => new DaShiGuanDlg());
dialogs.add(DialogName.DaShiGuanUpLvDlg, () => new DaShiGuanUpLvDlg());
// A function and not the value, because `curId` changes with each embassy that is opened.
provideServices(itemServices, { embassy: () => DaShiGuanUpLvDlg.curId });
messages.add(MsgId.S2C_480, 'embassy', ({ it }) => setEmbassyPoints(it));
// Stores nothing; it only makes the listeners of the event draw and check again.
messages.add(MsgId.S2C_4, 'embassy', () => EventCenter.instance.emit(EventType.DA_SHI_GUAN_UPLV));

const EMBASSY_FEATURE_ID = 'so_dashiguan';
redDots.add('checkDaShiGuanRed', {
  ids: [RedPointId.dashiguan],
  gate: EMBASSY_FEATURE_ID,
  on: [EventType.DA_SHI_GUAN_UPLV, EventType.ITEM_CHANGE],
  attributes: [NET_ATT.net_lv],
  // One embassy that is ready is enough for the dot. `some` also passes index and array, which
  // `canRaiseEmbassy` ignores.
  check: () => ['1', '2', '3'].some(canRaiseEmbassy),
});
featureDots.add(EMBASSY_FEATURE_ID, [RedPointId.dashiguan]);
