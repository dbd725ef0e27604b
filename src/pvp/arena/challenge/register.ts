import { messages } from '../../../net/messages';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { dialogs } from '../../../ui/dialogs/dialogs';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { arenas } from '../arenas';
import { ArenaBuyCountDlg } from './arena-buy-count-dlg';
import { ArenaFightDlg } from './arena-fight-dlg';

dialogs.add(DialogName.ArenaBuyCountDlg, () => new ArenaBuyCountDlg());

for (const arena of arenas) {
  const { challenge } = arena.dialogs;
  dialogs.add(challenge, () => new ArenaFightDlg(arena));
  // Closes the dialog when both sides of the fight have arrived: the fight opens then.
  messages.add(arena.answers.sides, 'ArenaFightDlg', () => LayerManager.instance?.closeDlg(challenge));
}
