import { ThingType } from '../../core/constants/codes';
import { NET_ATT } from '../../core/record/net-att';
import { MapManager } from '../../world/maps/map-manager';
import { creatureTable } from '../../world/things/tables';

/** Whom he would hunt where he stands now: the nearest one whom he may strike. */
export const findPrey = () =>
  MapManager.getInstance().getNearEnemy(ThingType.THING_MONSTER, false, MapManager.SelectEnemyDis, false);

let last = '';

/** The model of what he hunts. Between two of them it is the one before. */
export function preyModel(): string {
  const id = findPrey()?.getData().getString(NET_ATT.net_template_id);
  const { resId } = creatureTable.get(id ?? '') ?? {};
  if (resId) last = `monster/${resId}`;
  return last;
}
