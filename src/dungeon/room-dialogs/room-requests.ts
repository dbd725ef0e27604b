import { GlobalData } from '../../core/record/global-data';
import type { Component } from '../../engine/component';
import { anybody, ask } from '../../net/ask';
import { MsgId, type RequestBody, type RequestId } from '../../net/message-proto';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { MsgManager } from '../../ui/messages/msg-manager';
import { type Room, type RoomIds, roomsFor } from '../rooms/room-kinds';
import { fubenTable } from '../tables';
import type { PasswordQuestion } from './fuben-pwd-dlg';
import { hasPower } from './power-term';

/** He is out of his room, or all are asked whether they are ready. */
export const partings: readonly number[] = [MsgId.S2C_308, MsgId.S2C_309, MsgId.S2C_797, MsgId.S2C_708, MsgId.S2C_709];

type Request = (button: Component, room: Room, done?: () => void) => void;
/** What a raid wants to know besides: 1 for a seat among those who support the others. */
type Seat = Pick<RequestBody<704>, 'iszhuzhan'>;

/** With what the rooms for that map are spoken of. */
export const idsOf = ({ mapId }: Pick<Room, 'mapId'>): RoomIds => roomsFor(mapId)!.ids(mapId);
const which = ({ mapId, roomId }: Room) => ({ mapId, roomId });

/** He is out of his room, too, when he has closed the dialog before the answer comes. */
function askToGo<N extends RequestId>(button: Component, id: N, wish: RequestBody<N>, done?: () => void): void {
  ask([button, anybody], id, wish, done);
}

/** Everybody is asked whether he is ready. */
export const start: Request = (button, room) => ask(button, idsOf(room).start, which(room));

/** Sends everybody home. */
export const dismiss: Request = (button, room, done) => askToGo(button, idsOf(room).remove, which(room), done);

/** Sends a player away. */
export const remove = (button: Component, room: Room, playerId: string): void =>
  ask(button, idsOf(room).remove, { ...which(room), playerId });

export const leave: Request = (button, room, done) =>
  askToGo(button, idsOf(room).leave, { ...which(room), playerId: GlobalData.selfId }, done);

/** Or asks to be let in. Whoever can't join sees the room as it is now: others were quicker. */
export const join = (button: Component, room: Room, done?: () => void, seat: Seat = {}): void =>
  ask(button, idsOf(room).join, { roomId: room.roomId, ...seat }, done, () =>
    roomsFor(room.mapId)?.open(room.roomId, room.mapId),
  );

export const withdraw: Request = (button, room, done) => ask(button, idsOf(room).withdraw, { str: room.roomId }, done);

/** Asks for the password until it is right, or the player gives up. Whoever is too weak would think that it is wrong. */
export function joinByPassword(room: Room, seat: Seat = {}): void {
  if (room.zhanli && !hasPower(fubenTable.get(room.mapId)?.zhanli)) {
    MsgManager.showErrorText('Your power is too low for this team.');
    return;
  }
  const callback = (pwd: string, button: Component) =>
    new Promise<boolean>((answer) => {
      const refuse = () => answer(false);
      ask(button, idsOf(room).join, { roomId: room.roomId, pwd, ...seat }, () => answer(true), refuse, refuse);
    });
  const question: PasswordQuestion = { tips: 'Enter 4-digit password', max: 4, callback };
  LayerManager.showDlgById(DialogName.FubenPwdDlg, question);
}
