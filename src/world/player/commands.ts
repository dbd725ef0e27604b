import { type Command, commands } from '../../core/cmd-utils';
import { MyLog } from '../../core/my-log';
import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';
import { AUTOMOVE_TYPE } from '../geometry/thing-const';
import { personTable } from '../things/tables';
import { PlayerControl } from './player-control';

const { move_to_pos, move_to_npc } = AUTOMOVE_TYPE;

interface HauntRow {
  id: string;
  mapId: string;
  x: number;
  y: number;
}

/** Where monsters are found that one looks for by name. */
const hauntTable = table<HauntRow>(DataFileName.MonsterPointData);

/** An id of digits arrives as a number. */
type Place = [mapId: string | number, x: number, y: number];

const go = ([mapId, x, y]: Place, command?: Command): void => {
  PlayerControl.startAutoMoveToMap(String(mapId), x, y, move_to_pos, command);
};
const goAndFight = (place: Place): void => {
  const [mapId, x, y] = place;
  if (!PlayerControl.getInstance().huntsAt(String(mapId), x, y)) go(place, { cmd: 'autofight' });
};

commands.add('goto', (place: Place) => go(place));
commands.add('killmonster', goAndFight);
commands.add('killTuijianMonster', ([mapId, x, y, done]: [...Place, (() => void)?]) => {
  goAndFight([mapId, x, y]);
  done?.();
});
commands.add('monster', ([id]: [string]) => {
  const haunt = hauntTable.get(id);
  if (haunt) goAndFight([haunt.mapId, haunt.x, haunt.y]);
  else MyLog.log('nobody knows where it lives:', id);
});
commands.add('npc', ([id]: [string]) => {
  const npc = personTable.get(id);
  if (npc) PlayerControl.startAutoMoveToMap(npc.mapId, npc.initX, npc.initY, move_to_npc);
  else MyLog.log('no such person:', id);
});
