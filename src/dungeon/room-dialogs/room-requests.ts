import { GlobalData } from '../../core/record/global-data';
import type { Component } from '../../engine/component';
import { MsgId, type RequestBody, type RequestId } from '../../net/message-proto';
import { sendRequest, unboundSender } from '../../net/send-request';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { MsgManager } from '../../ui/messages/msg-manager';
import { type Room, type RoomRequestIds, roomsFor } from '../rooms/room-kinds';
import { fubenTable } from '../tables';
import type { PasswordQuestion } from './fuben-pwd-dlg';
import { hasPower } from './power-term';

/** Messages that close the dialogs of a room: the player isn't in the room any more, or the ready check begins. */
export const closingMessages: readonly number[] = [
  MsgId.S2C_308,
  MsgId.S2C_309,
  MsgId.S2C_797,
  MsgId.S2C_708,
  MsgId.S2C_709,
];

type RoomRequest = (button: Component, room: Room, done?: () => void) => void;
/** Additional field for raids. 1: the player joins as a supporter. */
type RaidSeat = Pick<RequestBody<704>, 'iszhuzhan'>;

/** Returns the ids of the requests for rooms on a map. */
export const requestIdsOf = ({ mapId }: Pick<Room, 'mapId'>): RoomRequestIds => roomsFor(mapId)!.requestIds(mapId);
const roomKeyOf = ({ mapId, roomId }: Room) => ({ mapId, roomId });

/**
 * Sends a request to leave or dismiss a room. `done` is also called if the player has closed the dialog before the
 * answer comes.
 */
function requestToLeave<N extends RequestId>(button: Component, id: N, wish: RequestBody<N>, done?: () => void): void {
  sendRequest([button, unboundSender], id, wish, done);
}

export const startReadyCheck: RoomRequest = (button, room) =>
  sendRequest(button, requestIdsOf(room).start, roomKeyOf(room));

export const dismissTeam: RoomRequest = (button, room, done) =>
  requestToLeave(button, requestIdsOf(room).remove, roomKeyOf(room), done);

export const removeMember = (button: Component, room: Room, playerId: string): void =>
  sendRequest(button, requestIdsOf(room).remove, { ...roomKeyOf(room), playerId });

export const leaveRoom: RoomRequest = (button, room, done) =>
  requestToLeave(button, requestIdsOf(room).leave, { ...roomKeyOf(room), playerId: GlobalData.selfId }, done);

/**
 * Joins a room, or applies for it. After a refusal the room is shown in its current state: others may have been
 * quicker.
 */
export const joinRoom = (button: Component, room: Room, done?: () => void, seat: RaidSeat = {}): void =>
  sendRequest(button, requestIdsOf(room).join, { roomId: room.roomId, ...seat }, done, () =>
    roomsFor(room.mapId)?.openRoom(room.roomId, room.mapId),
  );

export const withdrawApplication: RoomRequest = (button, room, done) =>
  sendRequest(button, requestIdsOf(room).withdraw, { str: room.roomId }, done);

/**
 * Asks for the password until it is right or the player gives up. A player with too little power is refused at once, as
 * he would think that the password was wrong.
 */
export function joinByPassword(room: Room, seat: RaidSeat = {}): void {
  if (room.zhanli && !hasPower(fubenTable.get(room.mapId)?.zhanli)) {
    MsgManager.showErrorText('Your power is too low for this team.');
    return;
  }
  const callback = (pwd: string, button: Component) =>
    new Promise<boolean>((answer) => {
      const refuse = () => answer(false);
      sendRequest(
        button,
        requestIdsOf(room).join,
        { roomId: room.roomId, pwd, ...seat },
        () => answer(true),
        refuse,
        refuse,
      );
    });
  const question: PasswordQuestion = { tips: 'Enter 4-digit password', max: 4, callback };
  LayerManager.showDlgById(DialogName.FubenPwdDlg, question);
}
