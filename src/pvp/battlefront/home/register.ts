/*
 * Registers a factory for the main page as a side effect of being imported.
 */
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { dialogs } from '../../../ui/dialogs/dialogs';
import { BattlefrontMainView } from './battlefront-main-view';

dialogs.add(DialogName.BattlefrontMainView, () => new BattlefrontMainView());
