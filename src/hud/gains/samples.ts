import { DialogName } from '../../ui/dialogs/dialog-name';
import { samples } from '../../ui/dialogs/samples';
import { gatherableTable } from '../../world/things/tables';

/** Seconds: long enough to be looked at. */
const TIME = 20;

type Gatherable = ReturnType<typeof gatherableTable.all>[number];
const gathered = (isMeant: (one: Gatherable) => boolean) => () => {
  const target = gatherableTable.all().find(isMeant);
  return [target && { targetId: '', target, time: TIME }];
};

samples.add(
  DialogName.CollectDlg,
  gathered(({ itemId }) => !!itemId),
);
samples.add(
  DialogName.BattleCollectDlg,
  gathered(({ resId }) => resId === 'qizi_hong'),
);
