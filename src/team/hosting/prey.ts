import { ThingType } from '../../core/constants/codes';
import { NET_ATT } from '../../core/record/net-att';
import { MapManager } from '../../world/maps/map-manager';
import { creatureTable } from '../../world/things/tables';

/** Returns the monster that the character would hunt from here: the nearest one that he may attack. */
export const findPrey = () =>
  MapManager.getInstance().getNearEnemy(ThingType.THING_MONSTER, false, MapManager.SelectEnemyDis, false);

let lastModel = '';

/** Model of the monster that the character hunts. Between two monsters, it is that of the last one. */
export function preyModel(): string {
  const id = findPrey()?.getData().getString(NET_ATT.net_template_id);
  const { resId } = creatureTable.get(id ?? '') ?? {};
  if (resId) lastModel = `monster/${resId}`;
  return lastModel;
}
