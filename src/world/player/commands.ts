/*
 * Registers the commands that send the player's character to a place, a monster or an NPC. The
 * handlers look up ids in tables where needed, then hand map, cell and type of walk to
 * `PlayerControl`. An unknown id is logged and moves nobody.
 */
import { type Command, commands } from '../../core/cmd-utils';
import { MyLog } from '../../core/my-log';
import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';
import { AUTOMOVE_TYPE } from '../geometry/thing-const';
import { npcTable } from '../things/tables';
import { PlayerControl } from './player-control';

const { move_to_pos, move_to_npc } = AUTOMOVE_TYPE;

interface MonsterPositionRow {
  id: string;
  mapId: string;
  x: number;
  y: number;
}

/** Positions of monsters, for commands that name a monster. */
const monsterPositionTable = table<MonsterPositionRow>(DataFileName.MonsterPointData);

/** Map and cell of a destination. A map id that consists of digits arrives as a number. */
type Destination = [mapId: string | number, x: number, y: number];

const walkTo = ([mapId, x, y]: Destination, command?: Command): void => {
  // Map ids are compared as strings, so 6021 has to become '6021' before it can match the current
  // map.
  PlayerControl.startAutoMoveToMap(String(mapId), x, y, move_to_pos, command);
};
const walkAndFight = (place: Destination): void => {
  const [mapId, x, y] = place;
  // Where he hunts already, a new walk would end the auto-battle and drop his target.
  if (!PlayerControl.getInstance().isHuntingAt(String(mapId), x, y)) walkTo(place, { cmd: 'autofight' });
};

commands.add('goto', (place: Destination) => walkTo(place));
commands.add('killmonster', walkAndFight);
commands.add('killTuijianMonster', ([mapId, x, y, done]: [...Destination, (() => void)?]) => {
  walkAndFight([mapId, x, y]);
  // Runs as soon as the order is given, without waiting for his arrival.
  done?.();
});
commands.add('monster', ([id]: [string]) => {
  const haunt = monsterPositionTable.get(id);
  if (haunt) walkAndFight([haunt.mapId, haunt.x, haunt.y]);
  else MyLog.log('nobody knows where it lives:', id);
});
commands.add('npc', ([id]: [string]) => {
  const npc = npcTable.get(id);
  if (npc) PlayerControl.startAutoMoveToMap(npc.mapId, npc.initX, npc.initY, move_to_npc);
  else MyLog.log('no such person:', id);
});
