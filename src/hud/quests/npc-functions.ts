import { GlobalData } from '../../core/record/global-data';
import { MsgId } from '../../net/message-proto';
import { queryServer } from '../../net/query-server';
import { unboundSender } from '../../net/send-request';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { MsgManager } from '../../ui/messages/msg-manager';
import { unlockTable } from '../unlocking/unlock-table';

/** Type of the room with a training dummy, and its map. */
const DUMMY_ROOM_TYPE = 5;
const DUMMY_MAP = 'fxlc1001';

/** Runs what the player has chosen among the offers of an NPC. */
export function runNpcFunction([word, name, params]: readonly unknown[]): void {
  if (word === 'open' && name) LayerManager.showDlgById(name as DialogName, params);
  else if (word === 'openXunLian') openDummyRoom();
}

/** Requests a private room with a training dummy. */
export function openDummyRoom(): void {
  const row = unlockTable.get('so_muzhuang');
  if (row && row.openPars[0]! > GlobalData.playerData.level) {
    MsgManager.showErrorText(row.foretellDes2);
    return;
  }
  queryServer(unboundSender, MsgId.C2S_1071, { it: DUMMY_ROOM_TYPE }, (room) => {
    const roomData = { ...room, mapId: DUMMY_MAP };
    LayerManager.showDlgById(DialogName.FubenRoomDlg, { viewType: 1, roomData, isMuZhuang: true });
  });
}
