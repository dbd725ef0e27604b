/*
 * Supplies sample arguments for the two gathering dialogs, taken from the first row of the table
 * that fits each one.
 */
import { DialogName } from '../../ui/dialogs/dialog-name';
import { samples } from '../../ui/dialogs/samples';
import { gatherableTable } from '../../world/things/tables';

/** Seconds for which the sample gathers: long enough to look at the dialog. */
const GATHERING_SECONDS = 20;

type Gatherable = ReturnType<typeof gatherableTable.all>[number];
const sampleGathering = (isMeant: (one: Gatherable) => boolean) => () => {
  const target = gatherableTable.all().find(isMeant);
  // Without a matching row the list holds undefined in place of the dialog's argument.
  return [target && { targetId: '', target, time: GATHERING_SECONDS }];
};

samples.add(
  DialogName.CollectDlg,
  sampleGathering(({ itemId }) => !!itemId),
);
samples.add(
  DialogName.BattleCollectDlg,
  sampleGathering(({ resId }) => resId === 'qizi_hong'),
);
