import { provideServices } from '../../core/declare-services';
import { EventType } from '../../core/events/event-type';
import { startup } from '../../core/start/main-manager';
import { SingletonManager } from '../../core/start/singleton';
import { roomKinds } from '../../dungeon/rooms/room-kinds';
import { gameState } from '../../engine/game-state';
import { hudServices } from '../../hud/services';
import { inquiries } from '../../net/inquiries';
import { MsgId } from '../../net/message-proto';
import { messages } from '../../net/messages';
import { TeamFubenManager } from './team-fuben-manager';

const manager = () => TeamFubenManager.getInstance();
const rooms = () => manager().rooms;

startup.add('TeamFubenManager', { on: 'INIT_MANAGER', step: 25, start: manager });
inquiries.add('raids', { on: [EventType.DAY_UPDATE], ask: () => manager().onGetFuBenStatus() });
roomKinds.add('raids', rooms);

messages.add(MsgId.S2C_703, 'TeamFubenManager', (room) => manager().handleRoom(room));
messages.add(MsgId.S2C_708, 'TeamFubenManager', ({ playerId }) => rooms().handleMemberRemoved(playerId));
messages.add(MsgId.S2C_709, 'TeamFubenManager', () => rooms().handleReadyCheck());
messages.add(MsgId.S2C_711, 'TeamFubenManager', (room) => rooms().handleRoomFound(room));
messages.add(MsgId.S2C_713, 'TeamFubenManager', ({ playerInfo }) => rooms().handleApplicants(playerInfo.length));
messages.add(MsgId.S2C_721, 'TeamFubenManager', (statuses) => manager().handleStatuses(statuses));
messages.add(MsgId.S2C_722, 'TeamFubenManager', (status) => manager().handleStatus(status));
messages.add(MsgId.S2C_331, 'TeamFubenManager', (offer) => manager().handleOffer(offer));
messages.add(MsgId.S2C_332, 'TeamFubenManager', () => manager().endOffer());

provideServices(hudServices, { isRaidMap: (mapId) => TeamFubenManager.isTeamFuBenMap(mapId) });

/** Raid room of the player, with the owner of each team. */
gameState.set('raidRoom', () => {
  const held = SingletonManager.find(TeamFubenManager)?.myRoomData;
  return held && { mapId: held.mapId, teams: held.ginfoList.map(({ owner }) => owner?.name) };
});
