import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { type RequestSender, sendRequest } from '../../net/send-request';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { PopManager } from '../../ui/popups/pop-manager';
import { type Partner, partnerRequest } from '../partner';
import { confirmLeavingTeam } from '../rooms/leave-team';
import { roomsFor } from '../rooms/room-kinds';
import { MAX_TEAM_SIZE } from '../rooms/rooms';
import type { FubenRow } from '../tables';
import { DungeonKind, offersOf } from './offers';
import { FINDER_TAB } from './pages';

/** Returns the stats that are recommended for a player who enters alone, and those that the player has. */
export const recommendedStats = ({ stamina = 0, armor = 0 }: FubenRow) => {
  const { playerData } = GlobalData;
  return [
    { icon: 'stamina', text: 'Stamina', need: stamina, has: playerData.getNetNumber(NET_ATT.net_naiLi) },
    { icon: 'armour', text: 'Armor', need: armor, has: playerData.getNetNumber(NET_ATT.net_defense) },
  ] as const;
};

const isTooWeakFor = (row: FubenRow): boolean => recommendedStats(row).some(({ need, has }) => need > has);

/** Lets the player enter a dungeon alone. Asks first if the player's stats are below the recommended ones. */
export function enterAlone(button: RequestSender, row: FubenRow, go: () => void): void {
  const choose = () =>
    PopManager.showPop(
      'This dungeon is hard to clear alone. How do you want to enter?',
      () => createRoomWithPartners(button, row),
      go,
      {
        okStr: 'Partners',
        cancelStr: 'Alone',
        cancelClose: true,
        ...(canFindTeam() && { other: { text: 'Team Finder', onTap: openTeamFinder } }),
      },
    );
  confirmLeavingTeam(go, isTooWeakFor(row) ? choose : go);
}

/**
 * Whether the team finder is of use to the player: other players look for a team in heroic dungeons only, and at least
 * one of them has to be unlocked.
 */
export const canFindTeam = (): boolean => offersOf(DungeonKind.HEROIC).some(({ isUnlocked: isReached }) => isReached);

export const openTeamFinder = (): void =>
  void EventCenter.instance.emit(EventType.SWITCH_MAIN_VIEW, { index: 0, parIndex: FINDER_TAB });

/** Creates a room for a dungeon, and fills it with partners. The player only has to start the run. */
export function createRoomWithPartners(button: RequestSender, { id: mapId }: FubenRow): void {
  const terms = { mapId, zhanli: 0, allocationType: 0, join: 0, teamMode: 0, pwd: '' };
  sendRequest(button, MsgId.C2S_302, terms, (room) => {
    const rooms = roomsFor(room.mapId)!;
    rooms.enterRoom(room);
    partnerRequest(MsgId.C2S_327)((partners) => {
      for (const { id } of choosePartners(partners)) NetClient.sendMsg(MsgId.C2S_328, { strValue: id, intValue: 0 });
      LayerManager.showDlgById(rooms.kind.dialogs.room);
    });
  });
}

/** Returns as many partners as fit into the team, beginning with one for each duty. */
function choosePartners(partners: readonly Partner[]): Partner[] {
  const isFirst = (one: Partner) => partners.find(({ duty }) => duty === one.duty) === one;
  return partners.toSorted((a, b) => Number(isFirst(b)) - Number(isFirst(a))).slice(0, MAX_TEAM_SIZE - 1);
}
