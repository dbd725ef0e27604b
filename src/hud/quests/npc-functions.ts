import { GlobalData } from '../../core/record/global-data';
import { anybody } from '../../net/ask';
import { look } from '../../net/look';
import { MsgId } from '../../net/message-proto';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { MsgManager } from '../../ui/messages/msg-manager';
import { unlockTable } from '../unlocking/unlock-table';

/** A room with a dummy, and its map. */
const DUMMY = 5;
const DUMMY_MAP = 'fxlc1001';

/** Does what the player has chosen of that which somebody offers. */
export function runNpcFunction([word, name, params]: readonly unknown[]): void {
  if (word === 'open' && name) LayerManager.showDlgById(name as DialogName, params);
  else if (word === 'openXunLian') openDummy();
}

/** Asks for a room of his own with a dummy in it. */
export function openDummy(): void {
  const row = unlockTable.get('so_muzhuang');
  if (row && row.openPars[0]! > GlobalData.playerData.level) {
    MsgManager.showErrorText(row.foretellDes2);
    return;
  }
  look(anybody, MsgId.C2S_1071, { it: DUMMY }, (room) => {
    const roomData = { ...room, mapId: DUMMY_MAP };
    LayerManager.showDlgById(DialogName.FubenRoomDlg, { viewType: 1, roomData, isMuZhuang: true });
  });
}
