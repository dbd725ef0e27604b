/*
 * Registers a result dialog for each arena and opens it when the server sends a result.
 */
import { messages } from '../../../net/messages';
import { dialogs } from '../../../ui/dialogs/dialogs';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { ArenaPkManager } from '../../fights/arena-pk-manager';
import { arenas } from '../arenas';
import { summarizeFight } from '../fight-summary';
import { ArenaResultDlg } from './arena-result-dlg';

for (const arena of arenas) {
  const { result } = arena.dialogs;
  dialogs.add(result, () => new ArenaResultDlg(arena));
  messages.add(arena.answers.result, 'ArenaResultDlg', (body) => {
    // Cleared even for a result that is then ignored, since the replay is over either way. In that
    // case no dialog's preClose runs, so the handler closes the fight itself.
    arena.state().huifangId = '';
    // Ignores results without fighters, which can't be shown.
    if (summarizeFight(body).own.fighters.length) LayerManager.showDlgById(result, body);
    else ArenaPkManager.getInstance().closeFight();
  });
}
