import { COST_MONEY_TYPE } from '../../core/constants/codes';
import { DialogName } from '../dialogs/dialog-name';
import { samples } from '../dialogs/samples';

/** Text with as many lines as the longest rules of the game, so that it scrolls. */
const longRules = [
  'The barrow opens at dusk, and closes at ten.',
  'Whoever is inside by ten may end his fight.',
  'Up to five go in together.',
  'The leader opens the door, and pays for it.',
  'Companions count as much as friends.',
  'They eat less.',
  'Guards fall in any order.',
  'Each one wakes the next.',
  'A bell rings before the king rises.',
  'Step out of the red, whoever you are.',
  'Fallen heroes get up at the entrance.',
  'Their boots stay on.',
  'Each boss has a chest for everybody.',
  'It opens once a day, and once more with a key.',
  'What you can wear comes first.',
  'What nobody wants goes to the smith.',
  'Whoever leaves early finds his chest in the mail.',
  'Lanterns belong to the house.',
  'So do the bones.',
  'Keep your voice down on the stairs.',
  'The last one shuts the door.',
  'Thank you for your visit.',
];

const sampleGear = [
  ...['E0010001', 'E0010002', 'E0010003', 'E0010004', 'E0010005', 'E0010006', 'E0010007', 'E0030001'],
  ...['E0030002', 'E0030003', 'E0030004', 'E0030005', 'E0030006', 'F0010001', 'F0010002', 'F0010003'],
];
const sampleChoice = (options = {}) => ({ list: sampleGear.map((tempId) => ({ tempId })), onOk: () => {}, ...options });

samples.add(DialogName.CommonPopDlg, () => [
  { msg: 'Summon a rune for 100 diamonds?', params: { currency: 1, purse: 'gold', check: 'FUWEN_GOLD' } },
  { msg: 'Kick out Corin?', params: { delayTime: 3 } },
  { msg: 'The barrow is closed.', params: { buttonNum: 1 } },
]);
samples.add(DialogName.CommonPopDlg2, () => [
  { msg: 'Reset all talents?', params: { cost: { tempId: `${COST_MONEY_TYPE.GOLD_B}`, count: 100 } } },
]);
samples.add(DialogName.OtherPopDlg, () => [{ msg: 'Go to Moonwatch?' }]);
samples.add(DialogName.XiYouFuHuoPopDlg, () => [{ msg: 'The Barrow King is back.' }]);
samples.add(DialogName.RuleDlg, () => [
  { title: 'Tip:', msg: 'Guards fall in any order.\nEach one wakes the next.' },
  { title: 'The Silent Barrow', msg: longRules.join('\n') },
]);
samples.add(DialogName.SelectionDlg, () => [sampleChoice()]);
samples.add(DialogName.SelectionHuanDlg, () => [sampleChoice({ most: 1 })]);
