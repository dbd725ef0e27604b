import { DialogName } from '../../../ui/dialogs/dialog-name';
import { samples } from '../../../ui/dialogs/samples';
import { sampleLook } from '../../../ui/model/sample-look';
import { ActType, ON_NEW_SERVER } from './return-activity-manager';

const neighbour = (race: number, vocation: number) => ({
  serId: '3',
  count: 2,
  qian: 64,
  curTouxinag: sampleLook(race, vocation).touxiangId,
});

samples.add(DialogName.ReturnActivityDlg, () => [ActType.HOMECOMING, ActType.HERITAGE]);
samples.add(DialogName.ReturnActivitySelectDlg, () => [ON_NEW_SERVER, 2]);
samples.add(DialogName.ReturnActivityConfirmDlg, () => [{ msg: 'Begin afresh?', okFun() {} }]);
samples.add(DialogName.ReturnActivityGuildRoleDlg, () => [
  [
    { ...neighbour(3, 1), name: 's3.Odis', lv: 55, zhanli: 57_300 },
    { ...neighbour(2, 2), name: 's3.Penna', lv: 41, zhanli: 21_840 },
  ],
]);
