import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { LanguageConst } from '../../core/texts/language-const';
import { MsgId } from '../../net/message-proto';
import { messages } from '../../net/messages';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { MsgManager } from '../../ui/messages/msg-manager';
import { redDots } from '../../ui/red-dots/red-dots';
import { RedPointId } from '../../ui/red-dots/red-point-id';
import { BaoKuDlg } from './bao-ku-dlg';
import { BaoKuRewardDlg } from './bao-ku-reward-dlg';
import { allChests, chestKinds, heldOf, keepCount, keepScore, milestoneOf } from './chests';
import { ChooseEquipDlg } from './choose-equip-dlg';
import { HuozhanDlg } from './huozhan-dlg';
import { BankDlg, CangkuDlg } from './stores';
import './icons';

dialogs.add(DialogName.CangkuDlg, () => new CangkuDlg());
dialogs.add(DialogName.BankDlg, () => new BankDlg());
dialogs.add(DialogName.BaoKuDlg, () => new BaoKuDlg());
dialogs.add(DialogName.BaoKuReward, () => new BaoKuRewardDlg());
dialogs.add(DialogName.HuozhanDlg, () => new HuozhanDlg());
dialogs.add(DialogName.ChooseEquipDlg, () => new ChooseEquipDlg());

const { instance: events } = EventCenter;

messages.add(MsgId.S2C_102, 'vault', (answer) => {
  const isFound = answer.count > heldOf(answer.id);
  keepCount(answer);
  const chest = allChests()
    .flat()
    .find(({ id }) => id === answer.id);
  if (isFound && chest) MsgManager.addMsgLog(`${LanguageConst.getitem}${chest.name} (vault)`);
  events.emit(EventType.BOX_NUM_CHANGE);
});
messages.add(MsgId.S2C_101, 'vault', (score) => {
  keepScore(score);
  events.emit(EventType.JIFEN_CHANGE);
});
// After a lost connection the record comes anew.
messages.add(MsgId.S2C_4, 'vault', () => {
  events.emit(EventType.BOX_NUM_CHANGE);
  events.emit(EventType.JIFEN_CHANGE);
});

redDots.add('checkBaoxiang', {
  ids: [RedPointId.baoxiang_0, RedPointId.baoxiang_1, RedPointId.baoxiang_2, RedPointId.baoxiangJF],
  group: RedPointId.baoxiang,
  on: [EventType.BOX_NUM_CHANGE, EventType.JIFEN_CHANGE],
  check: () => [
    ...chestKinds.map((_, kind) => BaoKuDlg.checkBaoXiangByType(kind)),
    chestKinds.some((_, kind) => milestoneOf(kind)?.isClaimable),
  ],
});
