import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { MsgManager } from '../../ui/messages/msg-manager';
import { runUnlessAfk } from '../../ui/messages/run-unless-afk';
import { FubenManager } from '../rooms/fuben-manager';
import { allRooms } from '../rooms/room-kinds';
import type { FubenRow } from '../tables';
import { DungeonKind } from './offers';

const { FubenCreateRoomDlg, FubenCreateRoom1Dlg, FubenCreateRoom2Dlg, TeamFubenCreateRoomDlg } = DialogName;
const roomFormDialogs: Readonly<Record<number, DialogName>> = {
  [DungeonKind.HEROIC]: FubenCreateRoom1Dlg,
  [DungeonKind.REALM]: FubenCreateRoom2Dlg,
};

const roomFormDialogFor = ({ mainType, isShow }: FubenRow): DialogName =>
  mainType ? TeamFubenCreateRoomDlg : (roomFormDialogs[isShow] ?? FubenCreateRoomDlg);

/** Opens the form for a new room. The player has to stop matchmaking first. */
export function createRoom(row: FubenRow): void {
  if (allRooms().some(({ match }) => match)) MsgManager.showText('Cannot Form team while matchmaking');
  else runUnlessAfk(() => LayerManager.showDlgById(roomFormDialogFor(row), row));
  // The form has read the id by now. Without the reset it would open by itself on the next visit to the hall.
  FubenManager.jiheyuanzhengMapId = '';
}
