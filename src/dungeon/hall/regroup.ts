import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GameUtils } from '../../core/game-utils';
import { GlobalData } from '../../core/record/global-data';
import { unboundSender } from '../../net/send-request';
import { currentRun } from '../run/current-run';
import { leaveRun } from '../run/leave-run';
import { fubenTable } from '../tables';
import { createRoomWithPartners, openTeamFinder } from './entering';
import { DungeonKind } from './offers';

const normalDungeonOfRun = () => {
  const row = fubenTable.get(GlobalData.playerData.curMapId);
  return row?.isShow === DungeonKind.NORMAL ? row : undefined;
};

/** Whether the player is alone in a normal dungeon, where partners or a team could help. */
export const isAloneInRun = (): boolean => !!normalDungeonOfRun() && currentRun.members.length < 2;

/** Leaves the run, and then creates a room with partners or opens the team finder. */
export function regroupTeam(how: 'companions' | 'finder'): void {
  const row = normalDungeonOfRun();
  if (!row) return;
  const stop = EventCenter.instance.on(EventType.MAP_ENTER, (mapId) => {
    stop();
    if (GameUtils.isInstanceMap(mapId)) return;
    if (how === 'finder') openTeamFinder();
    else createRoomWithPartners(unboundSender, row);
  });
  leaveRun(row.id);
}
