import { MsgId } from '../../../net/message-proto';
import { pretendAnswer } from '../../../net/pretend';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { samples } from '../../../ui/dialogs/samples';
import { sampleLook } from '../../../ui/model/sample-look';
import { FRESH_START_QUESTION } from './choice/return-activity-select-sever-dlg';
import { NEW_SERVER_CHOICE, ReturnEventType } from './return-activity-manager';

const sampleCharacter = (race: number, vocation: number) => ({
  serId: '3',
  count: 2,
  qian: 64,
  curTouxinag: sampleLook(race, vocation).touxiangId,
});

samples.add(DialogName.ReturnActivityDlg, () => {
  pretendAnswer(MsgId.C2S_1349, { it1: 96, it2: 328, it3: 64 });
  return [ReturnEventType.HOMECOMING, ReturnEventType.HERITAGE];
});
samples.add(DialogName.ReturnActivitySelectDlg, () => [NEW_SERVER_CHOICE, 2]);
samples.add(DialogName.ReturnActivityConfirmDlg, () => [{ msg: FRESH_START_QUESTION, okFun() {} }]);
const neighbours = () => [
  { ...sampleCharacter(3, 1), name: 's3.Odis', lv: 55, zhanli: 57_300 },
  { ...sampleCharacter(2, 2), name: 's3.Penna', lv: 41, zhanli: 21_840 },
];
samples.add(DialogName.ReturnActivityGuildRoleDlg, () => [neighbours()]);
samples.add(DialogName.ReturnActivitySelectSeverDlg, () => {
  const other = { ...sampleCharacter(6, 4), serId: '17', count: 1, qian: 12, name: 's17.Hale', lv: 33, zhanli: 12_100 };
  pretendAnswer(MsgId.C2S_1346, { oldPlayerInfo: [...neighbours(), other] });
  return [undefined];
});
