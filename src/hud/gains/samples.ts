import { DialogName } from '../../ui/dialogs/dialog-name';
import { samples } from '../../ui/dialogs/samples';
import { gatherableTable } from '../../world/things/tables';

/** Seconds: long enough to be looked at. */
const TIME = 20;

const gathered = () => {
  const target = gatherableTable.all().find(({ itemId }) => itemId);
  return [target && { targetId: '', target, time: TIME }];
};

samples.add(DialogName.CollectDlg, gathered);
samples.add(DialogName.BattleCollectDlg, gathered);
