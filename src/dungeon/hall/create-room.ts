import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { MsgManager } from '../../ui/messages/msg-manager';
import { whileFree } from '../../ui/messages/while-free';
import { FubenManager } from '../rooms/fuben-manager';
import { allRooms } from '../rooms/room-kinds';
import type { FubenRow } from '../tables';
import { PlaceKind } from './offers';

const { FubenCreateRoomDlg, FubenCreateRoom1Dlg, FubenCreateRoom2Dlg, TeamFubenCreateRoomDlg } = DialogName;
const forms: Readonly<Record<number, DialogName>> = {
  [PlaceKind.HEROIC]: FubenCreateRoom1Dlg,
  [PlaceKind.REALM]: FubenCreateRoom2Dlg,
};

const formFor = ({ mainType, isShow }: FubenRow): DialogName =>
  mainType ? TeamFubenCreateRoomDlg : (forms[isShow] ?? FubenCreateRoomDlg);

/** Opens the form for a new room. Whoever is looking for one has to end that first. */
export function createRoom(row: FubenRow): void {
  if (allRooms().some(({ match }) => match)) MsgManager.showText('Cannot Form team while matchmaking');
  else whileFree(() => LayerManager.showDlgById(formFor(row), row));
  // The form has read it by now. If it couldn't open, it won't do so by itself on a later visit.
  FubenManager.jiheyuanzhengMapId = '';
}
