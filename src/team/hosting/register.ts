import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { startup } from '../../core/start/main-manager';
import { inquiries } from '../../net/inquiries';
import { MsgId } from '../../net/message-proto';
import { messages } from '../../net/messages';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { mainParts } from '../../ui/main-screen/main-parts';
import { redDots } from '../../ui/red-dots/red-dots';
import { RedPointId } from '../../ui/red-dots/red-point-id';
import { AIManager } from './ai-manager';
import { HostedPlate } from './hosted-plate';
import { TuoGuanAddTimeDlg } from './tuo-guan-add-time-dlg';
import { TuoGuanBagDlg } from './tuo-guan-bag-dlg';
import { TuoGuanGuaJiDlg } from './tuo-guan-gua-ji-dlg';
import { TuoGuanInfoDlg } from './tuo-guan-info-dlg';

const manager = () => AIManager.getInstance();

startup.add('AIManager', { on: 'ENTER_GAME', step: 20, start: manager });
inquiries.add('AIManager', { on: [EventType.DAY_UPDATE], ask: () => manager().requestAll() });

messages.add(MsgId.S2C_402, 'AIManager', (state) => manager().handleAfkState(state));
messages.add(MsgId.S2C_404, 'AIManager', (info) => manager().handleInfo(info));
messages.add(MsgId.S2C_406, 'AIManager', (log) => manager().handleLog(log));
messages.add(MsgId.S2C_407, 'AIManager', (statistics) => manager().handleStatistics(statistics));
messages.add(MsgId.S2C_410, 'AIManager', (tasks) => manager().handleTasks(tasks));
messages.add(MsgId.S2C_411, 'AIManager', (task) => manager().handleTask(task));
messages.add(MsgId.S2C_412, 'AIManager', (claim) => manager().handleClaim(claim));

dialogs.add(DialogName.TuoGuanGuaJi, () => new TuoGuanGuaJiDlg());
dialogs.add(DialogName.TuoGuanInfo, () => new TuoGuanInfoDlg());
dialogs.add(DialogName.TuoGuanAddTimeDlg, () => new TuoGuanAddTimeDlg());
dialogs.add(DialogName.TuoGuanBagDlg, () => new TuoGuanBagDlg());

mainParts.add('HostedPlate', { area: 'skills', order: 30, create: () => new HostedPlate() });

redDots.add('checkTuoGuan', {
  ids: [RedPointId.tuoguan_addTime],
  gate: 'so_tuoguan',
  on: [EventType.TUOGUAN_ADDTIME_BTN, EventType.TUOGUAN_DATA],
  // No red dot during AFK hunting, as the time can't be extended then.
  check: () => !GlobalData.playerData.isAfk && GlobalData.playerData.tgAddTimeRed,
});
redDots.add('checkTuoGuanBag', {
  ids: [RedPointId.tuoguanBag],
  gate: 'so_tuoguan',
  on: [EventType.ITEM_CHANGE, EventType.TUOGUAN_DATA, EventType.TUOGUAN_LOGTJ],
  check: () => manager().canClaim,
});
