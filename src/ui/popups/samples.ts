import { DialogName } from '../dialogs/dialog-name';
import { samples } from '../dialogs/samples';
import { things } from '../rewards/samples';

const chooses = (options = {}) => ({ list: things(23), onOk: () => {}, ...options });

samples.add(DialogName.CommonPopDlg, () => [
  { msg: 'Kick out Corin?', params: { delayTime: 3, currency: 1 } },
  { msg: 'The barrow is closed.', params: { buttonNum: 1 } },
]);
samples.add(DialogName.CommonPopDlg2, () => [{ msg: 'Reset all talents?', params: { cost: things(1)[0] } }]);
samples.add(DialogName.OtherPopDlg, () => [{ msg: 'Go to Moonwatch?' }]);
samples.add(DialogName.XiYouFuHuoPopDlg, () => [{ msg: 'The Barrow King is back.' }]);
samples.add(DialogName.RuleDlg, () => [
  { title: 'Tip:', msg: 'Guards fall in any order.\nEach one wakes the next.' },
  { title: 'The Silent Barrow', msg: 'Whoever is inside by ten may end his fight.\n'.repeat(40) },
]);
samples.add(DialogName.SelectionDlg, () => [chooses()]);
samples.add(DialogName.SelectionHuanDlg, () => [chooses()]);
