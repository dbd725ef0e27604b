/*
 * Connects dungeon rooms to the rest of the game. Importing it is enough: its statements run once
 * and add entries to shared registries for startup, dialogs, server messages, chat links and red
 * dots. Most entries are functions that look up the manager or the rooms when they are called, not
 * at import.
 */
import { provideServices } from '../../core/declare-services';
import { services } from '../../core/services';
import { startup } from '../../core/start/main-manager';
import { SingletonManager } from '../../core/start/singleton';
import { gameState } from '../../engine/game-state';
import { SysOpenManager } from '../../hud/unlocking/sys-open-manager';
import { inquiries } from '../../net/inquiries';
import { MsgId } from '../../net/message-proto';
import { messages } from '../../net/messages';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { featureDots } from '../../ui/dialogs/features';
import { linkTypes } from '../../ui/links/link-types';
import { runUnlessAfk } from '../../ui/messages/run-unless-afk';
import { RedPointId } from '../../ui/red-dots/red-point-id';
import { FubenEnterDlg } from './fuben-enter-dlg';
import { FubenManager } from './fuben-manager';
import { FubenMatchDlg } from './fuben-match-dlg';
import { FuBenSave } from './fuben-save';
import { allRooms, roomKinds, roomsFor } from './room-kinds';
import type { RoomShare } from './room-share';

declare module '../../core/html-utils' {
  interface LinkData {
    /** JSON text of a `RoomShare`, as it stands in the chat. */
    lookFbRoom: string;
  }
}

/** Id of the dungeons in the table of the game's features that players unlock. */
const DUNGEON_FEATURE = 'so_fuben';
/**
 * A function and not a constant, so that importing this module doesn't yet ask for the manager's
 * instance.
 */
const dungeonRooms = () => FubenManager.getInstance().rooms;

startup.add('FubenManager', { on: 'INIT_MANAGER', step: 16, start: () => FubenManager.getInstance().initData() });
// From here on `allRooms` and `roomsFor` also find the dungeon rooms.
roomKinds.add('dungeons', dungeonRooms);
// Goes through every registered kind of room, not just dungeons.
inquiries.add('matching', {
  ask: () => {
    for (const kind of allRooms()) kind.repeatMatch();
  },
});

dialogs.add(DialogName.FubenEnterDlg, () => new FubenEnterDlg());
dialogs.add(DialogName.FubenMatchDlg, () => new FubenMatchDlg());

messages.add(MsgId.S2C_303, 'FubenManager', (room) => dungeonRooms().handleRoom(room));
messages.add(MsgId.S2C_311, 'FubenManager', (room) => dungeonRooms().handleRoomFound(room));
messages.add(MsgId.S2C_308, 'FubenManager', ({ playerId }) => dungeonRooms().handleMemberRemoved(playerId));
// Dungeons and the great realm use different ids for the same message, and both end in the same
// handler. `as const` keeps the exact ids in the type instead of widening them.
for (const id of [MsgId.S2C_309, MsgId.S2C_797] as const)
  messages.add(id, 'FubenManager', () => dungeonRooms().handleReadyCheck());
// Only the number of applicants is passed on: a list of three players arrives as 3.
for (const id of [MsgId.S2C_313, MsgId.S2C_786] as const)
  messages.add(id, 'FubenManager', ({ playerInfo }) => dungeonRooms().handleApplicants(playerInfo.length));

provideServices(services, {
  clearFubenForms: () => FuBenSave.clearSaveData(),
  isInRoom: () => allRooms().some(({ currentRoom }) => currentRoom !== null),
});

// The map in the link decides which kind of rooms opens it; if no kind accepts the map, nothing
// happens. While the feature is locked, the player gets the tip about unlocking it instead.
linkTypes.add('lookFbRoom', (share) => {
  const { roomId, mapId }: RoomShare = JSON.parse(share);
  if (services.isOpenById(DUNGEON_FEATURE)) runUnlessAfk(() => roomsFor(mapId)?.openRoom(roomId, mapId));
  else SysOpenManager.showSySnoOpenTip(DUNGEON_FEATURE);
});

featureDots.add(DUNGEON_FEATURE, [RedPointId.fubenFirstKill, RedPointId.fubenApply, RedPointId.fuben_cleanup]);

/** Room of the player, with the names of its members. */
gameState.set('room', () => {
  // Copes with a manager that `find` doesn't return: the state is then undefined, while a manager
  // without a room gives null.
  const held = SingletonManager.find(FubenManager)?.myRoomData;
  return held && { mapId: held.mapId, members: held.playerInfo.map(({ playerMsg }) => playerMsg?.name) };
});
