import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GameUtils } from '../../core/game-utils';
import { GlobalData } from '../../core/record/global-data';
import { anybody } from '../../net/ask';
import { currentRun } from '../run/current-run';
import { leaveRun } from '../run/leave-run';
import { fubenTable } from '../tables';
import { findTeam, gather } from './company';
import { PlaceKind } from './offers';

const placeOfRun = () => {
  const row = fubenTable.get(GlobalData.playerData.curMapId);
  return row?.isShow === PlaceKind.NORMAL ? row : undefined;
};

/** He is alone in a place where others could help him. */
export const isAloneInRun = (): boolean => !!placeOfRun() && currentRun.members.length < 2;

/** Leads him out, and then to those who could come along. */
export function regroup(how: 'companions' | 'finder'): void {
  const row = placeOfRun();
  if (!row) return;
  const stop = EventCenter.instance.on(EventType.MAP_ENTER, (mapId) => {
    stop();
    if (GameUtils.isInstanceMap(mapId)) return;
    if (how === 'finder') findTeam();
    else gather(anybody, row);
  });
  leaveRun(row.id);
}
