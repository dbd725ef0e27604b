/*
 * Registers the same view under two dialog names, once for each arena; importing the module is
 * enough, and a view is created only when its factory is called.
 */
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { dialogs } from '../../../ui/dialogs/dialogs';
import { arenas } from '../arenas';
import { ArenaThisSeverView } from './arena-this-sever-view';

const [local, cross] = arenas;

dialogs.add(DialogName.ArenaThisSeverView, () => new ArenaThisSeverView(local));
dialogs.add(DialogName.ArenaCrossServerView, () => new ArenaThisSeverView(cross));
