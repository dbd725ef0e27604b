/*
 * Registers sample arguments for two reward dialogs, built without randomness so that they look
 * the same each time.
 */
import { DialogName } from '../dialogs/dialog-name';
import { samples } from '../dialogs/samples';
import { monsterDropTable } from './show-monster-drop-dlg';

const sampleIds = [
  ...['I0010001', 'I0020005', 'I0030002', 'E0010005', 'I0030004', 'I0010004', 'E0010007', 'I0010002', 'I0020003'],
  ...['I0030001', 'I0020004', 'I0010011', 'I0020006', 'I0030003', 'I0010012', 'I0020010', 'I0030005', 'I0010003'],
  ...['I0020030', 'I0030006', 'I0010013', 'I0020034', 'I0020035'],
];

const isGear = (tempId: string): boolean => tempId.startsWith('E');

/** Returns `count` items of the kind that players find. Gear comes one by one. */
export const sampleItems = (count: number) =>
  Array.from({ length: count }, (_, i) => {
    const tempId = sampleIds[i % sampleIds.length]!;
    // For other items the number runs from 1 to 20: index 4 gives 1 + 28 % 20 = 9. Index 3 is
    // gear, so it stays at 1.
    return { tempId, count: isGear(tempId) ? 1 : 1 + ((i * 7) % 20) };
  });

samples.add(DialogName.ShowReward, () => [sampleItems(3), sampleItems(23)]);
// Passes the row's own array, by which the dialog finds the monster's name. Without that row the
// argument is undefined, and the dialog shows an empty list.
samples.add(DialogName.ShowMonsterDropDlg, () => [monsterDropTable.get('M300001')?.rewards]);
