import { GlobalData } from '../../core/record/global-data';
import { Singleton } from '../../core/start/singleton';
import { MsgId } from '../../net/message-proto';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { fubenTable } from '../tables';
import type { RoomIds, RoomKind } from './room-kinds';
import { Rooms } from './rooms';

const usual: RoomIds = {
  list: MsgId.C2S_301,
  create: MsgId.C2S_302,
  open: MsgId.C2S_303,
  join: MsgId.C2S_304,
  accept: MsgId.C2S_305,
  leave: MsgId.C2S_306,
  remove: MsgId.C2S_307,
  start: MsgId.C2S_309,
  match: MsgId.C2S_310,
  answer: MsgId.C2S_312,
  applicants: MsgId.C2S_313,
  autoAccept: MsgId.C2S_316,
  time: MsgId.C2S_317,
  withdraw: MsgId.C2S_322,
};

/** Of the great secret realm. */
const realm: RoomIds = {
  list: MsgId.C2S_787,
  create: MsgId.C2S_782,
  open: MsgId.C2S_790,
  join: MsgId.C2S_783,
  accept: MsgId.C2S_793,
  leave: MsgId.C2S_784,
  remove: MsgId.C2S_791,
  start: MsgId.C2S_797,
  match: MsgId.C2S_310,
  answer: MsgId.C2S_794,
  applicants: MsgId.C2S_786,
  autoAccept: MsgId.C2S_796,
  time: MsgId.C2S_795,
  withdraw: MsgId.C2S_785,
};

const dungeons: RoomKind = {
  idsFor: (mapId) => (fubenTable.get(mapId)?.maxCeng ? realm : usual),
  isFor: (mapId) => !fubenTable.get(mapId)?.mainType,
  isMine: ({ playerInfo }) => playerInfo.some(({ playerMsg }) => playerMsg?.id === GlobalData.selfId),
  size: ({ playersNum }) => playersNum,
  dialogs: { room: DialogName.FubenRoomDlg, ready: DialogName.FubenEnterDlg },
  events: { room: 'FB_ROOM', match: 'FB_MATH' },
  sentences: {
    placed: (name) => `Join team of【${name}】. Go check it？`,
    removed: 'You have been removed from the Team by the leader',
    disbanded: 'Your dungeon Team has been disbanded',
  },
};

/** Dungeons: the player's room, and what came of his runs. */
export class FubenManager extends Singleton {
  readonly rooms = new Rooms(dungeons);

  get myRoomData() {
    return this.rooms.held;
  }

  get fubenMatchData() {
    return this.rooms.match;
  }
}
