import { messages } from '../../../net/messages';
import { dialogs } from '../../../ui/dialogs/dialogs';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { ArenaPkManager } from '../../fights/arena-pk-manager';
import { arenas } from '../arenas';
import { foughtOf } from '../fought';
import { ArenaResultDlg } from './arena-result-dlg';

for (const arena of arenas) {
  const { result } = arena.dialogs;
  dialogs.add(result, () => new ArenaResultDlg(arena));
  messages.add(arena.answers.result, 'ArenaResultDlg', (body) => {
    arena.state().huifangId = '';
    // Without anybody who has fought there is nothing to show.
    if (foughtOf(body).own.fighters.length) LayerManager.showDlgById(result, body);
    else ArenaPkManager.getInstance().close();
  });
}
