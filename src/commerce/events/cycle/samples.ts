import { DialogName } from '../../../ui/dialogs/dialog-name';
import { samples } from '../../../ui/dialogs/samples';
import { pages } from './pages';

/** Each of its tabs, and the game. */
samples.add(DialogName.XunHuanDlg, () => [...pages.keys(), pages.length]);
