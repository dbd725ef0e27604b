/*
 * Registers the town as a factory, so importing this builds no view.
 */
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { MainCity } from './main-city';

dialogs.add(DialogName.City, () => new MainCity());
