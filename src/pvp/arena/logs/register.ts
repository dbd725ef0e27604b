/*
 * Registers a log dialog for each arena. When the server grants a replay, its handler stores the
 * id and closes that arena's log.
 */
import { messages } from '../../../net/messages';
import { dialogs } from '../../../ui/dialogs/dialogs';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { arenas } from '../arenas';
import { ArenaRiZhiDlg } from './arena-ri-zhi-dlg';

for (const arena of arenas) {
  const { log } = arena.dialogs;
  dialogs.add(log, () => new ArenaRiZhiDlg(arena));
  messages.add(arena.answers.replay, 'ArenaRiZhiDlg', ({ str }) => {
    arena.state().huifangId = str;
    LayerManager.instance?.closeDlg(log);
  });
}
