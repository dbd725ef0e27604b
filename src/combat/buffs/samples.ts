import { GlobalData } from '../../core/record/global-data';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { samples } from '../../ui/dialogs/samples';
import { BuffManager } from './buff-manager';

const lasting = (tId: string, seconds: number, layer = 1) => ({
  tId,
  type: 0,
  uuid: tId,
  layer,
  letfTime: seconds * 1000,
  releaserId: GlobalData.selfId,
  skillUUID: '',
});

samples.add(DialogName.BuffDlg, () => {
  BuffManager.resumeBuff(GlobalData.selfId, [lasting('iron_hide', 8), lasting('poisoned', 90, 3)] as never);
  return [GlobalData.selfId];
});
