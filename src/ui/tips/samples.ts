/*
 * Offers two sample requests for the tip dialog: a plain text and a gift tip filled by
 * sampleItems.
 */
import { DialogName } from '../dialogs/dialog-name';
import { samples } from '../dialogs/samples';
import { sampleItems } from '../rewards/samples';
import { TipsViewType } from './tips-const';

samples.add(DialogName.TipsDlg, () => [
  { tipsData: 'Haste makes you strike and cast faster.' },
  { viewType: TipsViewType.Gift, tipsData: { items: sampleItems(3) } },
]);
