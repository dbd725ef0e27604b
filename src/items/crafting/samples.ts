/*
 * Provides two sample parameters for the target dialog: one without a chosen recipe, one with.
 */
import { DialogName } from '../../ui/dialogs/dialog-name';
import { samples } from '../../ui/dialogs/samples';
import type { RecipeChoice } from './he-cheng-target-dlg';

samples.add(DialogName.HeChengTargetDlg, (): RecipeChoice[] => [
  { callback: () => {} },
  { callback: () => {}, chosen: 'I0010001' },
]);
