import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { type Asker, ask } from '../../net/ask';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { PopManager } from '../../ui/popups/pop-manager';
import { askWho, type Partner } from '../partner';
import { leaveTeam } from '../rooms/leave-team';
import { roomsFor } from '../rooms/room-kinds';
import { FULL } from '../rooms/rooms';
import type { FubenRow } from '../tables';
import { offersOf, PlaceKind } from './offers';
import { FINDER } from './pages';

/** What somebody who goes alone should bring, and what he has. */
export const needsOf = ({ stamina = 0, armor = 0 }: FubenRow) => {
  const { playerData } = GlobalData;
  return [
    { icon: 'stamina', text: 'Stamina', need: stamina, has: playerData.getNetNumber(NET_ATT.net_naiLi) },
    { icon: 'armour', text: 'Armor', need: armor, has: playerData.getNetNumber(NET_ATT.net_defense) },
  ] as const;
};

const isWeakFor = (row: FubenRow): boolean => needsOf(row).some(({ need, has }) => need > has);

/** Lets him go in alone; whoever would regret it is asked first. */
export function goAlone(button: Asker, row: FubenRow, go: () => void): void {
  const choose = () =>
    PopManager.showPop(
      'This dungeon is hard to clear alone. How do you want to enter?',
      () => gather(button, row),
      go,
      {
        okStr: 'Partners',
        cancelStr: 'Alone',
        cancelClose: true,
        ...(canFindTeam() && { other: { text: 'Team Finder', onTap: findTeam } }),
      },
    );
  leaveTeam(go, isWeakFor(row) ? choose : go);
}

/** Strangers look for company in heroic places alone: before one is open to him, he would find only closed doors. */
export const canFindTeam = (): boolean => offersOf(PlaceKind.HEROIC).some(({ isReached }) => isReached);

export const findTeam = (): void =>
  void EventCenter.instance.emit(EventType.SWITCH_MAIN_VIEW, { index: 0, parIndex: FINDER });

/** Makes a room, and brings as many companions as find a place there: he only has to set out. */
export function gather(button: Asker, { id: mapId }: FubenRow): void {
  const terms = { mapId, zhanli: 0, allocationType: 0, join: 0, teamMode: 0, pwd: '' };
  ask(button, MsgId.C2S_302, terms, (room) => {
    const rooms = roomsFor(room.mapId)!;
    rooms.enter(room);
    askWho(MsgId.C2S_327)((partners) => {
      for (const { id } of choose(partners)) NetClient.sendMsg(MsgId.C2S_328, { strValue: id, intValue: 0 });
      LayerManager.showDlgById(rooms.kind.dialogs.room);
    });
  });
}

/** One of each duty comes first. */
function choose(partners: readonly Partner[]): Partner[] {
  const isFirst = (one: Partner) => partners.find(({ duty }) => duty === one.duty) === one;
  return partners.toSorted((a, b) => Number(isFirst(b)) - Number(isFirst(a))).slice(0, FULL - 1);
}
