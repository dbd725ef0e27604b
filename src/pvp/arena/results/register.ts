import { messages } from '../../../net/messages';
import { dialogs } from '../../../ui/dialogs/dialogs';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { arenas } from '../arenas';
import { ArenaResultDlg } from './arena-result-dlg';

for (const arena of arenas) {
  const { result } = arena.dialogs;
  dialogs.add(result, () => new ArenaResultDlg(arena));
  messages.add(arena.answers.result, 'ArenaResultDlg', (body) => {
    arena.state().huifangId = '';
    LayerManager.showDlgById(result, body);
  });
}
